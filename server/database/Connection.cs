/*
 * Runs SQL over one open database connection and turns rows into plain values. Read, All and Write
 * get their command from Ready, which fills in the named values and may hand out the same command
 * again for the same text. So a reader has to be done before that text runs once more. Database
 * rents a connection for each piece of work and sends the steps of a transaction through the same
 * one.
 */
using System.Data.Common;

namespace SERVER;

/// <summary>An open way to the database, for one after the other. What it ran once it keeps ready.</summary>
public sealed class Connection(DbConnection database, bool keepsCommands) : IAsyncDisposable
{
    /// <summary>An answer takes no more rows once it has so many letters, or it would be too long to send.</summary>
    public const int MostLetters = 4 << 20;

    /// <summary>What a row's names, numbers and times come to at most, beside its texts.</summary>
    public const int RowLetters = 2000;

    /// <summary>
    /// Found by the exact text and kept until disposal: put values into parameters, or each new
    /// text adds a command.
    /// </summary>
    readonly Dictionary<string, DbCommand> _commands = [];

    public DbConnection Database => database;

    public async Task<ResultTable> Read(string sql, Values? values = null)
    {
        var command = Ready(sql, values);
        await using var reader = await command.ExecuteReaderAsync();
        var columns = Enumerable.Range(0, reader.FieldCount).Select(reader.GetName).ToArray();
        // The column's name decides how it is read, not the database's type, so a computed column
        // needs a fitting alias, such as "Value" for a count.
        var kinds = Array.ConvertAll(columns, Schema.KindOf);
        var rows = new List<object?[]>();
        // Checked before each row, so the last may go beyond the limit, and the rest is left out
        // silently. A row of "abc", 5 and null adds 3 + 1 + 1 = 5.
        for (var letters = 0; letters < MostLetters && await reader.ReadAsync(); letters += rows[^1].Sum(static cell => (cell as string)?.Length ?? 1))
        {
            var row = new object?[columns.Length];
            for (var i = 0; i < row.Length; i++)
                row[i] = reader.IsDBNull(i) ? null : Cell(reader, i, kinds[i]);
            rows.Add(row);
        }
        return new ResultTable { columns = columns, rows = [.. rows] };
    }

    /// <summary>Every row of a table, one after the other.</summary>
    public async IAsyncEnumerable<Values> All(Table table)
    {
        // Stays open while the caller goes through the rows, and has no limit on letters as Read
        // has.
        await using var reader = await Ready($"SELECT {Table.Names(table.Columns)} FROM \"{table.Name}\"", null).ExecuteReaderAsync();
        while (await reader.ReadAsync())
        {
            var row = new Values();
            for (var i = 0; i < table.Columns.Length; i++)
                row[table.Columns[i]] = reader.IsDBNull(i) ? null : Cell(reader, i, Schema.KindOf(table.Columns[i]));
            yield return row;
        }
    }

    /// <summary>How many rows it changed.</summary>
    public Task<int> Write(string sql, Values? values = null) => Ready(sql, values).ExecuteNonQueryAsync();

    public async ValueTask DisposeAsync()
    {
        foreach (var command in _commands.Values)
            await command.DisposeAsync();
        await database.DisposeAsync();
    }

    DbCommand Ready(string sql, Values? values)
    {
        if (!_commands.TryGetValue(sql, out var command))
        {
            command = database.CreateCommand();
            command.CommandText = sql;
            if (keepsCommands)
                _commands[sql] = command;
        }
        // A kept command still holds the values of its last run.
        command.Parameters.Clear();
        foreach (var (name, value) in values ?? [])
            if (sql.Contains("@" + name, StringComparison.Ordinal))
            {
                var parameter = command.CreateParameter();
                (parameter.ParameterName, parameter.Value) = (name, value ?? DBNull.Value);
                command.Parameters.Add(parameter);
            }
        return command;
    }

    static object Cell(DbDataReader reader, int column, ColumnKind kind)
    {
        switch (kind)
        {
            case ColumnKind.NUMBER:
                var number = reader.GetInt64(column);
                // 2147483647 comes back as int, 2147483648 as long. Without the cast to object
                // both would widen to long.
                return number is >= int.MinValue and <= int.MaxValue ? (object)(int)number : number;
            case ColumnKind.FLAG:
                return reader.GetBoolean(column);
            case ColumnKind.TIME:
                return reader.GetDateTime(column);
            default:
                return reader.GetString(column);
        }
    }
}
