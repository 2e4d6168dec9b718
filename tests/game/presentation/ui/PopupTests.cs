using ENGINE;
using ENGINE.CANVAS;
using ENGINE.CONTENT;
using ENGINE.DRAWING;
using GAME.PRESENTATION.UI;
using TESTS.CONTENT;

namespace TESTS.GAME.PRESENTATION;

public class PopupTests : WorldTest
{
    readonly SceneObject _unit, _popups, _effects;

    public PopupTests()
    {
        Written.Load(
            """
            Template BUBBLE: {anchor: center, size: 10 10, PopupUI: , /Text: {Label: }}
            Template LINE:
              anchor: top center
              size: 300 40
              PopupUI: {OnTextInitEvent: [/Text.Label.Text, PopupColumn.Say], OnInitTimeEvent: TimerHandler.StartTimer, OnBeforeDisposeEvent: PopupUI.DisposeEnd()}
              PopupColumn: {gap: 10}
              TimerHandler: {OnTimeStopEvent: PopupUI.Dispose()}
              /Text: {Label: }
            PopupUISO LINE: {template: LINE, popupUIType: EFFECT_ONLY, isTimed: true, timeToLive: 1}
            Template TIP: {anchor: center, pivot: 0.5 0, size: 200 50, PopupUI: , WorldPin: {staysInside: true}}
            PopupUISO TIP: {template: TIP}
            PopupUISO _KIND: {template: BUBBLE}
            PopupUISO from _KIND:
              FOLLOWING: {popupUIType: FOLOWED, isTimed: true}
              STAYING: {popupUIType: APPEAR_ONLY, isTimed: true}
              FREE: {popupUIType: EFFECT_ONLY}
            Template COINS:
              anchor: center
              size: 10 10
              VFXUI: {OnAttractorInitEvent: BurstEffect.Attractor, OnBurstInitEvent: BurstEffect.SetBurst, OnStartEvent: BurstEffect.Play()}
              BurstEffect: {OnLastParticleEvent: VFXUI.OnLastParticleEvent(), OnEndEvent: VFXUI.Dispose()}
            VFXUI_SO COINS: {template: COINS}
            Scene ROOM:
              /Bus: {GameEventsSystem: }
              /Camera: {at: 0 0 -10, Camera: }
              /Unit: {PopupUIHandler: {popupUISO: FOLLOWING, text: "{0} of {1}"}}
              /Line: {at: [0, 1, 2], PopupUIHandler: {popupUISO: LINE}}
              /Screen: {Canvas: , /Popups: {PopupUIPoolManager: }, /Effects: {VFXUIPoolManager: }, /Chest: {at: -300 0, size: 50 50}, /Counter: {at: 300 100, size: 50 50}}
              /Coins: {VFXUIHandler: {VFXUI_SO: COINS, useEvents: true, useVfxData: true, value: 40, startPositionTransform: true, sourceTransform: /Chest, endPositionTransform: true, recieverTransform: /Counter}}
            """);
        Scenes.Load(Content.Get<Scene>("ROOM")!);
        World.Step();
        _unit = Scenes.Roots.First(root => root.Name == "Unit");
        _popups = Scenes.Find<PopupUIPoolManager>()!.Object;
        _effects = Scenes.Find<VFXUIPoolManager>()!.Object;
    }

    static Vector2 Seen(Vector3 place) => Camera.Main!.TryToScreen(place, out var seen) ? seen : default;

    [Theory]
    [InlineData("FOLLOWING", 3)]
    [InlineData("STAYING", 0)]
    public void A_popup_stands_over_its_source_or_where_that_was(string kind, float seenAt)
    {
        Content.Get<PopupUISO>(kind)!.Show(_unit, new PopupData { offset = new Vector2(0, 30) }, null);
        _unit.Position = new Vector3(3, 0, 0);
        Camera.Main!.Object.Position += Vector3.UnitY;
        World.Step();
        var above = Canvas.ScreenPointOf(_popups.Children[0]) - Seen(new Vector3(seenAt, 0, 0));
        Assert.Equal(0, above.X, 0.5f);
        Assert.Equal(30 * 720 / 1080f, above.Y, 0.5f);
    }

    [Theory]
    [InlineData("FOLLOWING", -1, "1.5 ")]
    [InlineData("FOLLOWING", 0, "0 ")]
    [InlineData("FREE", 0.5f, "")]
    public void A_timed_popup_is_told_how_long_it_lives(string kind, float time, string told)
    {
        var heard = "";
        var pool = Scenes.Find<PopupUIPoolManager>()!;
        var asset = Content.Get<PopupUISO>(kind)!;
        var popup = pool.Get(asset);
        popup.OnInitTimeEvent.Raised += seconds => heard += FormattableString.Invariant($"{seconds} ");
        popup.Init(asset, pool, _unit, new PopupData { time = time });
        Assert.Equal(told, heard);
    }

