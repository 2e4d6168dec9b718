/*
 * Checks small scene components: asset events, timed waits, sequences and scattered places. Open
 * writes a scene with a Scribe and a part under test, loads it and runs one step. The events in
 * that scene call Scribe.Write, so the order and number of its lines show what was raised, while
 * World.Run moves the time on.
 */
using ENGINE;
using ENGINE.CONTENT;
using GAME.CORE.EVENTS;
using GAME.UTILS;
using GAME.UTILS.ASYNC;
using TESTS.CONTENT;

namespace TESTS.GAME.CORE;

/// <summary>Writes down what a scene says.</summary>
public sealed class Scribe : SceneComponent
{
    [NonSerialized] public readonly List<string> Lines = [];

    public void Write(string text) => Lines.Add(text);
}

public class SceneHelperTests : WorldTest
{
    /// <summary>
    /// Takes the components of the part as content text. Assets are written before the scene, and
    /// the step lets the components wake before they are looked up.
    /// </summary>
    static Scribe Open(string part, string assets = "")
    {
        Written.Load($"{assets}\nScene ROOM:\n  /Scribe: {{Scribe: }}\n  /Part: {{{part}}}\n");
        Scenes.Load(Content.Get<Scene>("ROOM")!);
        World.Step();
        return Scenes.Find<Scribe>()!;
    }

    [Fact]
    public void An_asset_event_is_answered_once_and_only_by_who_listens()
    {
        var scribe = Open(
            "GameEventManager: , GameEventListener: {gameEvents: {ALARM: /Scribe.Scribe.Write(\"run\"), DAWN: /Scribe.Scribe.Write(\"wake\")}}, GameEventInvoker: {gameEvent: ALARM}",
            "GameEventSO: [ALARM, DAWN]");
        Scenes.Find<GameEventInvoker>()!.Invoke();
        Scenes.Find<GameEventListener>()!.Enabled = false;
        // The listener is switched off, so this call must leave no line.
        Content.Get<GameEventSO>("DAWN")!.Invoke();
        Scenes.Find<GameEventListener>()!.Enabled = true;
        // A second Init must not connect the events twice, or "wake" would be written two times.
        GameEventStatic.Init();
        Content.Get<GameEventSO>("DAWN")!.Invoke();
        Assert.Equal(["run", "wake"], scribe.Lines);
    }

    [Fact]
    public void Waits_run_side_by_side_until_they_are_switched_off()
    {
        var scribe = Open("AwaiterHandler: {initializeType: ON_AWAKE, duration: 1.5, OnAwaitCompleteEvent: /Scribe.Scribe.Write(\"due\")}");
        var waiter = Scenes.Find<AwaiterHandler>()!;
        // The first wait began when the scene was opened. This one runs beside it and does not
        // replace it, so two lines come in the end.
        waiter.Invoke(1.5f);
        World.Run(1.1f);
        Assert.Single(scribe.Lines);
        World.Run(0.5f);
        Assert.Equal(2, scribe.Lines.Count);
        waiter.Invoke();
        // Switching the component off drops the wait that was just begun, and two seconds later
        // there is still no third line.
        waiter.Enabled = false;
        World.Run(2);
        Assert.Equal(2, scribe.Lines.Count);
    }

    [Fact]
    public void A_sequence_begins_anew_when_it_is_called_again()
    {
        var scribe = Open("""
            SequancerSceneEvent: {sequances: [
              {OnBeginEvent: /Scribe.Scribe.Write("a"), OnEndEvent: /Scribe.Scribe.Write("b"), duration: 0.5},
              {OnBeginEvent: /Scribe.Scribe.Write("c")}]}
            """);
        var sequence = Scenes.Find<SequancerSceneEvent>()!;
        sequence.Invoke();
        World.Run(0.3f);
        // Comes 0.3 seconds into the first step of 0.5. The first run is dropped, otherwise a
        // second "b" and "c" would follow.
        sequence.Invoke();
        // The sequence follows the scaled time, so a whole second passes without a new line.
        Time.Scale = 0;
        World.Run(1);
        Assert.Equal("a a", string.Join(' ', scribe.Lines));
        Time.Scale = 1;
        World.Run(0.6f);
        Assert.Equal("a a b c", string.Join(' ', scribe.Lines));
    }

    [Fact]
    public void Places_are_scattered_around_a_part_and_leave_its_centre_free()
    {
        Open("at: 10 0 0, PoissonDiscHandler: {initializeType: ON_START, regionSize: 20 20, isClearCenter: true, clearRadius: 5, clearCenterOffset: 0 0 0}");
        // The places are made ON_START, so one more step is run before they are read.
        World.Step();
        var points = Scenes.Find<PoissonDiscHandler>()!.Points;
        Assert.NotEmpty(points);
        Assert.All(points, point =>
        {
            // The region of 20 by 20 lies around the part at x 10, in the plane of X and Z, which
            // gives 0 to 20 and -10 to 10.
            Assert.InRange(point.X, 0, 20);
            Assert.InRange(point.Z, -10, 10);
            Assert.True(Utils.Dist(point, new(10, 0, 0)) >= 5);
        });
    }
}
