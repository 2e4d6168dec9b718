using ENGINE;
using ENGINE.CANVAS;
using ENGINE.CONTENT;
using ENGINE.INPUT;
using ENGINE.PHYSICS;
using GAME.BEHAVIOUR.GAMEFLOW;
using GAME.CORE.EVENTS;
using GAME.LEVELS;
using GAME.META;
using GAME.RPG.PARAMETERS;
using GAME.RPG.UNIT;

namespace TESTS.JOURNEYS;

public class FortTests : Journey
{
    static Unit Unit => Units.Instance.CurrentUnit!;

    static LevelSO.LevelState StateOf(string level) => Levels.Get(Content.Get<LevelSO>(level))!.state;

    [Fact]
    public void The_road_leads_from_the_camp_through_the_quarry_to_the_fort_and_home()
    {
        Open("CAMP");
        Assert.Equal("CAMP", Levels.Instance.Current!.ID);
        Walk(-1.8f, 2.5f);
        Walk(0, 14);
        Walk(0.2f, 21);
        GoOn(Key.W, "QUARRY");
        Assert.Equal(("QUARRY", LevelSO.LevelState.CLOSED), (Levels.Instance.Current!.ID, StateOf("FORT")));

        // The quarry has a journey of its own.
        GameEventsSystem.Trigger(new EVENT_GameBehaviourEvent(Content.Get<GameBehaviourEventSO>("QUARRY_LEVER")));
        Player.Get<RigidBody>()!.Teleport(new(-13.4f, 1.8f, 31));
        World.Run(4);
        Assert.Equal((LevelSO.LevelState.COMPLETE, LevelSO.LevelState.OPENED), (StateOf("QUARRY"), StateOf("FORT")));
        Walk(-14.6f, 36);
        GoOn(Key.W, "FORT");
        Assert.Equal(PlayerInventoryDeathLogic.RANDOM_DROP, PlayerDeathLogic.Inventory);

        // A hero out of a tale.
        Unit.Stats.SetBase(BaseParameterType.HEALTH, 5000);
        Unit.Stats.SetCurrent(BaseParameterType.HEALTH, 5000);
        Walk(0, -12);
        GoOn(Key.S, "QUARRY");
        Assert.Equal(34, Player.Position.Z, 2f);
        Assert.False(Part("ToFort").Find("Bar")!.IsActive);
        GoOn(Key.S, "FORT");

        Walk(0, 14);
        WaitFor("the first wave", () => Foes.Count > 0);
        var coins = Coins;
        Fight("the fort", () => StateOf("FORT") == LevelSO.LevelState.COMPLETE, 240);
        Assert.True(Unit.Stats.GetBaseValue(BaseParameterType.LEVEL) > 1);
        Assert.True(Coins >= coins + 150);
        Walk(3.5f, 19);         // round what may stand in the middle
        Walk(0, 29);
        GoOn(Key.W, "CAMP");
        Assert.Empty(Errors);
    }

    [Fact]
    public void Whoever_falls_in_the_fort_begins_it_anew_or_wakes_in_the_camp()
    {
        Open("FORT");
        Walk(0, 14);
        WaitFor("the first wave", () => Foes.Count > 0);
        Fall("Try again");
        WaitFor("a fort where nobody is awake", () => Unit.WorldUnit?.Object.Position.Z < -8 && Foes.Count == 0);
        Walk(0, 14);
        WaitFor("the first wave again", () => Foes.Count > 0);
        Fall("Back to the camp");
        WaitFor("the camp", () => Scenes.CurrentName == "CAMP");
        World.Run(1);
        Assert.Equal((100, PlayerInventoryDeathLogic.NO_DROP), (Unit.Stats.GetCurrentValue(BaseParameterType.HEALTH), PlayerDeathLogic.Inventory));
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_sign_at_the_gate_leads_where_a_road_leads_from_here()
    {
        Open("CAMP");
        Levels.Get(Content.Get<LevelSO>("FORT"))!.state = LevelSO.LevelState.OPENED;
        Walk(-1.8f, 2.5f);
        Walk(0, 12);
        Walk(-1.8f, 13.4f);
        Tap(Key.E);
        Assert.DoesNotContain("The fort", Scenes.FindAll<Label>().Select(label => label.Text));
        Click("The quarry");
        WaitFor("the quarry", () => Scenes.CurrentName == "QUARRY");
        Assert.Empty(Errors);
    }

    static void Fall(string choice)
    {
        Unit.Stats.SetCurrent(BaseParameterType.HEALTH, 0);
        World.Run(3);
        Click(choice);
    }

    static void GoOn(Key key, string scene)
    {
        Input.Press(key);
        WaitFor(scene, () => Scenes.CurrentName == scene, 12);
        Input.LetGo();
        World.Run(1);
    }
}