    [Fact]
    public void A_handler_keeps_one_popup_and_fills_its_text_anew()
    {
        var handler = _unit.Get<PopupUIHandler>()!;
        handler.InitTextIndex(0, "1");
        handler.InitTextIndex(1, "4");
        handler.Show();
        var popup = _popups.Children[0].Get<PopupUI>()!;
        var texts = new List<string>();
        popup.OnTextInitEvent.Raised += texts.Add;
        handler.InitTextIndex(0, "2");
        handler.Show();
        Assert.Single(_popups.Children);
        Assert.Contains("2 of 4", Assert.Single(texts));

        handler.Hide();
        popup.DisposeEnd();
        popup.Dispose();
        popup.DisposeEnd();
        Assert.False(popup.Object.ActiveSelf);
        handler.Show();
        Assert.Same(popup, Assert.Single(_popups.Children).Get<PopupUI>());
        var ends = 0;
        popup.OnBeforeDisposeEvent.Raised += () => ends++;
        _unit.Destroy();
        World.Run(0.1f);
        Assert.Equal(1, ends);
    }

    [Fact]
    public void Lines_stand_below_each_other_and_one_that_is_asked_for_again_lasts_longer()
    {
        var handlers = Scenes.FindAll<PopupUIHandler>().FindAll(handler => handler.Object.Name.StartsWith("Line"));
        handlers[0].Show("saved");
        World.Run(0.6f);
        handlers[1].Show("no coins");
        Assert.Equal("saved 0, no coins 50", Lines());
        handlers[0].Show("saved again");
        World.Run(0.6f);
        Assert.Equal("saved again 0, no coins 50", Lines());
        handlers[2].Show("saved again");
        World.Run(0.3f);
        Assert.Equal("no coins 0, saved again 50", Lines());

        string Lines()
        {
            World.Step();
            return string.Join(", ", _popups.Children
                .Where(line => line.ActiveSelf)
                .OrderBy(line => -line.Rect.AnchoredPosition.Y)
                .Select(line => $"{line.Find("Text")!.Get<Label>()!.Text.Split('<', '>')[2]} {-line.Rect.AnchoredPosition.Y}"));
        }
    }

    [Theory]
    [InlineData(0, 0, 0, 30)]
    [InlineData(950, 0, 860, 30)]
    [InlineData(-955, -530, -860, -500)]
    [InlineData(0, 500, 0, 420)]    // no room above: below it
    public void A_tip_stays_in_the_window(float x, float y, float tipX, float tipY)
    {
        var chest = _popups.Parent!.Find("Chest")!;
        chest.Rect.AnchoredPosition = new Vector2(x, y);
        Content.Get<PopupUISO>("TIP")!.Show(chest, new PopupData { offset = new Vector2(0, 30) }, null);
        World.Step();
        Assert.True(Vector2.Distance(new Vector2(tipX, tipY), _popups.Children[0].Rect.AnchoredPosition) < 0.1f, _popups.Children[0].Rect.AnchoredPosition.ToString());
    }

    [Fact]
    public void Effects_in_flight_are_heard_each_to_its_end()
    {
        var handler = Scenes.Find<VFXUIHandler>()!;
        var (landed, ended) = (0, 0);
        handler.OnVFXLastParticleCompleteEvent.Raised += () => landed++;
        handler.OnEndEvent.Raised += () => ended++;
        handler.Show();
        World.Run(0.3f);
        handler.Show();
        Assert.Equal(Canvas.ScreenPointOf(_popups.Parent!.Find("Chest")!), Canvas.ScreenPointOf(_effects.Children[1]));
        Assert.Equal((0, 0), (landed, ended));
        World.Run(3);
        Assert.Equal((2, 2), (landed, ended));
        handler.Show(null);
        World.Run(0.1f);
        Assert.Equal((3, 3), (landed, ended));
        Assert.Equal(2, _effects.Children.Count);
    }

    [Theory]
    [InlineData(40, 15)]
    [InlineData(3.9f, 3)]
    [InlineData(0.5f, 0)]
    public void An_effect_has_whole_particles_up_to_its_limit(float value, int count)
    {
        var burst = -1;
        var pool = Scenes.Find<VFXUIPoolManager>()!;
        var asset = Content.Get<VFXUI_SO>("COINS")!;
        var effect = pool.Get(asset);
        effect.OnBurstInitEvent.Raised += (_, _, particles) => burst = particles;
        effect.Init(asset, pool, new VfxData { value = value, sourceTransform = _unit });
        Assert.Equal(count, burst);
    }
}
