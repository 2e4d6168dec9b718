using System.Text.RegularExpressions;
using ENGINE;
using ENGINE.CANVAS;
using ENGINE.CONTENT;
using ENGINE.INPUT;
using GAME.CORE.LOCALIZATION;
using GAME.CORE.SCENES;
using GAME.CORE.STATE;
using GAME.ITEMS.MODEL;
using GAME.PRESENTATION.UI;
using GAME.RPG.UNIT;

namespace TESTS.JOURNEYS;

public class CampWorkTests : Journey
{
    DateTimeOffset _now = new(2030, 5, 1, 18, 0, 0, TimeSpan.Zero);

    public CampWorkTests()
    {
        Time.DeviceClock = () => _now;
        Open("CAMP");
    }

    static bool IsShown(string text) => Scenes.FindAll<Label>().Any(label => label.Text.Contains(text));
    static float Count(string statistic) => Content.Get<StatisticsSO>(statistic)!.Get()?.Value ?? 0;

    [Fact]
    public void Chopping_wood_pays_until_one_is_tired()
    {
        Walk(-6.9f, 1.4f);
        for (var blow = 0; blow < 6; blow++)
            Chop();
        Assert.Equal((115, 5, 1), (Coins, Count("LOGS"), Count("FIRST_LOG")));
        Assert.True(IsShown("You are too tired."));
        _now = _now.AddSeconds(61);
        World.Run(0.1f);
        Chop();
        Assert.Equal(118, Coins);
        Assert.Empty(Errors);

        static void Chop()
        {
            Tap(Key.F);
            World.Run(0.9f);
        }
    }

    [Fact]
    public void A_bowl_of_soup_gives_strength_and_the_next_takes_a_while()
    {
        var energy = Content.Get<TimedValueSO>("ENERGY")!.TimedValue;
        energy.Value = 1;
        Walk(1.6f, -2.9f);
        Tap(Key.E);
        Assert.Equal(3, energy.Value);
        Tap(Key.E);
        Assert.True(IsShown("The pot is empty"));
        Assert.Equal(3, energy.Value);
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_quartermaster_takes_the_coins_first_and_a_traveller_pays_once()
    {
        Walk(3.2f, 2.2f);
        Tap(Key.E);
        Click("Take");
        Click("Take");
        Click("For 40 coins");
        Click("For 40 coins");
        Assert.Equal(140, Coins);
        Click("15 coins");
        Assert.Equal(140, Coins);
        Content.Get<TimedValueSO>("ENERGY")!.TimedValue.Value -= 2;
        Click("15 coins");
        Assert.Equal((125, 5), (Coins, Content.Get<TimedValueSO>("ENERGY")!.TimedValue.Value));
        var potions = Potions;
        Click("8 coins");
        Assert.Equal((117, potions + 1), (Coins, Potions));

        World.Run(2);
        var before = Gifts;
        Click("Listen");
        World.Run(9);
        Click("Take the gift");
        Click("Listen");
        World.Run(9);
        Assert.Equal(before + 1, Gifts);
        Assert.Empty(Errors);
    }

    /// <summary>What a traveller may give: 25 coins, a crystal or a potion.</summary>
    static float Gifts => Coins / 25 + Content.Get<SavedValueSO>("CRYSTALS")!.Value + Potions;
    static float Potions => Units.Instance.CurrentUnit!.Storage.GetAmount(Content.Get<ItemSO>("HEALING_POTION")!);

    [Fact]
    public void Between_two_things_the_key_means_the_one_that_is_named()
    {
        Walk(3.6f, 5.8f);
        Assert.True(IsShown("Open the camp book"));
        Walk(3.4f, 8.2f);
        Assert.Equal((true, false), (IsShown("Read"), IsShown("Open the camp book")));
        Tap(Key.E);
        Assert.Equal((true, false), (IsShown("Notice board"), IsShown("Camp book")));
        Tap(Key.ESCAPE);
        Walk(4.4f, 5.8f);
        Assert.Equal((false, true), (IsShown("Read"), IsShown("Open the camp book")));
    }

    [Theory]
    [InlineData("Bag", "Filter")]
    [InlineData("Quests", "A warm welcome")]
    [InlineData("Camp book", "Deeds")]
    [InlineData("Settings", "Music")]
    public void What_the_menu_opens_lies_above_it(string button, string content)
    {
        Tap(Key.ESCAPE);
        Click(button);
        Assert.True(IsShown(content));
        Tap(Key.ESCAPE);
        Assert.False(IsShown(content));
        Click("Back to the game");
        Assert.Equal(1, Time.Scale);
    }

    [Theory]
    [InlineData(Key.E)]
    [InlineData(Key.SPACE)]
    [InlineData(Key.ENTER)]
    public void Any_press_shows_all_that_is_said_and_the_next_one_gives_the_only_answer(Key key)
    {
        Walk(3, -4.6f);
        Tap(Key.E);
        var words = Scenes.FindAll<Label>().First(label => label.Text.Contains("There you are!"));
        Tap(key);
        Assert.True(words.MaxVisible > words.Text.Length);
        Tap(key);
        Assert.StartsWith("You look like half a bowl", words.Text);
        Tap(Key.ESCAPE);
        World.Run(0.2f);
        Assert.Equal((false, true), (words.Object.IsActive, IsShown("Talk")));
    }

    [Fact]
    public void Spoken_words_come_letter_by_letter_also_while_the_language_changes()
    {
        Walk(3, -4.6f);
        Tap(Key.E);
        var words = Scenes.FindAll<Label>().First(label => label.Text.Contains("There you are!"));
        Assert.InRange(words.MaxVisible, 1, 20);
        Localization.Init(LanguageCode.German);
        World.Run(0.5f);
        Assert.InRange(words.MaxVisible, 30, 60);
        Assert.StartsWith("Da bist du ja!", words.Text);
        Assert.Contains(">heiße Suppe</color>", words.Text);
        Tap(Key.E);
        Tap(Key.E);
        Assert.False(IsShown("Da bist du ja!"));
    }

    [Fact]
    public void Another_language_changes_everything_on_the_screen_at_once()
    {
        var german = LanguageSO.TextsOf(LanguageCode.German);
        Walk(3.6f, 6.2f);
        foreach (var window in Content.All<UISO>())
        {
            Localization.Init(LanguageCode.English);
            window.ShowUI();
            World.Run(0.5f);
            Localization.Init(LanguageCode.German);
            World.Run(0.1f);
            var left = Scenes.FindAll<Label>().Select(label => Regex.Replace(label.Text, "<[^>]*>", "")).Where(text => german.TryGetValue(text, out var translated) && translated != text);
            Assert.True(!left.Any(), $"{window.ID}: {string.Join(" | ", left)}");
            window.HideUI();
        }
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_menu_opened_on_the_way_out_does_not_stop_the_next_place()
    {
        SceneManager.instance!.LoadScene(Content.Get<SceneSO>("QUARRY"));
        Tap(Key.ESCAPE);
        Assert.Equal(0, Time.Scale);
        WaitFor("the quarry", static () => Scenes.CurrentName == "QUARRY");
        World.Run(1);
        Assert.Equal(1, Time.Scale);
    }
}
