using ENGINE;
using ENGINE.CONTENT;
using GAME.NET;
using SERVER;
using TESTS.CONTENT;

namespace TESTS.ONLINE;

/// <summary>Base of tests in which the game speaks to a server in the same process: by commands, or over the web.</summary>
public abstract class ServerTest : WorldTest, IAsyncLifetime
{
    static readonly TimeSpan _patience = TimeSpan.FromSeconds(20);

    readonly string _folder = Directory.CreateTempSubdirectory("server").FullName;

    protected GameServer Server { get; private set; } = null!;

    protected static IEnumerable<ServerType> Doors => [ServerType.TCP, ServerType.HTTP];

    public async Task InitializeAsync() => Server = await GameServer.Start(Settings);

    public Task DisposeAsync()
    {
        LeaveAlone();
        LocalServer.Port = 0;
        Directory.Delete(_folder, true);
        return Task.CompletedTask;
    }

    protected virtual ServerSettings Settings => new(Path.Combine(_folder, "server.db"), Port: 0) { PasswordRounds = 1000 };

    /// <summary>The game goes through that door from now on; of this server unless another port is given.</summary>
    protected void Enter(ServerType door, int? port = null)
    {
        LocalServer.Port = port ?? Server.Port;
        Written.Load($"ServerSO {door}: {{serverType: {door}}}");
        NetworkSystem.Init(Content.Get<ServerSO>(door.ToString()));
    }

    protected void Appoint(string account, string role)
    {
        Server.Database.Write("UPDATE \"UserProfiles\" SET \"Role\" = @Role WHERE \"UserID\" = @UserID", new() { ["Role"] = role, ["UserID"] = account }).Wait();
        Server.Sessions.Forget();
    }

    protected void SetVersion(string version) => Server.Database.Write("UPDATE \"GameUpdateProfile\" SET \"GameVersion\" = @Version", new() { ["Version"] = version }).Wait();

    /// <summary>The server is gone in the middle of the game.</summary>
    protected void LeaveAlone() => Task.Run(async () => await Server.DisposeAsync()).Wait();

    /// <summary>Goes on with the world until the answer is there.</summary>
    protected static T? Answer<T>(Work<T> work)
    {
        Wait(() => work.IsCompleted);
        return work.GetResult();
    }

    protected static void Wait(Func<bool> isDone)
    {
        for (var end = DateTime.UtcNow + _patience; !isDone(); Thread.Sleep(1))
        {
            Assert.True(DateTime.UtcNow < end, "There is no answer.");
            World.Step();
        }
    }
}
