/*
 * Plays the way from one scene to another under a cover that fades, on a world written as text.
 * The constructor loads that text, opens CAMP and makes one step. A test then moves time with
 * World.Run and reads the cover's opacity. LoadSceneHandler leads to the scene manager's event,
 * that event starts TransitIn, and the end of TransitIn calls LoadScene. These links stand in the
 * text and not in C#.
 */
using ENGINE;
using ENGINE.CANVAS;
using ENGINE.CONTENT;
using ENGINE.INPUT;
using GAME.CORE.EVENTS;
using GAME.CORE.RESOURCES;
using GAME.CORE.SCENES;
using TESTS.CONTENT;

namespace TESTS.GAME.CORE;

public class SceneTests : WorldTest
{
    /// <summary>
    /// fadeDuration is 1 second, and the run lengths below rest on it: 1.1 passes a whole fade, 0.5
    /// about half. NOWHERE names no sceneReference, for the test of a missing scene.
    /// </summary>
    const string TwoScenes = """
        Template _MANAGERS:
          /Bus: {GameEventsSystem: }
          /Scenes: {SceneManager: {OnBeginSceneLoadingEvent: /Fade.TransitionUI.TransitIn()}}
          /Fade:
            Canvas: {sortingOrder: 900, takesKeys: true}
            CanvasGroup:
            TransitionUI: {fadeDuration: 1, OnTransitInEvent: /Scenes.SceneManager.LoadScene()}
            /Dark: {Image: {panel: DARK}}
        PanelStyle: [DARK]
        Scene CAMP:
          /Managers from _MANAGERS:
          /Gate: {LoadSceneHandler: {sceneSO: QUARRY}}
          /Scribe: {Scribe: }
          /Window: {Canvas: , CancelHandler: {OnCancelEvent: /Scribe.Scribe.Write("leave")}, /Bell: {Image: {panel: DARK}, Button: {OnClickEvent: /Scribe.Scribe.Write("ring")}}}
        Scene QUARRY:
          /Managers from _MANAGERS:
        SceneSO CAMP: {sceneReference: CAMP}
        SceneSO QUARRY: {sceneReference: QUARRY}
        SceneSO NOWHERE:
        """;

    /// <summary>
    /// Looked up anew at each read, so it follows a change of scene.
    /// </summary>
    static float Cover => Scenes.Find<CanvasGroup>()!.Alpha;

    public SceneTests()
    {
        Written.Load(TwoScenes);
        GameLog.Init(GameLogType.FULL);
        GameResources.Init();
        Scenes.Load(Content.Get<Scene>("CAMP")!);
        World.Step();
    }

    /// <summary>
    /// The new scene may come only when the cover is whole: 0.5 s after Invoke CAMP is still
    /// current, at 1.1 s it is QUARRY.
    /// </summary>
    [Fact]
    public void A_fade_covers_the_way_from_one_scene_to_the_next()
    {
        Assert.Equal("CAMP", SceneSO.GetCurrent()!.ID);
        Assert.Equal(1, Cover);
        World.Run(1.1f);
        Assert.Equal((0, false), (Cover, Scenes.Find<CanvasGroup>()!.BlocksPointer));

        Scenes.Find<LoadSceneHandler>()!.Invoke();
        World.Run(0.5f);
        Assert.InRange(Cover, 0.4f, 0.6f);
        Assert.True(Scenes.Find<CanvasGroup>()!.BlocksPointer);
        Assert.Equal("CAMP", SceneSO.GetCurrent()!.ID);
        World.Run(0.6f);
        Assert.Equal("QUARRY", SceneSO.GetCurrent()!.ID);
        World.Run(1.1f);
        Assert.Equal(0, Cover);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Nothing_below_the_cover_can_be_used()
    {
        var scribe = Scenes.Find<Scribe>()!;
        // On an open screen this writes three lines: the click rings, Escape writes "leave", and
        // Enter rings what Tab has chosen.
        void Ring()
        {
            Input.Click(Window.Size / 2);
            Input.Tap(Key.ESCAPE);
            Input.Tap(Key.TAB);
            Input.Tap(Key.ENTER);
            World.Run(0.2f);
        }
        Ring();
        Assert.Empty(scribe.Lines);
        World.Run(1);
        Ring();
        Assert.Equal(["ring", "leave", "ring"], scribe.Lines);
        Scenes.Find<LoadSceneHandler>()!.Invoke();
        // The cover has hardly begun to show here, yet it must already keep out clicks and keys.
        World.Run(0.1f);
        Ring();
        Assert.Equal(3, scribe.Lines.Count);
    }

    /// <summary>
    /// With a time scale of 0 the fades still end, so they can't be counted in scaled time.
    /// </summary>
    [Fact]
    public void A_pause_keeps_nobody_under_the_cover()
    {
        Time.Scale = 0;
        World.Run(1.1f);
        Assert.Equal(0, Cover);
        Ask(TransitionUI.TransitType.IN, 1);
        World.Run(2.1f);
        Assert.Equal(1, Cover);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Whoever_waits_for_a_fade_is_called_once_though_another_takes_its_place(float delay)
    {
        World.Run(1.1f);
        var called = new List<string>();
        Ask(TransitionUI.TransitType.IN, delay, () => called.Add("first"));
        World.Run(0.5f);
        // The second request must call the first one's callback before it returns, as no step lies
        // between it and the check.
        Ask(TransitionUI.TransitType.OUT, 0, () => called.Add("second"));
        Assert.Equal(["first"], called);
        World.Run(3);
        Assert.Equal(["first", "second"], called);
        Assert.Equal((0, false), (Cover, Scenes.Find<CanvasGroup>()!.BlocksPointer));
    }

    static void Ask(TransitionUI.TransitType type, float delay, Action? callback = null) =>
        GameEventsSystem.Trigger(new EVENT_TransitionUI { transitType = type, duration = delay, callbackAction = callback });

    [Fact]
    public void A_scene_that_is_missing_leaves_the_screen_as_it_is()
    {
        World.Run(1.1f);
        // Each of the two calls adds one error, and neither starts a fade.
        SceneManager.instance!.LoadScene(GameResources.GetData<SceneSO>("NOWHERE"));
        SceneManager.instance.LoadScene(null);
        World.Run(1);
        Assert.Equal((0, 2), (Cover, Errors.Length));
    }

    [Fact]
    public void The_bus_asks_for_fades_and_hears_their_end()
    {
        World.Run(1.1f);
        var covered = 0;
        Ask(TransitionUI.TransitType.IN, 1.9f, () => covered++);
        World.Run(1.9f);
        Assert.Equal(0, covered);
        World.Run(0.2f);
        Assert.Equal(1, covered);
    }
}
