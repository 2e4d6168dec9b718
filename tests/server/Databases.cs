using Npgsql;
using SERVER;

namespace TESTS.ONLINE;

/// <summary>Servers for tests that hold on each database: the embedded one, and the PostgreSQL that FARCAMP_POSTGRES names.</summary>
static class Databases
{
    static readonly string? _postgres = Environment.GetEnvironmentVariable("FARCAMP_POSTGRES");
    static readonly string _folder = Directory.CreateTempSubdirectory("server").FullName;

    static Databases() => AppDomain.CurrentDomain.ProcessExit += static (_, _) => Directory.Delete(_folder, true);

    public static TheoryData<string> All => _postgres is { Length: > 0 } ? ["SQLite", "PostgreSQL"] : ["SQLite"];

    /// <summary>A place that nobody else has: a file or a schema of its own.</summary>
    public static string New(string kind)
    {
        var name = $"farcamp{Guid.NewGuid():N}";
        if (kind == "SQLite")
            return Path.Combine(_folder, name);
        using var source = NpgsqlDataSource.Create(_postgres!);
        using var command = source.CreateCommand($"CREATE SCHEMA {name}");
        command.ExecuteNonQuery();
        return $"{_postgres};Search Path={name}";
    }

    public static Task<GameServer> Start(string place) => GameServer.Start(new(place, Port: 0) { PasswordRounds = 1000 });
}
