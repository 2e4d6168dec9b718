using System.Diagnostics;
using ENGINE;
using ENGINE.CONTENT;
using GAME.CORE.SCENES;
using Raylib_cs;

namespace BENCH.START;

/// <summary>The program from its call to the first frame that answers the player, beside one that only opens a window.</summary>
sealed class Start : Measurement
{
    /// <summary>The first word on the command line of a program that is started to be timed.</summary>
    public const string Role = "--begin";
    const string Game = "game", Empty = "window", Ready = "ready";

    public override string Name => "start to the first answering frame";
    public override string Aim => "2 s";
    public override int Pieces => 1;
    protected override int Rounds => 4;

    public override void Ours() => Launch(Game);
    public override void Bare() => Launch(Empty);

    /// <summary>What the started program does.</summary>
    public static void Begin(string what)
    {
        if (what == Game)
        {
            if (Content.Load(Content.FindFolder()).Count > 0)
                return;
            Window.Run(() =>
            {
                Scenes.Load(Content.Get<SceneSO>("START")!.sceneReference!);
                _ = Report();
            });
            return;
        }
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.InitWindow(1280, 720, "");
        Raylib.BeginDrawing();
        Raylib.EndDrawing();
        Console.WriteLine(Ready);
        Raylib.CloseWindow();
    }

    static async Work Report()
    {
        var life = new Lifetime();
        await life.Until(() => Scenes.CurrentName == "TITLE");
        await life.Frames(2);
        Console.WriteLine(Ready);
        App.Quit();
    }

    static void Launch(string what)
    {
        using var program = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, [typeof(Start).Assembly.Location, Role, what])
        {
            RedirectStandardOutput = true, RedirectStandardError = true,
        })!;
        program.ErrorDataReceived += (_, _) => { };
        program.BeginErrorReadLine();
        while (program.StandardOutput.ReadLine() is { } line && line != Ready) { }
        program.Kill();
        program.WaitForExit();
    }
}
