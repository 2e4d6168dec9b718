/*
 * Writes named fields of an asset back into its YAML file by editing the letters of that file.
 * Save reads the content with the file's present text, and Change, Merge and their helpers walk
 * the parsed entries, compare what the text says with the asset in hand, and note replacements
 * through Put. Positions in _changes count in the text as it was read, so nothing moves until
 * ToString applies them all in one pass. The result is read once more as a draft, and it replaces
 * the file only when each named field reads back as wanted.
 */
using System.Collections;
using System.Text;

namespace ENGINE.CONTENT;

/// <summary>
/// Changes what a content file says of a thing. Where a value has changed, its own letters change: comments, order and the
/// way in which its neighbours are written stay.
/// </summary>
sealed class AssetFile(string text)
{
    const int LongestLine = 120;

    /// <summary>
    /// Spans to replace, in positions of the unchanged text. They must not overlap, or ToString
    /// would have to step backwards.
    /// </summary>
    readonly List<(int Start, int End, string By)> _changes = [];

    public static void Save(Asset asset, string[] fields)
    {
        if (asset.IsInPlace)
            throw new InvalidOperationException($"{asset} stands within another thing: save that one.");
        // The last part of the path is the thing's name, the rest its file without the ending:
        // rooms/hall/Door stands in rooms/hall.yaml.
        var file = Path.GetDirectoryName(asset.Path)!.Replace('\\', '/') + ".yaml";
        var path = Path.Combine(Content.Folder, file);
        var (text, authored) = (File.ReadAllText(path), Fields.Of(asset.GetType()));
        var written = new AssetFile(text);
        // Fields that aren't named stay as the file has them, even where the asset in hand
        // differs.
        written.Change(Read(file, text, asset), asset, [.. fields.Select(name => authored[name] ?? throw new ArgumentException($"{asset.GetType().Name} has no field {name}."))]);
        var now = written.ToString();
        if (now == text)
            return;
        // The new text has to load with all other content, and give the wanted values, before the
        // disk is touched.
        var read = Read(file, now, asset).Asset!;
        foreach (var name in fields)
            if (Writer.LineOf(read, authored[name]!) is var line && line.Text != Writer.LineOf(asset, authored[name]!).Text)
                throw new InvalidOperationException($"{name} of {asset} can't be written to {file}: it would read as {line.Text}.");
        // Written beside the file and then moved over it, so that a write that breaks off leaves
        // the old file whole.
        File.WriteAllText(path + ".new", now);
        File.Move(path + ".new", path, overwrite: true);
    }

    /// <summary>The thing as a text has it, among all others.</summary>
    static Thing Read(string file, string text, Asset asset)
    {
        // The draft is read in place of the file on disk. A problem anywhere in the content stops
        // the saving, not just one in this file.
        var loading = new Loading { Draft = (file, text) };
        loading.Run(Content.Folder);
        return loading.Problems.Sorted() is [var first, ..] ? throw new InvalidOperationException($"The content can't be read: {first}")
            : loading.Things.Find(asset.GetType(), asset.Name) ?? throw new InvalidOperationException($"There is no {asset.GetType().Name} {asset} in {file}.");
    }

    /// <summary>The thing's own asset is what the text says now.</summary>
    void Change(Thing thing, Asset now, List<AuthoredField> fields)
    {
        var lines = fields.ConvertAll(field => Writer.LineOf(now, field));
        // A thing with nothing below its name gets a line for each field, indented by two.
        // Otherwise its entries are merged, and a body that can't be merged is refused.
        if (thing.Body is { Kind: EntryKind.EMPTY } empty)
            Put(empty.End, empty.End, string.Concat(lines.Select(line => "\n  " + Laid(line, 2))));
        else if (thing.Body.Kind != EntryKind.MAP || !Merge(thing.Body, fields.ConvertAll(field => Writer.LineOf(thing.Asset!, field)), lines))
            throw new InvalidOperationException($"{now} stands in a list of names: give it lines of its own first.");
    }

