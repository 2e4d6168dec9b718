/*
 * Plays the small quests that come with the fillings of the quarry and the fort. Most tests begin
 * with Enter, which loads a scene, triggers its filling and makes the player strong; GoTo then
 * moves the player about, and Visit is asked for the quest's text until it is gone. A finished
 * quest leaves its list, so a null Visit means the end. The bell test sets up its own start, and
 * the dog test follows a quest from another list.
 */
using ENGINE;
using ENGINE.CANVAS;
using ENGINE.INPUT;
using ENGINE.PHYSICS;
using GAME.CORE.EVENTS;
using GAME.CORE.STATE;
using GAME.LEVELS;
using GAME.PRESENTATION.UI;
using GAME.RPG.PARAMETERS;
using GAME.RPG.QUEST;
using GAME.RPG.UNIT;
using GAME.RPG.WORLD;

namespace TESTS.JOURNEYS;

/// <summary>Each filling of a level has a small quest of its own, which ends with the visit.</summary>
public class VisitTests : Journey
{
    /// <summary>
    /// Looked up anew at each use. It is null when no quest is running, and it throws if there are
    /// two, so a filling that gives its quest twice fails here.
    /// </summary>
    static Quest? Visit => Quests.Get(Asset<QuestsSO>("VISIT")).QuestList.SingleOrDefault();

    static void Enter(string scene, string filling)
    {
        Open("CAMP");
        Asset<KeyPointSO>("QUARRY_WAY_BACK").SaveKeyPoint();
        Restart(scene);
        GameEventsSystem.Trigger(new EVENT_LoadLevelObject(null, Asset<LevelObjectSO>(filling)));
        World.Run(0.5f);
        // Base and current value are both raised, so that neither a wolf nor a weak blow decides
        // the outcome of a test about quests.
        foreach (var type in new[] { BaseParameterType.HEALTH, BaseParameterType.PHYSIC_DAMAGE })
        {
            Units.Instance.CurrentUnit!.Stats.SetBase(type, 5000);
            Units.Instance.CurrentUnit!.Stats.SetCurrent(type, 5000);
        }
    }

    static void GoTo(Vector3 place)
    {
        Player.Get<RigidBody>()!.Teleport(place);
        // The time after the jump lets the game notice where the player stands; without it the
        // next check would see the old state.
        World.Run(0.8f);
    }

    [Fact]
    public void He_has_lost_seven_screws_and_there_are_eight()
    {
        Enter("QUARRY", "QUIET");
        // The places are copied into a list before the first screw is fetched, because the search
        // would find fewer once some are taken.
        var screws = Scenes.FindAll<WorldBonus>().Where(bonus => bonus.WorldBonusSO!.ID == "SCREW").Select(bonus => bonus.Object.Position).ToList();
        Assert.Equal(8, screws.Count);
        foreach (var screw in screws[..7])
            GoTo(screw);
        WaitFor("a question", () => Visit!.RuntimeDescription.StartsWith("That was all seven"));
        var coins = Coins;
        GoTo(screws[7]);
        WaitFor("thanks", () => Visit is null);
        // At least 11 coins, not exactly 11, so other finds on the way do no harm.
        Assert.True(Coins >= coins + 11);

        // He has learned from it, and nobody speaks of screws on the next quiet day.
        Restart("QUARRY");
        GameEventsSystem.Trigger(new EVENT_LoadLevelObject(null, Asset<LevelObjectSO>("QUIET")));
        World.Run(0.5f);
        Assert.Null(Visit);
        Assert.DoesNotContain(Scenes.FindAll<Label>(), static label => label.Text.Contains("Seven screws"));
    }

    [Fact]
    public void Whoever_takes_down_the_washing_meets_its_owners()
    {
        Enter("QUARRY", "WASHING");
        Assert.Equal("Lines to take down: 0 of 3", Visit!.RuntimeDescription);
        var lines = Scenes.FindAll<WorldObject>().Where(thing => thing.WorldObjectSO!.ID == "WASHING_LINE").Select(line => line.Object.Position).ToList();
        // The blows go round the three lines: blows 0, 1 and 2 strike one each, and blow 3 is back
        // at the first. That allows ten tries per line, and the loop ends early once the quest's
        // text no longer counts lines.
        for (var blow = 0; blow < 30 && Visit.RuntimeDescription.StartsWith("Lines"); blow++)
        {
            GoTo(lines[blow % 3] - new Vector3(0, 0, 1));
            Tap(Key.F);
            World.Run(0.6f);
        }
        WaitFor("them", () => Visit!.RuntimeDescription.StartsWith("They take it personally"));
        Fight("the last word", () => Visit is null, 60);
    }

