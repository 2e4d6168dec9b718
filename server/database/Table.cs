namespace SERVER;

/// <summary>A table: its keys, all of its columns, and what its rows are often looked up by.</summary>
public sealed record Table(string Name, string[] Keys, string[] Columns, string[][] FoundBy)
{
    /// <summary>"GameName UserID | Date": what stands before the line is the key.</summary>
    public static Table Of(string name, string columns, params string[] foundBy)
    {
        var sides = columns.Split('|');
        var (keys, others) = (Words(sides[0]), Words(sides[1]));
        return new(name, keys, [.. keys, .. others], [.. foundBy.Select(Words)]);
    }

    public string Insert => $"INSERT INTO \"{Name}\" ({Names(Columns)}) VALUES ({string.Join(", ", Columns.Select(column => "@" + column))})";

    /// <summary>Writes a whole row, over an earlier one of its key.</summary>
    public string Put => $"{Insert} ON CONFLICT ({Names(Keys)}) DO UPDATE SET {string.Join(", ", Columns.Except(Keys).Select(column => $"\"{column}\" = @{column}"))}";

    public static string Names(IEnumerable<string> columns) => string.Join(", ", columns.Select(column => $"\"{column}\""));

    static string[] Words(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
}
