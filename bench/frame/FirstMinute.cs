using System.Diagnostics;
using ENGINE;
using ENGINE.CONTENT;
using ENGINE.INPUT;
using GAME.CORE.SCENES;

namespace BENCH.FRAME;

/// <summary>
/// The longest frame of a player's first minute, without drawing and the changes of scenes. It has to be measured
/// first, since everything happens for the first time there.
/// </summary>
sealed class FirstMinute : Measurement
{
    double _longest;

    public override string Name => "longest frame of the first minute";
    public override string Aim => "33 ms";
    public override int Pieces => 1;
    public override bool HasBare => false;

    public override Figures Run()
    {
        Ours();
        return new Figures(_longest, 0, 0);
    }

    public override void Ours()
    {
        foreach (var problem in Content.Load(Content.FindFolder()))
            throw new InvalidDataException(problem.ToString());
        var compilation = EarlyCompilation.Begin();
        Enter("START", "TITLE");
        compilation.Join();    // the player looks at the title meanwhile
        Tap(Key.ENTER);
        Hold(Key.W, 4);
        for (var entry = 1; entry <= 4; entry++)
        {
            Tap(Key.ESCAPE);
            for (var i = 0; i < entry; i++)
                Tap(Key.DOWN);
            Tap(Key.ENTER);
            Tap(Key.ESCAPE);
            Tap(Key.ESCAPE);
        }
        Enter("QUARRY", "QUARRY");
        Hold(Key.W, 10);
    }

    /// <summary>Up to the second frame there.</summary>
    static void Enter(string scene, string next)
    {
        Scenes.Load(Content.Get<SceneSO>(scene)!.sceneReference!);
        while (Scenes.CurrentName != next)
            World.Step();
        World.Step();
        World.Step();
    }

    void Tap(Key key)
    {
        Input.Tap(key);
        Play(0.5f);
    }

    void Hold(Key key, float seconds)
    {
        Input.Press(key);
        Play(seconds);
        Input.Release(key);
    }

    void Play(float seconds)
    {
        for (var frames = seconds / Time.FixedStep; frames > 0; frames--)
        {
            var start = Stopwatch.GetTimestamp();
            World.Step();
            _longest = Math.Max(_longest, Stopwatch.GetElapsedTime(start).TotalMicroseconds);
        }
    }
}