    [Fact]
    public void The_mason_signed_three_times()
    {
        Enter("FORT", "PILLARS");
        foreach (var mark in Scenes.Roots.SelectMany(root => root.GetAllBelow<PopupUIHandler>()).Where(said => said.Object.Name == "Said").Select(said => said.Object.Parent!).ToList())
        {
            // Stands 1.2 behind the mark, as seen along its forward direction, and on the ground.
            // A mark at (5, 2, 10) facing (0, 0, 1) puts the player at (5, 0, 8.8).
            GoTo((mark.Position - mark.Forward * 1.2f) with { Y = 0 });
            Tap(Key.E);
        }
        WaitFor("thanks", () => Visit is null);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_answers_the_horn_in_time_is_paid(bool isInTime)
    {
        Enter("FORT", "MIST");
        GoTo(new(0, 0, 11));
        WaitFor("the horn", () => Visit!.RuntimeDescription.StartsWith("The horn!"));
        var coins = Coins;
        if (isInTime)
            GoTo(new(-10, 0, 27.4f));
        else
            WaitFor("a word about it", static () => Scenes.FindAll<Label>().Any(static label => label.Text.StartsWith("The minute is over")), 62);
        // Either way the quest has to be over. Only the 15 coins tell the two cases apart.
        Assert.Equal((null, isInTime), (Visit, Coins >= coins + 15));
    }

    /// <summary>Somebody waits on the tower, so nobody comes who could blow a horn.</summary>
    [Fact]
    public void The_bell_rings_without_a_horn_when_nobody_is_at_home()
    {
        Open("CAMP");
        // The key point has to be saved before the restart, so that the fort is loaded with it
        // already known.
        Asset<KeyPointSO>("TOLD_THE_MASTER").SaveKeyPoint();
        Restart("FORT");
        GameEventsSystem.Trigger(new EVENT_LoadLevelObject(null, Asset<LevelObjectSO>("MIST")));
        World.Run(0.5f);
        Assert.StartsWith("Nobody blows a horn", Visit!.RuntimeDescription);
        GoTo(new(-10, 0, 27.4f));
        Assert.Null(Visit);
    }

    /// <summary>It runs after the player, gets up again when it was bitten, and stays with whoever brings it out.</summary>
    [Fact]
    public void Nobodys_dog_is_brought_past_the_wolves()
    {
        Enter("QUARRY", "QUIET");
        var fire = Quests.Get(Asset<QuestsSO>("FIRE")).QuestList;
        GoTo(new(-6.8f, 0, 8.8f));
        Tap(Key.E);
        WaitFor("company", () => Pup is not null);
        // The first body is kept, so that Assert.Same can tell it from a second pup that took its
        // place.
        var pup = Pup;
        pup!.Unit!.Stats.SetCurrent(BaseParameterType.HEALTH, 5000);    // a wolf comes down meanwhile
        World.Run(9);
        Assert.Same(pup, Pup);                              // one pup, however long one dawdles
        Assert.Single(Scenes.FindAll<WorldUnit>(), body => body.Unit == pup.Unit);
        Pup!.Unit!.Stats.SetCurrent(BaseParameterType.HEALTH, 0);
        WaitFor("its fall", () => Pup is null);
        // Pup reads the unit's present body, so it turns null at the fall and is set again when
        // the pup is back.
        WaitFor("the pup again", () => Pup is not null, 10);
        Walk(0, 6);
        Walk(0, 1);
        WaitFor("thanks", () => fire.Count == 0);
        Assert.Equal(1, Units.Instance.CurrentUnit!.Storage.GetAmount(Asset<GAME.ITEMS.MODEL.ItemSO>("HORN")));
        Restart("QUARRY");
        Assert.False(Part("Stray").IsActive);
    }

    /// <summary>
    /// Null if there is no such unit yet, and also if the unit is there without a body in the
    /// world.
    /// </summary>
    static WorldUnit? Pup => Unit.Get("STRAY")?.WorldUnit;
}
