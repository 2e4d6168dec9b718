using ENGINE;
using ENGINE.CANVAS;
using ENGINE.CONTENT;
using ENGINE.INPUT;
using GAME.CORE.LOCALIZATION;
using GAME.CORE.SAVES;
using GAME.PRESENTATION.UI;
using TESTS.CONTENT;

namespace TESTS.GAME.PRESENTATION;

public class WidgetTests : WorldTest
{
    static SceneObject Open(string parts)
    {
        Written.Load(
            $$"""
            PanelStyle FLAT: {color: ffffff}
            Scene ROOM:
              /Bus: {GameEventsSystem: }
              /Screen:
                Canvas:
            {{string.Join('\n', parts.Split('\n').Select(line => "    " + line))}}
            """);
        Scenes.Load(Content.Get<Scene>("ROOM")!);
        World.Run(0.05f);
        return Scenes.Roots[1];
    }

    static void PointAt(SceneObject part)
    {
        Input.MovePointer(Canvas.ScreenPointOf(part));
        World.Run(0.05f);
    }

    [Theory]
    [InlineData("BarFill: {fill: /Fill, reverse: true}", 0.25f, 0.75f)]
    [InlineData("BarFill: {fill: /Fill, initOnAwake: true, initValue: 0.5}", -1, 0.5f)]
    public void A_bar_shows_its_share(string bar, float value, float shown)
    {
        var part = Open($"/Bar: {{ {bar}, /Fill: {{Image: }} }}").Find("Bar")!;
        if (value >= 0)
            part.Get<Bar>()!.Set(value);
        Assert.Equal(shown, part.Find("Fill")!.Get<Image>()!.FillAmount);
    }

    [Fact]
    public void What_is_lost_trails_and_what_is_won_is_announced()
    {
        var part = Open("/Bar: {BarFillAnimated: {fill: /Fill, fillUnder: /Under}, /Under: {Image: }, /Fill: {Image: }}").Find("Bar")!;
        var (bar, fill, under) = (part.Get<BarFillAnimated>()!, part.Find("Fill")!.Get<Image>()!, part.Find("Under")!.Get<Image>()!);
        bar.Set(0.2f);
        Assert.Equal((0.2f, 1), (fill.FillAmount, under.FillAmount));
        World.Run(0.5f);
        Assert.Equal(0.6f, under.FillAmount, 0.02f);
        World.Run(0.6f);
        bar.Set(0.8f);
        Assert.Equal((0.2f, 0.8f), (fill.FillAmount, under.FillAmount));
        World.Run(1.1f);
        Assert.Equal(0.8f, fill.FillAmount);
    }

    [Theory]
    [InlineData(0, 30, 30)]
    [InlineData(0, 1000, 20)]
    [InlineData(50, 10, 1)]
    [InlineData(-50, -10, 40)]
    [InlineData(1e9f, 1.00000006e9f, 1)]
    public void A_counter_arrives(float from, float to, int frames)
    {
        var counter = SceneObject.Create("Counter").Add<NumberCounter>();
        counter.SetNumber(from, _ => { });
        World.Run(30);
        var seen = new List<float>();
        counter.SetNumber(to, seen.Add);
        World.Run(2);
        Assert.Equal(to, seen[^1]);
        Assert.Equal(frames, seen.Count);
    }

    [Theory]
    [InlineData("useFormatString: true", 12345, "12,345")]
    [InlineData("useFormatString: true, useBigNumber: true", 12345, "12.3K")]
    [InlineData("useTimeFormatString: true, useSeconds: true, useMinutes: true", 75, "01:15")]
    [InlineData("useNumberCounter: false", 0.5f, "0.5")]
    public void Numbers_are_written_as_told(string settings, float value, string text)
    {
        var part = Open($"/Text: {{ SimpleTextHandler: {{localizationText: LocalizationText, {settings}}}, LocalizationText: {{text: \"{{0}}\"}}, Label: }}").Find("Text")!;
        part.Get<SimpleTextHandler>()!.SetText(value);
        Assert.Equal(text, part.Get<Label>()!.Text);
    }

