/*
 * Checks that pause handlers hear the state of the game when they come, when it changes and when
 * they go. Each test needs the event bus and the manager before its handlers, and _notices
 * collects what the handlers say, in order.
 */
using ENGINE;
using GAME.CORE.EVENTS;
using GAME.CORE.SCENES;

namespace TESTS.GAME.CORE;

public class PauseTests : WorldTest
{
    readonly List<string> _notices = [];

    GamePauseHandler AddHandler()
    {
        var part = SceneObject.Create("handler");
        // The part sleeps until the listeners are attached, as a notice given on waking would
        // otherwise be missed.
        part.SetActive(false);
        var handler = part.Add<GamePauseHandler>();
        handler.OnPauseEvent.Raised += () => _notices.Add("pause");
        handler.OnUnpauseEvent.Raised += () => _notices.Add("go");
        part.SetActive(true);
        return handler;
    }

    [Fact]
    public void Handlers_hear_a_pause_whenever_they_come_and_release_when_they_go()
    {
        SceneObject.Create("bus").Add<GameEventsSystem>();
        SceneObject.Create("manager").Add<GamePauseManager>();
        var early = AddHandler();
        World.Step();
        Assert.Equal(["go", "go"], _notices);
        _notices.Clear();

        early.PauseInvoke();
        var late = AddHandler();
        // One pause is the early handler's, the other is told to the late one as it joins.
        Assert.Equal(["pause", "pause"], _notices);
        late.Enabled = false;
        Assert.Equal("go", _notices[^1]);
        _notices.Clear();

        early.UnpauseInvoke();
        World.Run(0.2f);
        // The release is told twice, and the second time comes more than 0.2 seconds after the
        // call.
        Assert.Equal(["go"], _notices);
        World.Run(0.2f);
        Assert.Equal(["go", "go"], _notices);
    }

    [Fact]
    public void A_pause_right_after_the_last_one_holds()
    {
        SceneObject.Create("bus").Add<GameEventsSystem>();
        SceneObject.Create("manager").Add<GamePauseManager>();
        var handler = AddHandler();
        // The later notice of this release must not arrive after the new pause.
        handler.UnpauseInvoke();
        handler.PauseInvoke();
        World.Run(1);
        Assert.Equal("pause", _notices[^1]);
    }
}
