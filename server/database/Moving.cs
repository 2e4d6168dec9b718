namespace SERVER;

/// <summary>Carries all that a server keeps over into an empty database.</summary>
public static class Moving
{
    /// <summary>Says how many rows it took along. Nothing there is changed if any of it fails.</summary>
    public static async Task<int> Move(string from, string to)
    {
        var tables = Thing.All.SelectMany(thing => thing.Tables).ToArray();
        await using var source = Database.At(from);
        await using var target = Database.At(to);
        await source.Prepare(tables);
        await target.Prepare(tables);
        return await source.Together(old => target.Together(async @new =>
        {
            var rows = 0;
            foreach (var table in tables)
            {
                if ((await @new.Read($"SELECT * FROM \"{table.Name}\" LIMIT 1")).Count > 0)
                    throw new IOException($"There is something in {table.Name} already.");
                await foreach (var row in old.All(table))
                    rows += await @new.Write(table.Insert, row);
            }
            return rows;
        }));
    }
}
