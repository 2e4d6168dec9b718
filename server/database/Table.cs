namespace SERVER;

/// <summary>A table: its keys, all of its columns, and what its rows are looked up by.</summary>
public sealed record Table(string Name, string[] Keys, string[] Columns, string[][] FoundBy)
{
    /// <summary>"GameName UserID | Date": what stands before the line is the key.</summary>
    public static Table Of(string name, string text, params string[] foundBy)
    {
        var sides = text.Split('|');
        var keys = Words(sides[0]);
        string[] columns = [.. keys, .. Words(sides[1])];
        List<string[]> found = [.. foundBy.Select(Words)];
        // All that belongs to an account goes along with its new name, and must be found soon among a million rows.
        foreach (var account in columns.Intersect(Schema.Accounts))
            if (!found.Append(keys).Any(known => known is ["GameName", var second, ..] && second == account))
                found.Add(["GameName", account]);
        return new(name, keys, columns, [.. found]);
    }

    public string Insert => $"INSERT INTO \"{Name}\" ({Names(Columns)}) VALUES ({string.Join(", ", Columns.Select(column => "@" + column))})";

    /// <summary>Writes a whole row, over an earlier one of its key.</summary>
    public string Put => $"{Insert} ON CONFLICT ({Names(Keys)}) DO UPDATE SET {string.Join(", ", Columns.Except(Keys).Select(column => $"\"{column}\" = @{column}"))}";

    public static string Names(IEnumerable<string> columns) => string.Join(", ", columns.Select(column => $"\"{column}\""));

    static string[] Words(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
}