    /// <summary>The text with all changes.</summary>
    public override string ToString()
    {
        var (changed, at) = (new StringBuilder(), 0);
        // The sort is stable: insertions at one place keep the order in which they were noted. By
        // the end, an insertion comes before a replacement that starts at the same place.
        foreach (var (start, end, by) in _changes.OrderBy(change => change.Start).ThenBy(change => change.End))
        {
            changed.Append(text, at, start - at).Append(by);
            at = end;
        }
        return changed.Append(text, at, text.Length - at).ToString();
    }

    /// <summary>Brings rows or fields up to date one by one; refuses where none of them would stay, or rows change places.</summary>
    bool Merge(Entry lines, List<Line> old, List<Line> now, bool areRows = false)
    {
        // An entry that the old lines don't know is kept untouched, such as a field that isn't
        // being saved. Only what was known and is now missing goes.
        var kept = lines.Items.FindAll(item => Find(now, item).Text is not null || Find(old, item).Text is null);
        // Old rows a, b, c and new rows c, a keep a and c at places 1 and 0. That isn't rising, so
        // the rows are refused. Refusal comes before the first Put, since the caller then replaces
        // the whole span.
        var places = kept.ConvertAll(item => now.FindIndex(line => line.Key == KeyOf(item)));
        if (kept.Count == 0 || (areRows && !places.SequenceEqual(places.Order())))
            return false;
        foreach (var item in lines.Items)
            if (!kept.Contains(item))
                Remove(lines, item, kept);
            else if (Find(now, item) is { Text: not null } line && line.Text != Find(old, item).Text)
                Change(item, Find(old, item), line, IsBlock(lines));
        // In the order of the new lines, or last where that says nothing.
        var before = kept.Exists(item => Find(now, item).Text is not null) ? null : lines.Items[^1];
        // A line without an entry is added only if its text differs from the old one, so a value
        // that the file leaves out and that hasn't changed stays left out.
        foreach (var line in now)
            if (kept.Find(item => KeyOf(item) == line.Key) is { } item)
                before = item;
            else if (old.Find(other => other.Key == line.Key).Text != line.Text)
                Add(lines, before, kept[0], line);
        return true;
    }

    static Line Find(List<Line> lines, Entry item) => lines.Find(line => line.Key == KeyOf(item));

    static string KeyOf(Entry item) => item.Key.TrimEnd('+');

    void Change(Entry at, Line old, Line now, bool isInBlock)
    {
        // A key with a plus is replaced from the key on, because the new line holds the whole
        // value under the plain key.
        if (at.Key.EndsWith('+'))
            Put(at.KeyStart, at.End, now.ToString());
        else if (old.Value is null || now.Value is null || old.Value.GetType() != now.Value.GetType() || !ChangeWithin(at, old.Value, now.Value))
            if (isInBlock && at.Key.Length > 0)
                Put(at.KeyStart, at.End, Laid(now, ColumnOf(at.KeyStart)));
            else
                Put(at.Start, at.End, at.Kind == EntryKind.EMPTY ? " " + now.Text : now.Text);
    }

    /// <summary>Changes as little of a value as will do; says whether that was possible.</summary>
    bool ChangeWithin(Entry at, object old, object now)
    {
        // A list may be written as a map, with a key for each row, or as a plain list. Returning
        // false means that nothing was noted and the value must be written anew.
        if (old is IList was && now is IList list)
            return at.Kind == EntryKind.MAP ? Writer.RowsOf(was, ItemOf(was)) is { } oldRows && Writer.RowsOf(list, ItemOf(list)) is { } rows && Merge(at, oldRows, rows, areRows: true)
                : at.Kind == EntryKind.LIST && ChangeItems(at, was, list);
        if (at.Kind != EntryKind.MAP || old is IDictionary or IWritten { Written: not null })
            return false;
        var fields = Fields.Of(now.GetType());
        if (at.Items.TrueForAll(item => fields[KeyOf(item)] is not null))
            return Merge(at, Writer.LinesOf(old), Writer.LinesOf(now));
        // What stands alone for the whole record.
        if ((fields.RowValue ?? (fields.All.Count == 1 ? fields.All[0] : null)) is not { } single)
            return false;
        // The map stands for one field's value, so there is no place in it for a change of any
        // other field.
        if (fields.All.Exists(field => field != single && Writer.LineOf(old, field).Text != Writer.LineOf(now, field).Text))
            return false;
        Change(at, Writer.LineOf(old, single), Writer.LineOf(now, single), isInBlock: false);
        return true;
    }

