using System.Text.RegularExpressions;
using ENGINE;
using ENGINE.CANVAS;
using ENGINE.CONTENT;
using ENGINE.INPUT;
using GAME.CORE.LOCALIZATION;
using GAME.CORE.SCENES;
using GAME.CORE.STATE;
using GAME.ITEMS.MODEL;
using GAME.META.UI.FRIEND_WINDOW;
using GAME.PRESENTATION.UI;
using GAME.RPG.UNIT;
using GAME.WINDOWS;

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
        Assert.Equal((45, 5, 5, 1), (Coins, Of("WOOD"), Count("LOGS"), Count("FIRST_LOG")));
        Assert.True(IsShown("You are too tired."));
        _now = _now.AddSeconds(61);
        World.Run(0.1f);
        Chop();
        Assert.Equal(46, Coins);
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
    public void Each_day_has_its_ration_and_the_box_takes_the_coins_first()
    {
        Walk(4.2f, -0.2f);
        Tap(Key.E);
        Take(1);
        WaitFor("the bread", () => Of("BREAD") == 3);
        Take(1);
        Take(2);
        Assert.Equal((3, 0), (Of("BREAD"), Crystals));
        _now = _now.AddHours(7);
        World.Run(0.1f);
        Take(2);
        Assert.Equal(1, Crystals);

        Click("Swap");
        Click("Swap");
        Assert.Equal((80, 0), (Coins, Crystals));
        Assert.False(IsShown("Eat"));
        Content.Get<TimedValueSO>("ENERGY")!.TimedValue.Value -= 2;
        World.Run(0.1f);
        Click("Eat");
        Assert.Equal((72, 8), (Coins, Content.Get<TimedValueSO>("ENERGY")!.TimedValue.Value));

        Assert.Empty(Errors);

        static void Take(int day)
        {
            Input.Click(Canvas.ScreenPointOf(Scenes.FindAll<CalendarDayNode>()[day - 1].Object));
            World.Run(0.3f);
        }
    }

    [Fact]
    public void A_traveller_by_the_cart_gives_something_once_and_goes_on()
    {
        Walk(3.4f, -1);
        Walk(7, 1.2f);
        Walk(7.7f, 0.9f);
        Assert.True(IsShown("A traveller"));
        Tap(Key.E);
        World.Run(2);
        var before = Gifts;
        Click("Listen");
        World.Run(9);
        Click("Take the gift");
        Assert.Equal(before + 1, Gifts);
        Tap(Key.ESCAPE);
        World.Run(120);
        Assert.False(IsShown("A traveller"));
        Assert.Empty(Errors);
    }

    /// <summary>What a traveller may give: 15 coins, a crystal or a potion.</summary>
    static float Gifts => Coins / 15 + Crystals + Of("HEALING_POTION");
    static float Crystals => Content.Get<SavedValueSO>("CRYSTALS")!.Value;
    static float Of(string ID) => Units.Instance.CurrentUnit!.Storage.GetAmount(Content.Get<ItemSO>(ID)!);

    [Fact]
    public void Between_two_things_the_key_means_the_one_that_is_named()
    {
        Walk(3.6f, 6.6f);
        Assert.True(IsShown("Look at the map"));
        Walk(3.4f, 8.2f);
        Assert.Equal((true, false), (IsShown("Read"), IsShown("Look at the map")));
        Tap(Key.E);
        Assert.Equal((true, false), (IsShown("Notice board"), IsShown("Map")));
        Tap(Key.ESCAPE);
        Walk(2.8f, 7);
        Walk(3.4f, 7);
        Assert.Equal((false, true), (IsShown("Read"), IsShown("Look at the map")));
    }

    [Theory]
    [InlineData("Bag", "Filter")]
    [InlineData("Quests", "Somebody in the camp wants something.")]
    [InlineData("Character", "Fighting")]
    [InlineData("Map", "The quarry")]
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
        Assert.Contains(">Suppe</color>", words.Text);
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
            // What somebody has just said isn't said again, and no letter is written anew.
            var left = Scenes.FindAll<Label>().Where(static label => label.Object.GetAbove<PopupUI>()?.Object.Name != "SHOUT" && label.Object.GetAbove<META_UI_NODE_MailNode>() is null).Select(label => Regex.Replace(label.Text, "<[^>]*>", "")).Where(text => german.TryGetValue(text, out var translated) && translated != text);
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
