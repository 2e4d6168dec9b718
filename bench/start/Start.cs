using System.Diagnostics;
using ENGINE;
using ENGINE.CONTENT;

namespace BENCH.START;

/// <summary>What a player starts, from the call to the frame in which the game says something.</summary>
sealed class Start(string name, string aim, string words) : Measurement
{
    static readonly string _play = Path.GetFullPath(Path.Combine(Content.FindFolder(), "..", "play"));

    public override string Name => name;
    public override string Aim => aim;
    public override int Pieces => 1;
    public override bool HasBare => false;
    protected override int Rounds => 5;

    public override Figures Run()
    {
        // It is built first where anything has changed.
        using (var check = Process.Start(new ProcessStartInfo(_play, ["check"]) { RedirectStandardOutput = true })!)
            check.StandardOutput.ReadToEnd();
        return base.Run();
    }

    public override void Ours()
    {
        var start = new ProcessStartInfo(_play) { RedirectStandardOutput = true };
        start.Environment["FARCAMP_DATA"] = App.DataFolder;
        using var game = Process.Start(start)!;
        while (game.StandardOutput.ReadLine() is { } line && !line.StartsWith(words, StringComparison.Ordinal)) { }
        game.Kill();
        game.WaitForExit();
    }
}
