using System.Diagnostics;
using System.Runtime.InteropServices;
using ENGINE;

namespace GAME.NET;

/// <summary>The game server as a host runs it: by itself, in this terminal, until it is ended.</summary>
public static partial class HostedServer
{
    const int Terminate = 15, Milliseconds = 100;

    /// <summary>One that a game has started looks every two seconds whether it is called off.</summary>
    static readonly TimeSpan _patience = TimeSpan.FromSeconds(6);

    /// <summary>
    /// While it stands, games start no server of their own at that port: the one that somebody runs there by hand keeps its
    /// accounts elsewhere, and all of them would seem lost.
    /// </summary>
    public static string NoteOf(int port) => InUsualFolder($"server-{port}.elsewhere");

    /// <summary>A server that a game has started at that port ends when this is written.</summary>
    public static string CallOf(int port) => InUsualFolder($"server-{port}.call");

    public static int Run(string[] arguments)
    {
        // The server says what is wrong with a port that is none.
        LocalServer.Port = Option(arguments, "--port") is not { } named ? LocalServer.UsualPort : ushort.TryParse(named, out var chosen) ? chosen : 0;
        var call = CallOf(LocalServer.Port);
        try
        {
            if (!TakePlace(call))
            {
                Console.Error.WriteLine($"A game server runs at port {LocalServer.Port}: end it first (its program is {LocalServer.Program}), or name another --port.");
                return 1;
            }
            var isPlaced = Option(arguments, "--database") is not null;
            using var server = LocalServer.Begin([.. arguments, .. isPlaced ? (string[])[] : [$"--database={LocalServer.Database}"]], isHidden: false);
            if (server is null)
                return 1;
            using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, static signal => signal.Cancel = true);
            using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, signal =>
            {
                signal.Cancel = true;
                // Windows tells both.
                if (!OperatingSystem.IsWindows())
                    _ = Signal(server.Id, Terminate);
            });
            while (!server.WaitForExit(Milliseconds))
                if (!arguments.Contains("move") && LocalServer.Answers().Result)
                {
                    Note(arguments);
                    Mark(call, stands: false);
                    server.WaitForExit();
                }
            return server.ExitCode;
        }
        finally
        {
            Mark(call, stands: false);
        }
    }

    internal static string InUsualFolder(string file) => Path.Combine(App.UsualFolder, file);

    /// <summary>Ends the server that a game has started there. False where another goes on.</summary>
    static bool TakePlace(string call)
    {
        Mark(call, stands: true);
        for (var begun = Stopwatch.GetTimestamp(); LocalServer.Answers().Result; Thread.Sleep(Milliseconds))
            if (Stopwatch.GetElapsedTime(begun) > _patience)
                return false;
        return true;
    }

    static void Note(string[] arguments)
    {
        var port = LocalServer.Port;
        var own = port == LocalServer.FoldersPort ? LocalServer.Database : InUsualFolder($"server-{port}.db");
        Mark(NoteOf(port), stands: Path.GetFullPath(Option(arguments, "--database") ?? LocalServer.Database) != Path.GetFullPath(own));
    }

    /// <summary>By such files a user's games and servers know of each other. A service may have no folder for them, and no games either.</summary>
    static void Mark(string file, bool stands)
    {
        try
        {
            Directory.CreateDirectory(App.UsualFolder);
            if (stands)
                File.WriteAllText(file, "");
            else
                File.Delete(file);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
        }
    }

    /// <summary>"--port=5000" or "--port 5000".</summary>
    static string? Option(string[] arguments, string name) => Array.FindIndex(arguments, argument => argument.Split('=')[0] == name) is var at and >= 0
        ? arguments[at].Split('=', 2) is [_, var value] ? value : arguments.ElementAtOrDefault(at + 1) : null;

    [LibraryImport("libc", EntryPoint = "kill")]
    private static partial int Signal(int process, int signal);
}
