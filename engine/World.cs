using ENGINE.ANIMATION;
using ENGINE.CAMERAS;
using ENGINE.CANVAS;
using ENGINE.DRAWING;
using ENGINE.INPUT;
using ENGINE.INSPECTOR;
using ENGINE.PHYSICS;
using ENGINE.SOUND;
using ENGINE.TWEENS;

namespace ENGINE;

/// <summary>
/// The frame: one world in a process, stepped by the window's loop or by hand. Systems take their turn in
/// a fixed order, so that what one does in its step the next already sees.
/// </summary>
public static class World
{
    /// <summary>Raised when everything goes back to its beginning, for state that lives outside the scene.</summary>
    public static event Action? Resetting;

    /// <summary>Owns what goes on from scene to scene.</summary>
    public static Lifetime Life { get; private set; } = new("the world");

    /// <summary>Runs one frame of the given real seconds.</summary>
    public static void Step(float seconds = Time.FixedStep)
    {
        MainThread.Enter();
        Time.Advance(seconds);
        Input.Step();
        PointerRoute.Step();
        Focus.Step();
        Inspector.Step();
        CallLists.RunStarts();
        while (Time.TakeFixedStep())
        {
            Simulation.Step();
            CallLists.RunFixedUpdates();
        }
        CallLists.RunStarts();
        CallLists.RunUpdates();
        MainThread.RunPosted();
        Waits.RunDue();
        Simulation.Walk();
        Animator.StepAll();
        CallLists.RunLateUpdates();
        Tweens.Step();
        VirtualCameras.Step();
        Fading.Step();
        WorldPin.PlaceAll();
        Mixer.Step(Time.RealDelta);
        Waits.RunEndOfFrame();
        Failures.Report();
        Graveyard.Clear();
        Scenes.SwitchIfAsked();
        Canvases.Step();
    }

    /// <summary>Shows the world, then the interface on top. Only a window calls this.</summary>
    internal static void Draw()
    {
        Raylib_cs.Raylib.ClearBackground(Raylib_cs.Color.Black);
        Renderer.DrawWorld();
        Canvases.Draw();
    }

    /// <summary>Runs as many frames as the seconds hold.</summary>
    public static void Run(float seconds)
    {
        for (var frames = (int)MathF.Round(seconds / Time.FixedStep); frames > 0; frames--)
            Step();
    }

    /// <summary>Lets one thing come to its end while all else stands still, for so many real seconds at the most. False where that wasn't enough.</summary>
    public static bool Finish<T>(Work<T> work, double seconds)
    {
        for (var end = Environment.TickCount64 + (long)(seconds * 1000); !work.IsCompleted && Environment.TickCount64 < end; Thread.Sleep(1))
        {
            Time.Advance(0);
            MainThread.RunPosted();
            Waits.RunDue();
        }
        return work.IsCompleted;
    }

    /// <summary>Empties the world and sets its clock to zero, as at the start of the program.</summary>
    public static void Reset()
    {
        MainThread.Enter();
        Scenes.Reset();
        Life.End();
        Life = new("the world");
        Guard.Run(() => Resetting?.Invoke());
        Waits.Clear();
        MainThread.Clear();
        Failures.Report();
        App.Reset();
        Time.Reset();
        Log.Clear();
    }
}
