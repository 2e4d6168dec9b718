/*
 * Tests small windows that receive their data in a Structure: a question with its answer, a text
 * that writes itself, lists of rewards, and a window for skipping. Each test opens a scene from
 * text, finds the components by type with The, calls Init or the component that leads to it, and
 * reads labels or the events that Hear has noted in _told. The reward tests share the scene in
 * Rewards and the content in Things, where three windows stand on one object and fill the same
 * scroll view.
 */
using ENGINE;
using ENGINE.CANVAS;
using GAME.CORE.EVENTS;
using GAME.CORE.LOCALIZATION;
using GAME.CORE.SAVES;
using GAME.CORE.STATE;
using GAME.ITEMS.ECONOMY;
using GAME.RPG.REWARDS;
using GAME.RPG.UNIT;
using GAME.UTILS;
using GAME.WINDOWS;
using TESTS.GAME.PRESENTATION;

namespace TESTS.GAME.WINDOWS;

/// <summary>The small windows that whoever asks opens.</summary>
public class DialogTests : SceneTest
{
    readonly List<string> _told = [];

    /// <summary>
    /// Windows look their data up by key, so a single entry is enough for each of them here.
    /// </summary>
    static Structure With(string key, object? value)
    {
        var data = new Structure();
        data.Set(key, value);
        return data;
    }

    /// <summary>
    /// Has to be called before the action under test, because an event raised earlier leaves no
    /// trace in _told.
    /// </summary>
    void Hear(string name, SceneEvent happens) => happens.Raised += () => _told.Add(name);

    /// <summary>
    /// Each row expects three events in order: which buttons are offered, the answer given to the
    /// asker, then the window's own ok or cancel. The asker thus hears the result before anything
    /// tied to the window's event.
    /// </summary>
    [Theory]
    [InlineData(OkCancelType.ALL, true, "both yes ok")]
    [InlineData(OkCancelType.ALL, false, "both no cancel")]
    [InlineData(OkCancelType.OK, true, "only ok yes ok")]
    [InlineData(OkCancelType.CANCEL, false, "only cancel no cancel")]
    public void A_question_shows_its_buttons_and_brings_the_answer_back(OkCancelType type, bool answer, string told)
    {
        // With three dollar signs only triple braces are filled in, so "{0}" and the closing "}}"
        // stay as they are written.
        Open($$$"""
            /Asks: {TextOKHandler: {okCancelType: {{{type}}}, headerText: Really?, desriptionText: It is far., OnShowUIEvent: /Window.META_UI_TextOKWindow.Init}}
            /Window:
              META_UI_TextOKWindow: {text_Header: /Title, text_Description: /Text}
              /Title: {Label: , LocalizationText: {text: "{0}"}}
              /Text: {Label: , LocalizationText: {text: "{0}"}}
            """);
        var (asks, window) = (The<TextOKHandler>(), The<META_UI_TextOKWindow>());
        Hear("both", window.OnOkAndCancelEvent);
        Hear("only ok", window.OnOnlyOkEvent);
        Hear("only cancel", window.OnOnlyCancelEvent);
        Hear("ok", window.OnOkEvent);
        Hear("cancel", window.OnCancelEvent);
        Hear("yes", asks.OnResultTrueEvent);
        Hear("no", asks.OnResultFalseEvent);
        // Invoke raises OnShowUIEvent, which the scene text ties to the window's Init; the test
        // never calls Init itself.
        asks.Invoke();
        Assert.Equal("Really? It is far.", string.Join(" ", Scenes.FindAll<Label>().Select(label => label.Text)));
        if (answer)
            window.OnOKButtonClick();
        else
            window.OnCancelButtonClick();
        Assert.Equal(told, string.Join(" ", _told));
    }

    [Fact]
    public void A_text_writes_itself()
    {
        Open("""/Window: {META_UI_TextInfoWindow: {text_Text: LocalizationText}, Label: , LocalizationText: {text: "{0}"}}""");
        The<META_UI_TextInfoWindow>().Init(With(StructureKey.TEXT, "Mind the step."));
        // Right after Init the text is still being written. Only after the world has run does the
        // label hold all of it.
        Assert.True(The<LocalizationText>().IsAnimationRunning);
        World.Run(1);
        Assert.Equal((false, "Mind the step."), (The<LocalizationText>().IsAnimationRunning, The<Label>().Text));
    }

