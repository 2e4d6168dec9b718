/*
 * Measures a request against the game server and against a bare web server on the same SQLite
 * file. Run first prepares both servers and registers the players, then hands over to the base
 * class, which measures through Ours and Bare. Each of these sends one round, in which the players
 * ask at the same time. A subclass supplies the two requests and the bare route, and may add data
 * in Begin.
 */
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.Logging;
using SERVER;

namespace BENCH.SERVER;

/// <summary>
/// Players who ask the server at once over kept connections, beside the runtime's own web server that runs the same statement on
/// the same file with nothing in between. It all stays on this machine, on free ports.
/// </summary>
abstract class WebRound : Measurement
{
    protected const int Players = 8;
    const int Each = 16;

    protected static readonly HttpClient Web = new() { Timeout = TimeSpan.FromSeconds(20) };

    GameServer _server = null!;
    WebApplication _bare = null!;
    readonly string[] _tokens = new string[Players];

    public override int Pieces => Players * Each;

    protected string Connection { get; private set; } = "";
    /// <summary>
    /// The address is asked for with port 0, so the real one is known only after StartAsync.
    /// </summary>
    protected string BareAddress => _bare.Urls.First();

    public override Figures Run()
    {
        Task.Run(Prepare).Wait();
        return base.Run();
    }

    public override void Ours() => Round(Asked);
    public override void Bare() => Round(AskedBare);

    /// <summary>What is there before they ask.</summary>
    protected virtual Task Begin() => Task.CompletedTask;

    protected abstract void Map(WebApplication bare);
    protected abstract Task Asked(int player);
    protected abstract Task AskedBare(int player);

    protected Task<NetworkQuery> Ask(int player, string sql) => Texts.Ask(_server.Port, _tokens[player], sql);

    protected SqliteConnection Open()
    {
        var open = new SqliteConnection(Connection);
        open.Open();
        return open;
    }

    async Task Prepare()
    {
        var file = Path.Combine(Directory.CreateTempSubdirectory("load").FullName, "load.db");
        // A command that finds the file locked keeps trying for up to 10 seconds, which matters
        // because two servers write to it.
        Connection = $"Data Source={file};Default Timeout=10";
        _server = await GameServer.Start(new(file, Port: 0) { PasswordRounds = 1000 });
        var builder = WebApplication.CreateSlimBuilder();
        builder.Logging.ClearProviders();
        builder.WebHost.UseUrls("http://127.0.0.1:0");
        _bare = builder.Build();
        // Map runs before BareAddress can be used, so a subclass may read that only inside its
        // requests or in Begin.
        Map(_bare);
        await _bare.StartAsync();
        // The players register one after another, and Ask sends a null token here because the
        // array is still empty. Begin comes after this loop, so it can already ask as any player.
        for (var player = 0; player < Players; player++)
            _tokens[player] = (await Ask(player, Texts.Register($"p{player}"))).session!;
        await Begin();
    }

    /// <summary>
    /// Each player waits for an answer before asking again, so at most 8 requests are under way and
    /// a round makes 8 × 16 = 128. A request that throws ends its player's loop, and WaitAll throws
    /// once all have ended.
    /// </summary>
    static void Round(Func<int, Task> ask) => Task.WaitAll(Enumerable.Range(0, Players).Select(player => Task.Run(async () =>
    {
        for (var i = 0; i < Each; i++)
            await ask(player);
    })));
}