    [Fact]
    public void A_default_text_gives_way_to_what_a_window_opens_with()
    {
        var part = Open("/Text: {active: false, SimpleTextHandler: {localizationText: LocalizationText, setDefaultText: true, defaultText: Nobody}, LocalizationText: {text: \"{0}\"}, Label: }").Find("Text")!;
        part.SetActive(true);
        part.Get<SimpleTextHandler>()!.SetText("Ida");
        World.Run(0.05f);
        Assert.Equal("Ida", part.Get<Label>()!.Text);
    }

    [Fact]
    public void A_pressed_tab_opens_after_all_others_have_closed()
    {
        var screen = Open(
            """
            /Tabs:
              Tabs: {tabList: /Tabs/Map}
              /Map: {Button: , Tab: {isDefaultActive: true, tabPanel: /MapPage}}
              /Log: {Button: , Tab: {tabPanel: /LogPage}}
            /MapPage: {TabPanel: }
            /LogPage: {TabPanel: }
            """);
        var told = "";
        foreach (var tab in screen.GetAllBelow<Tab>())
        {
            tab.OnActivateEvent.Raised += () => told += $"+{tab.Object.Name} ";
            tab.OnDeactivateEvent.Raised += () => told += $"-{tab.Object.Name} ";
        }
        screen.Find("Tabs/Map")!.Get<Button>()!.Click();
        screen.Find("Tabs/Log")!.Get<Button>()!.Click();
        Assert.Equal("-Map -Log +Map -Map -Log +Log ", told);
        Assert.Equal((false, true), (screen.Find("MapPage")!.IsActive, screen.Find("LogPage")!.IsActive));
    }

    [Fact]
    public void What_is_dragged_snaps_onto_a_target_that_takes_it_and_is_delivered_once()
    {
        var screen = Open(
            """
            /Thing: {at: -200 0, size: 60 60, Image: {panel: FLAT}, DragUIHandler: }
            /Slot: {at: 200 0, size: 60 60, Image: {panel: FLAT}, DropUIHandler: }
            """);
        var (thing, slot) = (screen.Find("Thing")!, screen.Find("Slot")!);
        var (drag, drop) = (thing.Get<DragUIHandler>()!, slot.Get<DropUIHandler>()!);
        var (takes, told, data) = (true, "", new Structure());
        drop.OnCanDropEvent.Raised += (_, answer) => answer!(takes);
        drop.OnDataRecieveEvent.Raised += (given, answer) => answer!(given == data);
        drag.OnDropTrueEvent.Raised += () => told += "dropped ";
        drag.OnDropFalseEvent.Raised += () => told += "back ";
        drag.OnDragBeginFalseEvent.Raised += () => told += "stuck ";

        Drag();
        drag.Init(data, isTaken => told += isTaken + " ", true);
        Drag();
        takes = false;
        Drag();
        Assert.Equal("stuck back True dropped back ", told);
        Assert.Equal(2, screen.Children.Count);

        void Drag()
        {
            PointAt(thing);
            Input.Press(PointerButton.LEFT);
            World.Step();
            PointAt(slot);
            Input.MovePointer(Canvas.ScreenPointOf(slot) + new Vector2(5, 5));
            World.Run(0.05f);
            if (screen.Children.Count > 2)
                Assert.Equal(takes ? 0 : 5, Canvas.ScreenPointOf(screen.Children[2]).X - Canvas.ScreenPointOf(slot).X, 0.1f);
            Input.Release(PointerButton.LEFT);
            World.Run(0.25f);
        }
    }

