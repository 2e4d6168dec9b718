using System.Data.Common;

namespace SERVER;

/// <summary>Where everything is kept: a file of its own, or PostgreSQL for a host who has outgrown that.</summary>
public abstract class Database : IAsyncDisposable
{
    /// <summary>A path, or what PostgreSQL takes to connect: "Host=...", "Server=..." or whatever else it is told first.</summary>
    public static Database At(string place) => IsFile(place) ? new SqliteDatabase(place) : new PostgresDatabase(place);

    public static bool IsFile(string place) => !place.Split('/', '\\')[0].Contains('=');

    public Task<ResultTable> Read(string sql, Values? values = null) => Use(connection => connection.Read(sql, values), writes: false);

    /// <summary>How many rows it changed. When it has answered, they lie on the disk.</summary>
    public Task<int> Write(string sql, Values? values = null) => Use(connection => connection.Write(sql, values), writes: true);

    /// <summary>Several steps of which all are done, or none where one of them fails.</summary>
    public Task<T> Together<T>(Func<Connection, Task<T>> steps) => Use(async connection =>
    {
        await connection.Write(Begin);
        try
        {
            var result = await steps(connection);
            await connection.Write("COMMIT");
            return result;
        }
        catch
        {
            await Undo(connection);
            throw;
        }
    }, writes: true);

    /// <summary>The same, one after the other, however many processes share the database.</summary>
    public Task<T> InTurn<T>(Func<Connection, Task<T>> steps) => Together(async connection =>
    {
        await connection.Write(Lock);
        return await steps(connection);
    });

    /// <summary>Makes the tables that are missing, and the columns that older ones lack. One with another key is made anew, with all its rows.</summary>
    public Task Prepare(IEnumerable<Table> tables) => InTurn(async connection =>
    {
        foreach (var table in tables)
            await Prepare(connection, table);
        return true;
    });

    public abstract ValueTask DisposeAsync();

    protected abstract string Begin { get; }

    /// <summary>Waits for whoever else has it, in other processes too, until they are done.</summary>
    protected abstract string Lock { get; }

    protected abstract string TypeOf(ColumnKind kind);

    /// <summary>Tells the key of the table @Name.</summary>
    protected abstract string Keys { get; }

    /// <summary>Whether something failed since its key is taken.</summary>
    protected abstract bool IsTaken(DbException failure);

    protected abstract ValueTask<Connection> Rent(bool writes);
    protected abstract ValueTask Return(Connection connection, bool writes);

    async Task<T> Use<T>(Func<Connection, Task<T>> work, bool writes)
    {
        var connection = await Rent(writes);
        try
        {
            return await work(connection);
        }
        catch (DbException failure) when (IsTaken(failure))
        {
            throw new Refusal(Refusal.Exists);
        }
        finally
        {
            await Return(connection, writes);
        }
    }

    /// <summary>What failed badly enough is undone already, or has lost its connection.</summary>
    static async Task Undo(Connection connection)
    {
        try
        {
            await connection.Write("ROLLBACK");
        }
        catch (Exception failure) when (failure is DbException or InvalidOperationException)
        {
        }
    }

    async Task Prepare(Connection connection, Table table)
    {
        await Make(connection, table);
        var known = (await connection.Read($"SELECT * FROM \"{table.Name}\" LIMIT 0")).columns;
        foreach (var column in table.Columns.Except(known))
            await connection.Write($"ALTER TABLE \"{table.Name}\" ADD COLUMN \"{column}\" {TypeOf(Schema.KindOf(column))}");
        var keys = (await connection.Read(Keys, new() { ["Name"] = table.Name })).Each(static row => row.Text("Name"));
        if (!keys.Order().SequenceEqual(table.Keys.Order()))
        {
            await connection.Write($"ALTER TABLE \"{table.Name}\" RENAME TO \"{table.Name}Before\"");
            await Make(connection, table);
            await connection.Write($"INSERT INTO \"{table.Name}\" ({Table.Names(table.Columns)}) SELECT {Table.Names(table.Columns)} FROM \"{table.Name}Before\"");
            await connection.Write($"DROP TABLE \"{table.Name}Before\"");
        }
        foreach (var index in table.FoundBy)
            await connection.Write($"CREATE INDEX IF NOT EXISTS \"{table.Name}{string.Concat(index)}\" ON \"{table.Name}\" ({Table.Names(index)})");
    }

    Task Make(Connection connection, Table table)
    {
        var columns = table.Columns.Select(column => $"\"{column}\" {TypeOf(Schema.KindOf(column))}");
        var key = table.Keys.Length > 0 ? $", PRIMARY KEY ({Table.Names(table.Keys)})" : "";
        return connection.Write($"CREATE TABLE IF NOT EXISTS \"{table.Name}\" ({string.Join(", ", columns)}{key})");
    }
}
