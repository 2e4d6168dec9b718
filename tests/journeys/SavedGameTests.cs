/*
 * Follows a game across leaving and starting again, mostly by way of the title screen. Leave gives
 * the notice of quitting and resets the world, Begin opens the title, and Enter then lets the play
 * go on. Between Begin and that Enter the saved game is loaded already but stands still, which
 * several tests measure with durations, a production line and the time played. What a test changes
 * reaches the next start through the save in App.DataFolder.
 */
using ENGINE;
using ENGINE.CANVAS;
using ENGINE.CONTENT;
using ENGINE.INPUT;
using GAME.CORE.SAVES;
using GAME.CORE.STATE;
using GAME.ITEMS.CRAFTING;
using GAME.ITEMS.MODEL;
using GAME.LEVELS;
using GAME.RPG.COMBAT;
using GAME.RPG.PARAMETERS;
using GAME.RPG.UNIT;

namespace TESTS.JOURNEYS;

public class SavedGameTests : Journey
{
    [Fact]
    public void Coins_are_there_again_after_a_start_at_which_the_save_was_locked()
    {
        Begin();
        Content.Get<SavedValueSO>("COINS")!.SavedValue.Value = 777;
        Leave();
        // FileShare.None keeps every other handle off the save as long as the block lasts. Within
        // it the game starts, runs for 70 seconds and quits, and none of that may cost the coins
        // saved before.
        using (new FileStream(Path.Combine(App.DataFolder, "saves", "mainSaveData.save"), FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            Begin();
            Assert.True(Says("can't be opened"));
            World.Run(70);
            Leave();
        }
        Begin();
        // The 777 must be back and the warning gone, now that the file can be opened.
        Assert.Equal((777, false), (Coins, Says("can't be opened")));
    }

    [Fact]
    public void Whoever_quit_on_the_way_begins_in_the_camp_and_it_is_the_camp()
    {
        Open("CAMP");
        Part("Road").Get<LoadLevelHandler>()!.Invoke();
        // Long enough for the journey to have begun, so that quitting falls in the middle of it.
        World.Run(0.1f);
        Leave();
        Open("CAMP");
        Assert.Equal("CAMP", Levels.Instance.Current!.ID);
    }

    [Fact]
    public void What_goes_on_about_the_player_waits_behind_the_title()
    {
        Open("CAMP");
        var player = Units.Instance.CurrentUnit!;
        // With 1 health left, the burning would kill at its first bite if it ran behind the title.
        player.Stats.SetCurrent(Asset<BaseParameterSO>("HEALTH"), 1);
        player.BuffsDebuffs.Add(Asset<BuffDebuffSO>("BURNING"));
        Leave();
        Begin();
        World.Run(5);
        var burning = Units.Instance.CurrentUnit!.BuffsDebuffs.Items.Single();
        // After five seconds the full 3.5 are still left, and he hasn't fallen.
        Assert.Equal((3.5f, false), (burning.CurrentDuration, Says("You have fallen")));
        Tap(Key.ENTER);
        // A little has gone since Enter, between 0.01 and 0.2 seconds, so the burning runs from
        // here on and soon ends him.
        Assert.InRange(burning.CurrentDuration, 3.3f, 3.49f);
        WaitFor("the end", () => Says("You have fallen"));
    }

    [Fact]
    public void What_was_brewed_meanwhile_is_handed_over_once_the_title_has_gone()
    {
        var now = DateTimeOffset.Now;
        Time.DeviceClock = () => now;
        Open("CAMP");
        Units.Instance.CurrentUnit!.Storage.Add(Asset<ItemSO>("HERB"), 10);
        var line = Craft.Get("CAULDRON")!.ProductionLines.Add();
        line.CraftScheme = new CraftScheme(Asset<CraftSchemeSO>("HEALING_POTION"));
        line.ProductionAmount = 1;
        line.SetTime(-1);
        line.CraftMaterials!.AddFromStorage(Units.Instance.CurrentUnit.Storage);
        Assert.True(line.Start());
        Leave();
        // Ten minutes pass on the device's clock alone, while no game is running. The lambda reads
        // the variable at each call, so the clock shows the new time.
        now += TimeSpan.FromMinutes(10);
        Time.DeviceClock = () => now;
        Begin();
        World.Run(5);
        // The brewing time is over by the clock, yet behind the title the line stays as it was.
        // The potion is handed over after Enter.
        Assert.Equal(ProductionLineState.WORKING, Craft.Get("CAULDRON")!.MainLine!.State);
        Tap(Key.ENTER);
        WaitFor("the potion", static () => Says("Healing potion: It is in your bag."));
    }

    [Fact]
    public void Time_is_played_from_when_the_title_has_gone()
    {
        Begin();
        World.Run(10);
        App.NoticeFocus(false);
        // No entry counts as 0. The ten seconds behind the title must not be in it, and after
        // Enter just the five that follow.
        Assert.Equal(0, Statistics.Get(Asset<StatisticsSO>("TIME_PLAYED"))?.Value ?? 0);
        Tap(Key.ENTER);
        World.Run(5);
        App.NoticeFocus(false);
        Assert.Equal(5, Statistics.Get(Asset<StatisticsSO>("TIME_PLAYED"))!.Value, 0.5f);
    }

    [Fact]
    public void After_an_update_the_save_is_kept_as_it_was_and_brought_up_to_date()
    {
        Open("CAMP");
        // An older version in the save makes the next start treat it as one from before an update.
        PlayerData.Data.GameVersion = "0.0.9";
        Leave();
        Begin();
        Tap(Key.ENTER);
        Walk(0, -4);
        Assert.Equal(App.Version, PlayerData.Data.GameVersion);
        // The copy carries the old version in its name and still has it inside, while the running
        // game has the new one.
        Assert.Equal("0.0.9", SaveDataBase.LoadData<SaveData>("mainSaveData-0.0.9", "save")!.GameVersion);
    }

    [Fact]
    public void What_happens_on_a_windows_page_costs_nobody_anything()
    {
        Open("CAMP");
        Asset<SavedValueSO>("COINS").SavedValue.Value = 70;
        Open("TRADER_PAGE");
        Asset<SavedValueSO>("COINS").SavedValue.Value = 0;
        World.Run(6);
        Open("CAMP");
        World.Run(6);
        // The 0 lasts through both scenes, so nothing has set the coins back in the running game.
        // Only the restart brings the 70, which shows that the 0 was never written.
        Assert.Equal(0, Coins);
        Restart("CAMP");
        Assert.Equal(70, Coins);
    }

    static void Begin() => OpenTitle();

    static void Leave()
    {
        App.NoticeQuit();
        World.Reset();
    }

    /// <summary>
    /// Labels that aren't active are left out, so a text waiting in a hidden window doesn't count
    /// as said. A part of the text is enough.
    /// </summary>
    static bool Says(string text) => Scenes.FindAll<Label>().Any(label => label.Object.IsActive && label.Text.Contains(text));
}