    /// <summary>Items are changed where they stand; new ones follow the last.</summary>
    bool ChangeItems(Entry at, IList old, IList now)
    {
        // Items are matched by position, so the counts must agree and none may be dropped. From
        // [a, b] to [a, c, d], b is replaced by c and d follows.
        if (old.Count != at.Items.Count || now.Count < old.Count || old.Count == 0)
            return false;
        var type = ItemOf(now);
        for (var i = 0; i < now.Count; i++)
            if (LineOf(now[i]) is var line && i >= old.Count)
                Append(at.Items[^1], IsBlock(at), $"{Blanks(ColumnOf(at.Start))}- ", line.Text);
            else if (line.Text != LineOf(old[i]).Text)
                Change(at.Items[i], LineOf(old[i]), line, isInBlock: false);
        return true;

        Line LineOf(object? item) => new("", Writer.Write(item, type, depth: 1), item, type);
    }

    void Add(Entry lines, Entry? before, Entry first, Line line)
    {
        // With nothing before it, a new line goes in front of the first kept entry. In a block it
        // takes over that entry's indentation, and the entry gets a new line with the same margin.
        var margin = ColumnOf(first.KeyStart);
        var text = IsBlock(lines) ? Laid(line, margin) : line.ToString();
        if (before is not null)
            Append(before, IsBlock(lines), Blanks(margin), text);
        else
            Put(first.KeyStart, first.KeyStart, text + (IsBlock(lines) ? "\n" + Blanks(margin) : ", "));
    }

    /// <summary>In a block behind the comment that may stand there, too.</summary>
    void Append(Entry before, bool isBlock, string margin, string by)
    {
        var place = isBlock ? EndOfLine(before.End) : before.End;
        Put(place, place, isBlock ? $"\n{margin}{by}" : $", {by}");
    }

    void Remove(Entry lines, Entry item, List<Entry> kept)
    {
        // A block entry goes with its whole lines. Between braces one comma must go too: from {a:
        // 1, b: 2}, dropping b takes ", b: 2", and dropping a takes "a: 1, ".
        var place = lines.Items.IndexOf(item);
        if (IsBlock(lines))
            Put(item.KeyStart - ColumnOf(item.KeyStart), Math.Min(EndOfLine(item.End) + 1, text.Length), "");
        else if (lines.Items.IndexOf(kept[0]) < place)
            Put(lines.Items[place - 1].End, item.End, "");
        else
            Put(item.KeyStart, lines.Items[place + 1].KeyStart, "");
    }

    void Put(int start, int end, string by) => _changes.Add((start, end, by));

    /// <summary>A table that is too long for its line stands below it, row by row.</summary>
    static string Laid(Line line, int margin) =>
        margin + line.ToString().Length > LongestLine && line.Value is IList list && Writer.RowsOf(list, ItemOf(list)) is { } rows
            ? $"{line.Key}:{string.Concat(rows.Select(row => $"\n{Blanks(margin + 2)}{row}"))}"
            : line.ToString();

    static Type ItemOf(IList list) => Form.Of(list.GetType()).Item!;
    static string Blanks(int count) => new(' ', count);

    bool IsBlock(Entry lines) => text[lines.Start] is not ('{' or '[');
    /// <summary>
    /// Counted from the last line break before the position: in "a:\n  b" the b is at 5, its line
    /// starts at 3, and the column is 2.
    /// </summary>
    int ColumnOf(int at) => at - (at == 0 ? 0 : text.LastIndexOf('\n', at - 1) + 1);
    int EndOfLine(int at) => text.IndexOf('\n', at) is var end and >= 0 ? end : text.Length;
}
