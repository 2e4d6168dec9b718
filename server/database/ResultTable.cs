using System.Text;
using System.Text.Json;

namespace SERVER;

/// <summary>Rows over named columns. A cell is a text, a number (of 64 bits only where 32 don't hold it), a flag, a time or none.</summary>
[Serializable]
public sealed class ResultTable
{
    public string[] columns = [];
    public object?[][] rows = [];

    public int Count => rows.Length;
    public Row? First => Count > 0 ? new(this, 0) : null;
    public IEnumerable<T> Each<T>(Func<Row, T> make) => Enumerable.Range(0, Count).Select(row => make(new(this, row)));

    /// <summary>An array with an object for each row; times have their fraction and no zone.</summary>
    public string ToJson()
    {
        using var stream = new MemoryStream();
        using (var json = new Utf8JsonWriter(stream, new() { Encoder = Payloads.Letters }))
        {
            json.WriteStartArray();
            foreach (var row in rows)
            {
                json.WriteStartObject();
                for (var i = 0; i < columns.Length; i++)
                {
                    json.WritePropertyName(columns[i]);
                    Write(json, row[i]);
                }
                json.WriteEndObject();
            }
            json.WriteEndArray();
        }
        return Encoding.UTF8.GetString(stream.GetBuffer(), 0, (int)stream.Length);
    }

    static void Write(Utf8JsonWriter json, object? cell)
    {
        switch (cell)
        {
            case null: json.WriteNullValue(); break;
            case int number: json.WriteNumberValue(number); break;
            case long number: json.WriteNumberValue(number); break;
            case bool flag: json.WriteBooleanValue(flag); break;
            case DateTime time: json.WriteStringValue(time.ToString(Payloads.TimeFormat)); break;
            default: json.WriteStringValue((string)cell); break;
        }
    }
}

public readonly record struct Row(ResultTable Table, int Index)
{
    public object? this[string column]
    {
        get => Table.rows[Index][Array.IndexOf(Table.columns, column)];
        set => Table.rows[Index][Array.IndexOf(Table.columns, column)] = value;
    }

    public string Text(string column) => this[column] as string ?? "";
    public int Number(string column) => this[column] is int number ? number : 0;
    public bool Flag(string column) => this[column] is true;
    public DateTime Time(string column) => this[column] is DateTime time ? time : default;
}
