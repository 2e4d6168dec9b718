using System.Diagnostics;
using ENGINE;
using ENGINE.CONTENT;
using ENGINE.DRAWING;
using ENGINE.INPUT;
using GAME.CORE.SCENES;

namespace BENCH.FRAME;

/// <summary>Plays the real content by keys, and keeps the longest frame. Neither drawing nor the changes of scenes count.</summary>
abstract class LongestFrame : Measurement
{
    double _longest;

    public override string Aim => "33 ms";
    public override int Pieces => 1;
    public override bool HasBare => false;

    public override Figures Run()
    {
        Ours();
        return new Figures(_longest, 0, 0);
    }

    /// <summary>Up to the second frame there, with the models that a window's first picture would have needed.</summary>
    protected static void Enter(string scene, string next)
    {
        Scenes.Load(Content.Get<SceneSO>(scene)!.sceneReference!);
        while (Scenes.CurrentName != next)
            World.Step();
        World.Step();
        World.Step();
        foreach (var renderer in Scenes.FindAll<MeshRenderer>())
            _ = renderer.Bounds;
    }

    protected void Tap(Key key)
    {
        Input.Tap(key);
        Play(0.5f);
    }

    protected void Hold(Key key, float seconds)
    {
        Input.Press(key);
        Play(seconds);
        Input.Release(key);
    }

    protected void Play(float seconds)
    {
        for (var frames = seconds / Time.FixedStep; frames > 0; frames--)
        {
            var start = Stopwatch.GetTimestamp();
            World.Step();
            _longest = Math.Max(_longest, Stopwatch.GetElapsedTime(start).TotalMicroseconds);
        }
    }
}
