/*
 * Turns the text of one content file into a tree of entries with their lines and offsets. Read
 * cuts the text at lines that begin with a letter and hands the chunks in turn to ReadThing, which
 * walks the YAML signs through ReadValue and ReadRows; these two call each other for nested
 * values. Signs count from the start of their chunk, so _start and _linesBefore must describe the
 * chunk in hand for as long as it is read. Problems gather in _found and reach the shared list
 * when the chunk is done.
 */
using YamlDotNet.Core;

namespace ENGINE.CONTENT;

/// <summary>Reads a content file into entries, thing by thing: a slip in one of them can't be mistaken for one in the next.</summary>
sealed class FileReader(string file, string text, Problems problems)
{
    readonly List<(int Line, string Text)> _found = [];
    readonly Signs _signs = new();
    int _start, _linesBefore;

    public List<Entry> Read()
    {
        var things = new List<Entry>();
        while (_start < text.Length)
        {
            var end = EndOfThing();
            ReadThing(text[_start..end], things);
            // Counted after the chunk is read, because LineOf still needs the old count, and
            // before _start moves, because the span begins there.
            _linesBefore += text.AsSpan(_start, end - _start).Count('\n');
            _start = end;
        }
        return things;
    }

    /// <summary>The next line that begins at the margin with a letter.</summary>
    int EndOfThing()
    {
        // In "Door a:\n  x: 1\nDoor b:" the second line begins with a blank, so the chunk ends at
        // 15, before the second Door. With no line break left, IndexOf gives -1, end becomes 0 and
        // the rest of the text is the chunk.
        for (var end = text.IndexOf('\n', _start) + 1; end > 0 && end < text.Length; end = text.IndexOf('\n', end) + 1)
            if (char.IsLetter(text[end]))
                return end;
        return text.Length;
    }

    void ReadThing(string lines, List<Entry> things)
    {
        _found.Clear();
        _signs.Read(lines);
        try
        {
            if (Slip.Sign(lines) is { } sign)
                throw new YamlException(sign.Text);
            // A chunk may hold several keys: one in quotes at the margin doesn't begin with a
            // letter, so it stays with the thing above it.
            if (_signs.MoveNext() && _signs.Current is { Kind: SignKind.MAP })
                for (_signs.MoveNext(); _signs.Current is { IsWord: true } key; _signs.MoveNext())
                {
                    if (key.Start.Column > 1)
                    {
                        ReportSetIn(LineOf(key), key.Value);
                        return;
                    }
                    _signs.MoveNext();
                    things.Add(ReadValue(LineOf(key), KeyOf(key), PlaceOf(key.Start)));
                    if (things[^1].Items.Find(item => item.Key.Contains(' ') && Classes.Find(Head.Read(item.Key).Class, typeof(Asset)) is not null) is { } inner)
                    {
                        ReportSetIn(inner.Line, inner.Key);
                        return;
                    }
                }
            // Steps over the end of the outer mapping. A chunk that opens with a list or a bare
            // word never entered the loop above, so its first sign is still current and is
            // reported below.
            while (_signs.Current is { Kind: SignKind.END } && _signs.MoveNext()) { }
            if (_signs.Current is { } other)
                Report(LineOf(other), "a file holds things: a class and a name, a colon, and the fields below");
        }
        catch (Exception failure) when (failure is YamlException or InvalidOperationException)
        {
            // A failure without a mark of its own is placed at the end of the last sign read. The
            // line that Slip.Find gives counts within the chunk, hence _linesBefore is added to
            // it.
            var mark = failure is YamlException { Start: var start } ? start : _signs.Current?.End ?? Mark.Empty;
            var slip = Slip.Find(lines, (int)mark.Line, (failure.InnerException ?? failure).Message);
            _found.Clear();
            Report(slip.Line + _linesBefore, slip.Text);
        }
        finally
        {
            // Runs after the early returns too, so what they reported isn't lost.
            foreach (var (line, problem) in _found)
                problems.Add(file, line, problem);
        }
    }

    void Report(int line, string problem) => _found.Add((line, problem));

    /// <summary>Whatever else seems wrong comes from that.</summary>
    void ReportSetIn(int line, string thing)
    {
        _found.Clear();
        Report(line, $"{thing} is a thing of its own: it must begin at the margin");
    }

