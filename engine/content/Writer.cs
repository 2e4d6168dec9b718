using System.Collections;
using System.Globalization;

namespace ENGINE.CONTENT;

/// <summary>Writes values the way the content has them.</summary>
static class Writer
{
    const int Deepest = 4;
    const string Signs = ":#,[]{}\"'&*!|>%@`";

    /// <summary>The text of a value that stands where a type is wanted. Alone, a text needs no quotes.</summary>
    public static string Write(object? value, Type wanted, int depth = 0) => value switch
    {
        null => "none",
        string text => depth == 0 ? text : Quoted(text),
        bool yes => yes ? "true" : "false",
        Vector2 v => Numbers(v.X, v.Y),
        Vector3 v => Numbers(v.X, v.Y, v.Z),
        Vector4 v => Numbers(v.X, v.Y, v.Z, v.W),
        Quaternion turn => Write(Maths.Angles(turn), typeof(Vector3)),
        LayerMask mask => $"[{string.Join(", ", Content.All<Layer>().Where(layer => mask.Has(layer.Number)))}]",
        Curve curve => $"{{{string.Join(", ", curve.Points.Select(point => $"{Write(point.Time, typeof(float))}: {Write(point.Value, typeof(float))}"))}}}",
        DateTime date => date.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture),
        Asset or Color or Enum => value.ToString()!,
        ILink link => Write(link.Target, wanted, depth),
        SceneObject part => part.FullPath,
        SceneComponent component => $"{component.Object.FullPath}.{component.GetType().Name}",
        SceneEventBase raised => $"{raised.Wires.Count} wires",
        IFormattable number => number.ToString(null, CultureInfo.InvariantCulture),
        _ when depth >= Deepest => "...",
        IDictionary map => $"{{{string.Join(", ", map.Keys.Cast<object>().Select(key => $"{Write(key, typeof(object), depth + 1)}: {Write(map[key], typeof(object), depth + 1)}"))}}}",
        IEnumerable list => $"[{string.Join(", ", list.Cast<object?>().Select(item => Write(item, Form.Of(value.GetType()).Item ?? typeof(object), depth + 1)))}]",
        _ => Form.Of(value.GetType()).Self is not null ? value.ToString()! : WriteRecord(value, wanted, depth),
    };

    /// <summary>What has the class's own default is left out.</summary>
    static string WriteRecord(object record, Type wanted, int depth)
    {
        var type = record.GetType();
        var usual = Maker.New(type);
        var fields = new List<string>();
        foreach (var field in Fields.Of(type).All)
            if (Write(field.Info.GetValue(record), field.Type, depth + 1) is var text && text != Write(field.Info.GetValue(usual), field.Type, depth + 1))
                fields.Add($"{field.Name}: {text}");
        var lines = $"{{{string.Join(", ", fields)}}}";
        return type == wanted || !wanted.IsAbstract ? lines : $"{{{type.Name}: {lines}}}";
    }

    static string Numbers(params float[] numbers) =>
        string.Join(' ', numbers.Select(number => number.ToString(CultureInfo.InvariantCulture)));

    static string Quoted(string text) => text.Length > 0 && text.Trim() == text && !text.AsSpan().ContainsAny(Signs) && !text.Contains('\n')
        ? text
        : $"\"{text.Replace("\\", "\\\\").Replace("\"", "\\\"").Replace("\n", "\\n")}\"";
}
