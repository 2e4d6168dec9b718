using System.Runtime.InteropServices;
using ENGINE;
using ENGINE.CONTENT;
using ENGINE.INSPECTOR;
using GAME.NET;

namespace GAME;

/// <summary>
/// `FarCamp` plays. `FarCamp scene NAME` opens one scene by itself. `FarCamp check` looks through the content, `check classes` lists what it doesn't use yet, too.
/// `FarCamp server` runs the game server alone.
/// </summary>
static partial class Program
{
    const string FirstScene = "START";
    const int ParentProcess = -1;

    /// <summary>All that is made until the player first leaves the camp, and what the macOS runtime allows at the most.</summary>
    static readonly long[] _madeAtFirst = [600_000_000, 240_000_000];

    static int Main(string[] arguments)
    {
        // On Windows the game opens no console. What is asked of it in one is answered there all the same.
        if (OperatingSystem.IsWindows() && arguments.Length > 0 && Console.OpenStandardOutput() == Stream.Null)
            _ = AttachConsole(ParentProcess);
        return arguments switch
        {
            ["check"] => ContentCheck.Run(listsClasses: false),
            ["check", "classes"] => ContentCheck.Run(listsClasses: true),
            ["scene", var name] => Play(name),
            ["server", .. var options] => HostedServer.Run(options),
            [] => Play(FirstScene),
            _ => Fail($"There is nothing called \"{string.Join(' ', arguments)}\": say check, check classes, scene and its name, or server."),
        };
    }

    [LibraryImport("kernel32.dll")]
    private static partial int AttachConsole(int process);

    static int Fail(string text)
    {
        Console.Error.WriteLine(text);
        return 1;
    }

    static int Play(string sceneName)
    {
        PutOffCollecting();
        LargePages.Ask();
        // The window takes as long to open as the content to be read.
        var reading = Task.Run(static () => Content.Load(Content.FindFolder()));
        var result = 0;
        LocalServer.Allow();
        ENGINE.Window.Run(() =>
        {
            result = Begin(sceneName, reading.GetAwaiter().GetResult());
            if (result != 0)
                App.Quit();
        });
        return result;
    }

    /// <summary>Hardly anything of it is garbage: collecting would only hold up the start, and the title's first sounds. The next level does it.</summary>
    static void PutOffCollecting()
    {
        foreach (var bytes in _madeAtFirst)
            try
            {
                if (GC.TryStartNoGCRegion(bytes))
                    return;
            }
            catch (ArgumentOutOfRangeException)
            {
            }
    }

    static int Begin(string sceneName, IReadOnlyList<Problem> problems)
    {
        if (problems.Count > 0)
            return Fail(string.Join('\n', problems));
        if (Content.Get<Scene>(sceneName) is not { } scene)
            return Fail($"There is no scene {sceneName}.");
        Inspector.IsAllowed = sceneName != FirstScene;
        if (Inspector.IsAllowed)
            GameLog.Init(GameLogType.FULL);
        Scenes.Load(scene);
        return 0;
    }
}
