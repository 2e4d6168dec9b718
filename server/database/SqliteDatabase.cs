using System.Collections.Concurrent;
using System.Data.Common;
using Microsoft.Data.Sqlite;

namespace SERVER;

/// <summary>One file. Many read at once, one writes, and the others wait for it without holding a thread.</summary>
sealed class SqliteDatabase(string file) : Database
{
    const int KeyTaken = 19;

    readonly string _place = new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ConnectionString;
    readonly ConcurrentBag<Connection> _readers = [];
    readonly SemaphoreSlim _turn = new(1);
    Connection? _writer;
    bool _isClosed;

    protected override string Begin => "BEGIN IMMEDIATE";
    protected override string Lock => "SELECT 1";
    protected override string Keys => "SELECT \"name\" AS \"Name\" FROM pragma_table_info(@Name) WHERE \"pk\" > 0";

    protected override string TypeOf(ColumnKind kind) => kind switch
    {
        ColumnKind.TEXT or ColumnKind.TIME => "TEXT",
        _ => "INTEGER",
    };

    protected override bool IsTaken(DbException failure) => failure is SqliteException { SqliteErrorCode: KeyTaken };

    protected override async ValueTask<Connection> Rent(bool writes)
    {
        if (!writes)
            return _readers.TryTake(out var reader) ? reader : await Open();
        await _turn.WaitAsync();
        try
        {
            return _writer ??= await Open();
        }
        catch
        {
            _turn.Release();
            throw;
        }
    }

    protected override ValueTask Return(Connection connection, bool writes)
    {
        if (writes)
            _turn.Release();
        else
            _readers.Add(connection);
        return default;
    }

    public override async ValueTask DisposeAsync()
    {
        if (_isClosed)
            return;
        _isClosed = true;
        await _turn.WaitAsync();
        while (_readers.TryTake(out var reader))
            await reader.DisposeAsync();
        if (_writer is not null)
            await _writer.DisposeAsync();
    }

    async Task<Connection> Open()
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        OwnFile.Keep(file);
        var database = new SqliteConnection(_place);
        await database.OpenAsync();
        var connection = new Connection(database, keepsCommands: true);
        await connection.Write("PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL; PRAGMA busy_timeout = 10000");
        return connection;
    }
}