    /// <summary>A thing with a name, a slot for it, and a window with nothing but its surface over that slot.</summary>
    static (SceneObject Thing, DropUIHandler Slot, SceneObject Window) OpenShelf()
    {
        var screen = Open(
            """
            /Thing: {at: -200 0, size: 60 60, Image: {panel: FLAT}, Button: , DragUIHandler: , /Name: {LocalizationText: {text: "{0}"}, Label: }}
            /Slot: {at: 200 0, size: 60 60, Image: {panel: FLAT}, Button: , DropUIHandler: }
            /Window: {active: false, size: 900 900, Canvas: {sortingOrder: 5}, Image: {panel: FLAT}}
            """);
        var (thing, slot) = (screen.Find("Thing")!, screen.Find("Slot")!.Get<DropUIHandler>()!);
        thing.Find("Name")!.Get<LocalizationText>()!.Set(0, "Bread", false);
        slot.OnCanDropEvent.Raised += (_, answer) => answer!(true);
        return (thing, slot, screen.Find("Window")!);
    }

    [Fact]
    public void What_is_dragged_stays_what_it_was_when_it_was_taken()
    {
        var (thing, slot, _) = OpenShelf();
        var (bread, apple, given) = (new Structure(), new Structure(), new List<Structure?>());
        slot.OnDataRecieveEvent.Raised += (data, _) => given.Add(data);
        thing.Get<DragUIHandler>()!.Init(bread, null, true);
        PointAt(thing);
        Input.Press(PointerButton.LEFT);
        World.Step();
        PointAt(slot.Object);
        thing.Get<DragUIHandler>()!.Init(apple, null, false);
        thing.Find("Name")!.Get<LocalizationText>()!.Set(0, "Apple", false);
        World.Step();
        Assert.Equal("Bread", Scenes.Find<Likeness>()!.Object.Find("Name")!.Get<Label>()!.Text);
        Input.Release(PointerButton.LEFT);
        World.Step();
        Assert.Same(bread, Assert.Single(given));
    }

    [Fact]
    public void Nothing_is_dropped_through_a_window_and_escape_takes_it_back()
    {
        var (thing, slot, window) = OpenShelf();
        var told = "";
        slot.OnDataRecieveEvent.Raised += (_, _) => told += "given ";
        thing.Get<DragUIHandler>()!.OnDropFalseEvent.Raised += () => told += "back ";
        thing.Get<DragUIHandler>()!.Init(new Structure(), null, true);
        foreach (var isCancelled in new[] { false, true })
        {
            window.SetActive(false);
            World.Step();
            PointAt(thing);
            Input.Press(PointerButton.LEFT);
            World.Step();
            window.SetActive(!isCancelled);
            PointAt(slot.Object);
            if (isCancelled)
                Input.Tap(Key.ESCAPE);
            World.Run(0.05f);
            Input.Release(PointerButton.LEFT);
            World.Run(0.05f);
        }
        Assert.Equal("back back ", told);
    }

    [Fact]
    public void A_list_scrolls_for_what_is_held_at_its_edge_and_tells_nothing_of_what_lies_there()
    {
        var screen = Open(
            """
            /List:
              size: 300 400
              ScrollArea: {content: /Rows}
              /Rows: {anchor: top, Stack: , /Row: {at: [0, 1, 2, 3, 4, 5, 6, 7, 8, 9], size: 0 100, Image: {panel: FLAT}, DragUIHandler: , UIPointerEvents: {useEnterEvent: true}}}
            """);
        var (list, rows) = (screen.Find("List")!, screen.Find("List/Rows")!.Children);
        var entered = 0;
        foreach (var row in rows)
            row.Get<UIPointerEvents>()!.OnPointerEnterEvent.Raised += _ => entered++;
        rows[0].Get<DragUIHandler>()!.Init(null, null, true);
        PointAt(rows[0]);
        Input.Press(PointerButton.LEFT);
        World.Step();
        Input.MovePointer(Canvas.ScreenPointOf(list) - new Vector2(0, 128));
        World.Run(3);
        Assert.Equal((1, 1), (MathF.Round(list.Get<ScrollArea>()!.Value.Y, 3), entered));
    }

