using ENGINE;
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

        Strengthen();
        Walk(0, -12);
        GoOn(Key.S, "QUARRY");
        Assert.Equal(34, Player.Position.Z, 2f);
        Assert.False(Part("ToFort").Find("Bar")!.IsActive);
        GoOn(Key.S, "FORT");

        Walk(0, 14);
        WaitFor("the first wave", () => Foes.Count > 0);
        Fight("the fort", () => StateOf("FORT") == LevelSO.LevelState.COMPLETE, 240);
        Walk(0, 29);
        GoOn(Key.W, "CAMP");
        Assert.Empty(Errors);
    }

    static void GoOn(Key key, string scene)
    {
        Input.Press(key);
        WaitFor(scene, () => Scenes.CurrentName == scene, 12);
        Input.LetGo();
        World.Run(1);
    }

    static void Strengthen()
    {
        Units.Instance.CurrentUnit!.Stats.SetBase(BaseParameterType.HEALTH, 5000);
        Units.Instance.CurrentUnit!.Stats.SetCurrent(BaseParameterType.HEALTH, 5000);
    }
}
