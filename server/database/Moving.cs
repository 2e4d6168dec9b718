namespace SERVER;

/// <summary>Carries all that a server keeps over into an empty database.</summary>
public static class Moving
{
    const int Stretch = 100_000;

    /// <summary>Says how many rows it took along. Nothing there is changed if any of it fails.</summary>
    /// <param name="tell">Hears every so many rows how many of how many have moved.</param>
    public static async Task<int> Move(string from, string to, Action<int, int>? tell = null)
    {
        if (Database.IsFile(from) && !File.Exists(from))
            throw new FileNotFoundException($"There is no database \"{from}\".");
        var tables = Thing.All.SelectMany(thing => thing.Tables).ToArray();
        await using var source = Database.At(from);
        await using var target = Database.At(to);
        await source.Prepare(tables);
        await target.Prepare(tables);
        return await source.Together(old => target.Together(async @new =>
        {
            var (rows, all) = (0, 0);
            foreach (var table in tables)
                all += (await old.Read($"SELECT COUNT(*) AS \"Value\" FROM \"{table.Name}\"")).First!.Value.Number("Value");
            foreach (var table in tables)
            {
                if ((await @new.Read($"SELECT * FROM \"{table.Name}\" LIMIT 1")).Count > 0)
                    throw new IOException($"The new place has rows in {table.Name} already: name an empty database.");
                await foreach (var row in old.All(table))
                    if ((rows += await @new.Write(table.Insert, row)) % Stretch == 0)
                        tell?.Invoke(rows, all);
            }
            return rows;
        }));
    }
}