    [Fact]
    public void Keys_carry_a_thing_to_its_slot()
    {
        var (thing, slot, _) = OpenShelf();
        var data = new Structure();
        Structure? given = null;
        slot.OnDataRecieveEvent.Raised += (it, _) => given = it;
        thing.Get<DragUIHandler>()!.Init(data, null, true);
        foreach (var key in new[] { Key.TAB, Key.SPACE, Key.RIGHT })
        {
            Input.Tap(key);
            World.Run(0.05f);
        }
        Assert.Equal(Canvas.ScreenPointOf(slot.Object), Canvas.ScreenPointOf(Scenes.Find<Likeness>()!.Object));
        Input.Tap(Key.SPACE);
        World.Run(0.05f);
        Assert.Same(data, given);
    }

    [Theory]
    [InlineData("LongTap: ", 0.3f, 0)]
    [InlineData("LongTap: ", 1, 1)]
    [InlineData("LongTap: {holdTap: true}", 1, 30)]
    public void A_long_tap_is_told_after_its_time(string tap, float held, int least)
    {
        var part = Open($"/Part: {{size: 60 60, Image: {{panel: FLAT}}, {tap}}}").Find("Part")!;
        var taps = 0;
        part.Get<LongTap>()!.OnLongTap.Raised += () => taps++;
        PointAt(part);
        Input.Press(PointerButton.LEFT);
        World.Run(held);
        Assert.InRange(taps, least, least + 1);
        part.SetActive(false);
        part.SetActive(true);
        taps = 0;
        World.Run(1);
        Assert.Equal(0, taps);
    }

    [Fact]
    public void A_pointer_that_stays_is_told_once_and_a_click_ends_the_wait()
    {
        var part = Open("/Part: {size: 60 60, Image: {panel: FLAT}, UIPointerEvents: {useStayEvent: true, useClickEvent: true, useExitEvent: true}}").Find("Part")!;
        var events = part.Get<UIPointerEvents>()!;
        var told = "";
        foreach (var told1 in new[] { events.OnPointerEnterEvent, events.OnPointerExitEvent, events.OnPointerClickEvent, events.OnPointerStayEvent })
            told1.Raised += type => told += type + " ";
        PointAt(part);
        World.Run(2);
        Input.MovePointer(Vector2.Zero);
        World.Run(0.1f);
        PointAt(part);
        Input.Click(Canvas.ScreenPointOf(part));
        World.Run(2);
        Assert.Equal("ON_STAY ON_EXIT ON_CLICK ", told);
    }

    [Fact]
    public void A_drop_down_speaks_in_IDs()
    {
        var part = Open("/Choice: {DropDown: , DropDownView: {options: {N: North, S: South}}}").Find("Choice")!;
        var (view, control) = (part.Get<DropDownView>()!, part.Get<DropDown>()!);
        var picked = "";
        view.OnValueSelectedEvent.Raised += ID => picked += ID;
        Assert.Null(view.Selected);
        view.SetSelectedValue("S");
        view.SetSelectedValue("W");
        Assert.Equal(("S", 1), (view.Selected!.ID, control.Value));
        control.OnValueChangedEvent.Invoke(0);
        Assert.Equal("N", picked);
    }

    [Fact]
    public void A_volume_is_shown_as_it_was_set()
    {
        PlayerData.Settings.musicVolume = -33;
        var part = Open("/Music: {UI_PANEL_GameMusicSettings: {OnInitValueEvent: Slider.SetWithoutEvent}, Slider: {min: -60, max: 0, OnValueChangedEvent: UI_PANEL_GameMusicSettings.SetVolume}}").Find("Music")!;
        var slider = part.Get<Slider>()!;
        Assert.Equal(-33, slider.Value);
        slider.Value = -12;
        Assert.Equal(-12, PlayerData.Settings.musicVolume);
    }
}
