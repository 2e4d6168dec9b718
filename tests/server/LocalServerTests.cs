using System.Net.Sockets;
using ENGINE;
using GAME.NET;

namespace TESTS.ONLINE;

public class LocalServerTests : ServerTest
{
    const string UsualPlace = "XDG_DATA_HOME";

    [Theory]
    [InlineData(null, null, 49100)]
    [InlineData(null, "", 49100)]
    [InlineData("0", "/tmp/ada", 0)]
    [InlineData("25000", null, 25000)]
    public void A_port_is_chosen_for_each_data_folder(string? port, string? folder, int expected) => Assert.Equal(expected, LocalServer.ChoosePort(port, folder));

    [Fact]
    public void Each_folder_has_its_own() => Assert.NotEqual(LocalServer.ChoosePort(null, "/tmp/ada"), LocalServer.ChoosePort(null, "/tmp/bea"));

    [Fact]
    public void Whoever_finds_no_server_starts_one_that_all_share_and_that_ends_by_itself()
    {
        var port = LocalServer.ChoosePort(null, App.DataFolder);
        try
        {
            LocalServer.Allow();
            (LocalServer.Port, LocalServer.Idle) = (port, TimeSpan.FromSeconds(3));
            Assert.All(Answer(World.Life.For(Task.Run(() => Task.WhenAll(LocalServer.Start(), LocalServer.Start(), LocalServer.Start()))))!, Assert.True);
            Assert.True(File.Exists(Path.Combine(App.DataFolder, "server.db")));
        }
        finally
        {
            Assert.True(Answer(World.Life.For(Task.Run(() => HasEnded(port)))));
        }
    }

    [Fact]
    public void Whoever_runs_a_server_by_hand_elsewhere_takes_the_place_of_the_games_own_for_good()
    {
        var (port, before) = (LocalServer.ChoosePort(null, App.DataFolder), Environment.GetEnvironmentVariable(UsualPlace));
        Environment.SetEnvironmentVariable(UsualPlace, App.DataFolder);
        try
        {
            LocalServer.Allow();
            (LocalServer.Port, LocalServer.Idle) = (port, TimeSpan.FromMinutes(1));
            Assert.True(Answer(World.Life.For(Task.Run(LocalServer.Start))));
            // One that can't begin leaves nothing behind. The next takes the place of the game's own.
            Assert.Equal(1, HostedServer.Run([$"--port={port}", "--database", "elsewhere.db", "--certificate=none.pem"]));
            Assert.False(File.Exists(HostedServer.NoteOf(port)));
            Assert.True(Answer(World.Life.For(Task.Run(LocalServer.Start))));
            var elsewhere = Path.Combine(App.DataFolder, "elsewhere.db");
            Assert.Equal(0, HostedServer.Run([$"--port={port}", "--database", elsewhere, "--idle=1"]));
            Assert.True(File.Exists(elsewhere));
            Assert.False(Answer(World.Life.For(Task.Run(LocalServer.Start))));
        }
        finally
        {
            Environment.SetEnvironmentVariable(UsualPlace, before);
        }
    }

    [Fact]
    public void A_service_without_a_folder_of_its_own_can_run_the_server()
    {
        var (port, before) = (LocalServer.ChoosePort(null, App.DataFolder), Environment.GetEnvironmentVariable(UsualPlace));
        Environment.SetEnvironmentVariable(UsualPlace, typeof(LocalServerTests).Assembly.Location);
        try
        {
            var database = Path.Combine(App.DataFolder, "new", "server.db");
            Assert.Equal(0, HostedServer.Run([$"--port={port}", $"--database={database}", "--idle=1"]));
            Assert.True(File.Exists(database));
        }
        finally
        {
            Environment.SetEnvironmentVariable(UsualPlace, before);
        }
    }

    [Fact]
    public void Nobody_waits_long_for_a_strangers_program_that_has_the_port()
    {
        var port = LocalServer.ChoosePort(null, App.DataFolder);
        using var stranger = new TcpListener(System.Net.IPAddress.Loopback, port);
        stranger.Start();
        LocalServer.Allow();
        LocalServer.Port = port;
        var begun = DateTime.UtcNow;
        Assert.False(Answer(World.Life.For(Task.Run(LocalServer.Start))));
        Assert.InRange(DateTime.UtcNow - begun, TimeSpan.Zero, TimeSpan.FromSeconds(20));
    }

    static async Task<bool> HasEnded(int port)
    {
        for (var end = DateTime.UtcNow.AddSeconds(40); DateTime.UtcNow < end; await Task.Delay(200))
            try
            {
                using var client = new TcpClient("127.0.0.1", port);
            }
            catch (SocketException)
            {
                return true;
            }
        return false;
    }
}