    const string Rewards = """
        /Window: {META_UI_RewardShowWindow: {scrollView: ScrollView}, META_UI_RewardInfoWindow: {scrollView: ScrollView}, META_UI_RewardInfoAddedWindow: {scrollView: ScrollView}, ScrollView: {container: this, templateNode: ROW}}
        """;
    const string Things = """
        SavedValueSO COINS: {title: Coins}
        RewardSO PURSE: {rewardBonusType: SAVED_VALUE, amount: 1, savedValuesSO: COINS}
        Template ROW:
          UI_SCROLLNODE_CommonNodeUI: {OnInitEvent: META_UI_RewardInfoNode.Init, OnHideEvent: this.SetActive(false), OnShowEvent: this.SetActive(true)}
          META_UI_RewardInfoNode: {text_Name: /Name, text_Amount: /Amount}
          /Name: {Label: , LocalizationText: {text: "{0}"}}
          /Amount: {Label: , LocalizationText: {text: "{0}"}}
        Template BODY: {WorldUnit: }
        PropertySO HUMAN:
        UnitSO: {WANDERER: {propertys: HUMAN}, WOLF: }

        """;

    /// <summary>
    /// One entry for each row, with the texts of its children joined in order: name, then amount.
    /// It expects a Label on every child.
    /// </summary>
    static string Rows => string.Join(", ", Scenes.FindAll<META_UI_RewardInfoNode>().Select(static row =>
        string.Join(" ", row.Object.Children.Select(static part => part.Get<Label>()!.Text))));

    static RewardData Coins(float amount) => new(null, "Coins", "", amount, null);

    /// <summary>
    /// RewardShowWindow adds below the rows already there, so two calls give 1 to 5.
    /// RewardInfoAddedWindow starts its list over, although both use the same scroll view.
    /// </summary>
    [Fact]
    public void What_is_given_goes_below_what_is_shown_already_and_lists_begin_anew()
    {
        Open(Rewards, Things);
        The<META_UI_RewardShowWindow>().Init(With(StructureKey.REWARD_DATA, new List<RewardData> { Coins(1), Coins(2) }));
        The<META_UI_RewardShowWindow>().Init(With(StructureKey.REWARD_DATA, new List<RewardData> { Coins(3), Coins(4), Coins(5) }));
        Assert.Equal("Coins 1, Coins 2, Coins 3, Coins 4, Coins 5", Rows);
        The<META_UI_RewardInfoAddedWindow>().Init(With(StructureKey.REWARD_DATA, new List<RewardData> { Coins(1234) }));
        The<META_UI_RewardInfoAddedWindow>().UpdateInfo();
        // The world is stepped before reading wherever earlier rows had to go; a list that only
        // grew is read without it.
        World.Step();
        Assert.Equal("Coins 1,234", Rows);
    }

    [Fact]
    public void A_reward_can_be_looked_at_without_getting_it()
    {
        Open(Rewards, Things);
        PlayerData.ReinitSaveData(new());
        // Value is 0 while the range is 5 to 10, so a shown number between 5 and 10 must come from
        // the range.
        var saved = new GeneratedSerializedReward(new GeneratedReward(Asset<RewardSO>("PURSE"), 1)) { amount = RangeFloatValue.Read("5..10")!, Value = 0 };
        var window = The<META_UI_RewardInfoWindow>();
        window.Init(With(StructureKey.REWARD, saved));
        window.UpdateInfo();
        Assert.Matches("^Coins ([5-9]|10)$", Rows);
        // PURSE gives 1 coin, taken 20 times here, and the new row replaces the former one.
        window.Init(With(StructureKey.REWARD, new GeneratedReward(Asset<RewardSO>("PURSE"), 20)));
        window.UpdateInfo();
        World.Step();
        Assert.Equal("Coins 20", Rows);
        // Data that is no reward empties the list instead of failing. COINS is still 0 at the end,
        // so none of the looks has paid anything out.
        window.Init(With(StructureKey.REWARD, "a letter"));
        window.UpdateInfo();
        World.Step();
        Assert.Equal(("", 0), (Rows, Asset<SavedValueSO>("COINS").Value));
    }

    /// <summary>
    /// The window compares the unit's properties with its own propertySO: WANDERER has HUMAN and
    /// must wait, WOLF has no properties and may skip at once.
    /// </summary>
    [Theory]
    [InlineData("WANDERER", "later")]
    [InlineData("WOLF", "now")]
    public void Some_have_to_wait_before_they_can_skip(string kind, string told)
    {
        Open("""
            /Body: {WorldUnit: }
            /Window: {META_UI_SkipWindow: {propertySO: HUMAN}}
            """, Things);
        SceneObject.Create("bus").Add<GameEventsSystem>();
        PlayerData.ReinitSaveData(new());
        The<WorldUnit>().Init(Asset<UnitSO>(kind), "", false);
        // The answer is raised within Init, so both handlers are attached first.
        Hear("later", The<META_UI_SkipWindow>().OnTimeTrueEvent);
        Hear("now", The<META_UI_SkipWindow>().OnTimeFalseEvent);
        The<META_UI_SkipWindow>().Init(With(StructureKey.WORLD_UNIT, The<WorldUnit>()));
        Assert.Equal([told], _told);
    }
}
