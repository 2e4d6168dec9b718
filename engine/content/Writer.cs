using System.Collections;
using System.Globalization;
using ENGINE.GRAPHS;

namespace ENGINE.CONTENT;

/// <summary>Writes values the way the content has them, so that they read as the same. Graphs and events stay with their file.</summary>
static class Writer
{
    /// <summary>What runs may hold itself; no asset goes as deep.</summary>
    const int Deepest = 16;

    /// <summary>The text of a value that stands where a type is wanted. Alone, a text needs no quotes.</summary>
    public static string Write(object? value, Type wanted, int depth = 0) => value switch
    {
        null when wanted == typeof(string) => depth == 0 ? "" : "\"\"",
        null => "none",
        string text => depth == 0 ? text : Quoted(text),
        bool yes => yes ? "true" : "false",
        Vector2 v => Numbers(v.X, v.Y),
        Vector3 v => Numbers(v.X, v.Y, v.Z),
        Vector4 v => Numbers(v.X, v.Y, v.Z, v.W),
        Quaternion turn => Write(Maths.Angles(turn), typeof(Vector3)),
        LayerMask mask => Listed([.. Content.All<Layer>().Where(layer => mask.Has(layer.Number)).Select(layer => layer.Name)]),
        Curve curve => $"{{{string.Join(", ", curve.Points.Select(point => $"{Write(point.Time, typeof(float))}: {Write(point.Value, typeof(float))}"))}}}",
        DateTime date => date.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture),
        DateTimeOffset date => Write(date.UtcDateTime, typeof(DateTime)),
        Asset asset when asset.Name.Length > 0 && !asset.IsInPlace => NameOf(asset, wanted),
        Color or Enum => value.ToString()!,
        IWritten { Written: { } text } => Quoted(text),
        ILink link => Write(link.Target, wanted, depth),
        SceneObject part => TemplateOf(part) ?? part.FullPath,
        SceneComponent component => TemplateOf(component.Object) ?? $"{component.Object.FullPath}.{component.GetType().Name}",
        SceneEventBase raised => $"{raised.Wires.Count} wires",
        IFormattable number => number.ToString(null, CultureInfo.InvariantCulture),
        GraphNode => "...",
        _ when depth >= Deepest => "...",
        IDictionary map => WriteMap(map, depth),
        IEnumerable list => WriteList(list, Form.Of(value.GetType()).Item ?? typeof(object), depth),
        _ => WriteRecord(value, wanted, depth),
    };

    /// <summary>The fields that differ from the class's own defaults, or all.</summary>
    public static List<Line> LinesOf(object record, int depth = 0, bool all = false)
    {
        var usual = Maker.New(record.GetType());
        var lines = new List<Line>();
        foreach (var field in Fields.Of(record.GetType()).All)
            if (LineOf(record, field, depth) is var line && (all || line.Text != LineOf(usual, field, depth).Text))
                lines.Add(line);
        return lines;
    }

    public static Line LineOf(object record, AuthoredField field, int depth = 0) =>
        new(field.Name, Write(field.Info.GetValue(record), field.Type, depth + 1), field.Info.GetValue(record), field.Type);

    /// <summary>A list as rows, the key before the colon; none where it can't be written so.</summary>
    public static List<Line>? RowsOf(IEnumerable list, Type item, int depth = 0)
    {
        if (Fields.Of(item) is not { Row: { } row } fields)
            return null;
        var (key, rows) = (fields[row.Key]!, new List<Line>());
        foreach (var element in list)
        {
            if (element?.GetType() != item || RowText(element, fields, key, depth + 1) is not { } text)
                return null;
            var name = Word(key.Info.GetValue(element), key.Type);
            if (name.Length == 0 || name[0] is '{' or '[' || rows.Exists(other => other.Key == name))
                return null;
            rows.Add(new Line(name, text, element, item));
        }
        return key.Type != typeof(string) && rows.TrueForAll(line => fields[line.Key] is not null) ? null : rows;
    }

    public static string Braced(IEnumerable<Line> lines) => $"{{{string.Join(", ", lines)}}}";

    /// <summary>A row with nothing but its key and none for its value would read as a new value.</summary>
    static string? RowText(object element, Fields fields, AuthoredField key, int depth)
    {
        var lines = LinesOf(element, depth).FindAll(line => line.Key != key.Name);
        if (fields.RowValue is not { } value || lines.Exists(line => line.Key != value.Name))
            return Braced(lines);
        return value.Info.GetValue(element) is null && value.Type != typeof(string) ? null : LineOf(element, value, depth).Text;
    }

    static string Word(object? key, Type wanted) => key is IWritten { Written: { } text } ? text : Write(key, wanted);

    static string? TemplateOf(SceneObject part) => Content.Named(part.Name).OfType<Template>().FirstOrDefault(template => template.Root == part)?.Name;

    static string WriteMap(IDictionary map, int depth)
    {
        var kinds = map.GetType().IsGenericType ? map.GetType().GetGenericArguments() : [typeof(object), typeof(object)];
        return Braced(map.Keys.Cast<object>().Select(key => new Line(Word(key, kinds[0]), Write(map[key], kinds[^1], depth + 1), map[key], kinds[^1])));
    }

    static string WriteList(IEnumerable list, Type item, int depth) =>
        RowsOf(list, item, depth) is { Count: > 0 } rows ? Braced(rows) : Listed([.. list.Cast<object?>().Select(element => Write(element, item, depth + 1))]);

    /// <summary>A single word needs no brackets.</summary>
    static string Listed(List<string> items) => items is [var only] && only[0] is not ('{' or '[') ? only : $"[{string.Join(", ", items)}]";

    static string WriteRecord(object record, Type wanted, int depth)
    {
        var (type, lines) = (record.GetType(), LinesOf(record, depth));
        var fields = Fields.Of(type);
        var text = lines is [var only] && record is not Asset && (fields.All.Count == 1 || (only.Key == fields.Row?.Key && only.Text[0] is not ('{' or '['))) ? only.Text : Braced(lines);
        return type == (Nullable.GetUnderlyingType(wanted) ?? wanted) || wanted == typeof(object) ? text
            : $"{{{type.Name}: {(lines.Count > 0 ? text : "")}}}";
    }

    /// <summary>Where several would fit, the class says which.</summary>
    static string NameOf(Asset asset, Type wanted) =>
        asset.GetType() != wanted && Content.Named(asset.Name).Count(wanted.IsInstanceOfType) > 1 ? $"{asset.GetType().Name} {asset.Name}" : asset.Name;

    static string Numbers(params float[] numbers) =>
        string.Join(' ', numbers.Select(number => number.ToString(CultureInfo.InvariantCulture)));

    /// <summary>A text with quotes around it where it would be taken for something else.</summary>
    public static string Quoted(string text) =>
        text.Length > 0 && text.Trim() == text && !"#&*!|>%@`'\"?-:".Contains(text[0]) && !text.AsSpan().ContainsAny(",[]{}\n") && !text.Contains(": ") && !text.Contains(" #") && text[^1] != ':'
        || double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out _)
            ? text
            : $"\"{text.Replace("\\", "\\\\").Replace("\"", "\\\"").Replace("\n", "\\n")}\"";
}

/// <summary>What stands before a colon and behind it, and the value that is meant.</summary>
readonly record struct Line(string Key, string Text, object? Value, Type Type)
{
    public override string ToString() => $"{Writer.Quoted(Key)}: {Text}";
}
