/*
 * Drives the developer panel as a user would, clicking labels by their text and dropdowns by the
 * name of their parent, and then reads the game's own state to see what the clicks did. The first
 * test walks there from the title screen; the other two open ADMIN_PAGE directly and let the world
 * run for a second before they click. Wanderer and Choose serve the tests that need the player's
 * unit or a list.
 */
using ENGINE;
using ENGINE.CANVAS;
using ENGINE.CONTENT;
using ENGINE.INPUT;
using ENGINE.INSPECTOR;
using GAME.CORE.SAVES;
using GAME.ITEMS.MODEL;
using GAME.META.UI.ADMIN_PANEL_WINDOW;
using GAME.RPG.PARAMETERS;
using GAME.RPG.PROGRESSION;
using GAME.RPG.QUEST;
using GAME.RPG.UNIT;

namespace TESTS.JOURNEYS;

/// <summary>What developers reach by many quick clicks and a password.</summary>
public class WorkshopTests : Journey
{
    /// <summary>
    /// Looked up at each use; there must be a current unit, or the first member access fails.
    /// </summary>
    static Unit Wanderer => Units.Instance.CurrentUnit!;

    /// <summary>
    /// Steps through the values from 0 until the shown text is the option itself or holds it
    /// between tags, as in "&lt;color=green&gt;FORT_WON&lt;/color&gt;". The check in the body runs
    /// before each increment, so a missing option fails at the last entry instead of running past
    /// it.
    /// </summary>
    static void Choose(string list, string option)
    {
        var dropdown = Scenes.FindAll<DropDown>().First(found => found.Object.Parent!.Name == list);
        for (dropdown.Value = 0; dropdown.Text != option && !dropdown.Text.Contains($">{option}<"); dropdown.Value++)
            Assert.True(dropdown.Value < dropdown.Count - 1, $"{list} has no {option}");
    }

    [Fact]
    public void Fifty_clicks_and_the_password_open_it_from_the_title()
    {
        OpenTitle();
        Click("Settings");
        Click("About");
        Assert.DoesNotContain(Scenes.FindAll<Label>(), static label => label.Text == "Workshop");
        for (var i = 0; i < 50; i++)
            Click("Version of the game");
        Input.Type("480957");
        Tap(Key.ENTER);
        Assert.True(PlayerData.Settings.debugMode);
        Click("Workshop");
        Click("Where to");
        Click("The quarry");
        WaitFor("the quarry", static () => Scenes.CurrentName == "QUARRY" && Units.Instance.CurrentUnit?.WorldUnit is not null);
    }

    [Fact]
    public void The_player_gets_whatever_has_to_be_tried_out()
    {
        Open("ADMIN_PAGE");
        World.Run(1);
        var (coins, level) = (Coins, Wanderer.Stats!.GetBaseValue(BaseParameterType.LEVEL));
        Click("A million coins");
        Click("A million coins");
        Assert.Equal(coins + 2e6f, Coins);

        Choose("Items", "BREAD");
        Click("One");
        Click("A stack");
        var bread = Content.Get<ItemSO>("BREAD")!;
        // One loaf from "One" and MaxStack from "A stack", which adds up only if the storage held
        // no bread before.
        Assert.Equal(1 + bread.MaxStack, Wanderer.Storage!.GetAmount(bread));

        Choose("KeyPoints", "FORT_WON");
        var point = Content.Get<GAME.CORE.STATE.KeyPointSO>("FORT_WON")!;
        Click("It has");
        Assert.True(point.KeyPointExist() && Scenes.FindAll<Label>().Exists(static label => label.Text == "<color=green>FORT_WON</color>"));
        Click("It hasn't");
        Assert.False(point.KeyPointExist());

        var panel = Scenes.Find<META_UI_PANEL_PlayerAdminPanel>()!;
        panel.AddLevel();
        Assert.Equal(level + 1, Wanderer.Stats.GetBaseValue(BaseParameterType.LEVEL));
        Choose("Callings", "FIGHTER");
        var fighter = Wanderer.Specializations!.Get(Content.Get<SpecializationSO>("FIGHTER"))!;
        panel.AddSpecializationLevel();
        Assert.Equal(1, fighter.Level);
        // Gives one parameter a level, so that the zeroes after "Forget all" come from a reset and
        // not from an untouched start.
        fighter.Items[0].Stats.Base.Items[0].Level = 3;
        Click("Forget all");
        Assert.All(fighter.Items.SelectMany(static data => data.Stats.Base.Items), static parameter => Assert.Equal((0, 0f), (parameter.Level, parameter.Value)));

        var road = Content.Get<QuestsSO>("ROAD")!;
        Assert.Single(Quests.Get(road).QuestList);
        Click("Remove");
        Assert.Empty(Quests.Get(road).QuestList);
    }

    [Fact]
    public void A_kept_game_comes_back_and_an_empty_slot_changes_nothing()
    {
        Open("ADMIN_PAGE");
        World.Run(1);
        Click("Saved games");
        Assert.Equal(10, Scenes.FindAll<META_UI_NODE_SaveDataAdminNode>().Count);
        // Key point 7 is in the running game just while slot 3 is written. Finding it there at the
        // end shows that the slot kept its own state, and its absence after the click on slot 2
        // shows that nothing brought it back.
        PlayerData.KeyPoints.Add(7);
        Click("Keep this game in slot 3");
        PlayerData.KeyPoints.Remove(7);
        Click("Play the game in slot 2");
        Assert.False(PlayerData.KeyPoints.Has(7));
        Click("Look inside (F1)");
        Assert.True(Inspector.IsOpen);
        Inspector.Close();
        Assert.True(SaveSlots.Load(3)!.KeyPoints.Has(7));
    }
}