    /// <summary>
    /// Expects the current sign to be the first of the value and leaves it on the last, which is
    /// the END of a list or mapping. The loops that call it rely on this: their next MoveNext must
    /// land on the next item or key.
    /// </summary>
    Entry ReadValue(int line, string key, int keyStart)
    {
        var start = _signs.Current!.Value;
        var from = PlaceOf(start.Start);
        if (start.Kind == SignKind.ALIAS || start.IsMarked)
            Report(LineOf(start), "a text that begins with a sign must stand in quotes");
        switch (start.Kind)
        {
            case SignKind.WORD:
                var word = start;
                CheckComment(word);
                var isQuoted = !word.IsPlain;
                if (!isQuoted && word.Value.Length > 0 && word.End.Line > word.Start.Line)
                    Report(LineOf(word) + 1, "this line goes on with the text above: put that in quotes, or see what is missing here");
                // A key with nothing behind it gives an entry of kind EMPTY, while "" in quotes is
                // a WORD without letters.
                return word.Value.Length == 0 && !isQuoted
                    ? new Entry(file, line, key) { KeyStart = keyStart, Start = from, End = from }
                    : new Entry(file, line, key) { KeyStart = keyStart, Start = from, End = PlaceOf(word.End), Kind = EntryKind.WORD, Word = word.Value, IsQuoted = isQuoted };
            case SignKind.LIST:
                var items = new List<Entry>();
                for (_signs.MoveNext(); _signs.Current is { Kind: not SignKind.END } item; _signs.MoveNext())
                    items.Add(ReadValue(LineOf(item), "", PlaceOf(item.Start)));
                CheckComment(_signs.Current!.Value);
                return new Entry(file, line, key) { KeyStart = keyStart, Start = from, End = EndOf(from, items), Kind = EntryKind.LIST, Items = items };
            case SignKind.MAP:
                var rows = ReadRows();
                CheckComment(_signs.Current!.Value);
                return new Entry(file, line, key) { KeyStart = keyStart, Start = from, End = EndOf(from, rows), Kind = EntryKind.MAP, Items = rows };
            default:
                return new Entry(file, line, key);
        }
    }

    List<Entry> ReadRows()
    {
        var rows = new List<Entry>();
        string? cutText = null;
        for (_signs.MoveNext(); _signs.Current is { Kind: not SignKind.END } name; _signs.MoveNext())
        {
            if (!name.IsWord)
                throw new YamlException(name.Start, name.End, "only a word can stand before a colon");
            _signs.MoveNext();
            // YAML reads {text: Hello, world} as a row "text" and a key "world" without a value.
            // As no colon follows world, it is joined to the row before: "Hello, world". After
            // {size: 3, big} there is no text to join, so a missing colon is reported.
            if (_signs.Current is { IsWord: true, Value: "" } && !HasColon(name))
            {
                if (rows is [.., { Kind: EntryKind.WORD, IsQuoted: false } last] && last.Word.Any(char.IsLetter))
                    cutText = $"{cutText ?? last.Word}, {name.Value}";
                else
                    Report(LineOf(name), name.Value.Contains(':') ? $"write a blank after the colon of {name.Value}" : $"there is a colon missing: {name.Value}");
                continue;
            }
            // Must come before the new row is added, since the report takes the last row as the
            // one whose text was cut.
            ReportCutText();
            var row = ReadValue(LineOf(name), KeyOf(name), PlaceOf(name.Start));
            // The second row is kept as well, but a lookup by name finds the first.
            if (rows.Exists(other => other.Key == row.Key))
                Report(row.Line, $"{row.Key} is written twice");
            rows.Add(row);
        }
        ReportCutText();
        return rows;

        // Between braces a comma ends a text.
        void ReportCutText()
        {
            if (cutText is not null)
                Report(rows[^1].Line, $"a comma ends the text here, or a colon is missing after it. If it is one text, put it in quotes: {rows[^1].Key}: \"{cutText}\"");
            cutText = null;
        }
    }

    bool HasColon(Sign key) => text.AsSpan(_start + (int)key.End.Index).TrimStart().StartsWith(":") || key.Value.EndsWith(':');

    string KeyOf(Sign key)
    {
        if (key.Value.Length == 0)
            throw new YamlException(key.Start, key.End, "there is no name before the colon");
        if (key.IsPlain && key.Value.EndsWith(':'))
            Report(LineOf(key), $"write a blank after the colon of {key.Value}");
        // Without its colon, the line size {x: 1} has the key "size {x". Nothing below it can be
        // read sensibly, so the whole chunk is given up.
        if (key.IsPlain && (key.Value.Contains(" {") || key.Value.Contains(":{")))
            throw new YamlException(key.Start, key.End, "a name has no braces");
        return key.Value;
    }

    /// <summary>One blank before a # may mean that the # was to be part of the text.</summary>
    void CheckComment(Sign value)
    {
        var end = _start + (int)value.End.Index;
        // In "name: Room #3" the value ends after Room, with one blank and a # behind it, so it is
        // reported; with two blanks it passes. A blank or line break before the end means that a
        // block ended there, not a text.
        if (end > _start && end + 1 < text.Length && text[end] == ' ' && text[end + 1] == '#' && !char.IsWhiteSpace(text[end - 1]))
            Report(LineOf(value.End), "the text ends before the #: put it in quotes, or two blanks before a comment");
    }

    int PlaceOf(Mark mark) => _start + (int)mark.Index;

    /// <summary>A bracket's sign has its own place, and the end of a block that of the next thing.</summary>
    int EndOf(int from, List<Entry> items) => text[from] is '{' or '[' ? PlaceOf(_signs.Current!.Value.Start) + 1 : items.Count > 0 ? items[^1].End : from;

    int LineOf(Sign at) => LineOf(at.Start);
    int LineOf(Mark mark) => (int)mark.Line + _linesBefore;
}
