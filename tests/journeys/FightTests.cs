using System.Numerics;
using ENGINE;
using ENGINE.CONTENT;
using ENGINE.INPUT;
using GAME.CORE.EVENTS;
using GAME.PRESENTATION.CAMERAS;
using GAME.RPG.PARAMETERS;
using GAME.RPG.TARGETS;
using GAME.RPG.UNIT;

namespace TESTS.JOURNEYS;

public class FightTests : Journey
{
    /// <summary>Somebody with a first sword who only stands and strikes. Seconds until the enemy falls, and the health that it costs at most.</summary>
    [Theory]
    [InlineData("WOLF", 1, 6, 40)]
    [InlineData("BANDIT", 2, 9, 70)]
    [InlineData("ARCHER", 1, 20, 60)]
    [InlineData("SHAMAN", 1, 20, 60)]
    [InlineData("ALPHA_WOLF", 5, 20, 99)]
    public void Each_enemy_takes_its_time_and_its_toll(string kind, float least, float most, float toll)
    {
        Open("ARENA");
        var foe = Bring(kind, new Vector3(0, 0, 1));
        var before = Health;
        var start = Time.Now;
        for (var frames = 0; frames < most * 60 * 1.2f && foe.isAlive && Health > 0; frames++)
        {
            Approach(foe);
            World.Step();
        }
        Input.LetGo();
        var took = Time.Now - start;
        Assert.True(!foe.isAlive && took >= least && took <= most && before - Health <= toll, $"{kind}: {took:0.0} s, cost {before - Health:0}, alive {foe.isAlive} at {foe.Object.Position}, player {Player.Position} {Health}");
        WaitFor("its end", () => !foe.Object.IsActive, 4);
    }

    static float Health => Units.Instance.CurrentUnit!.Stats.GetCurrentResultValue(BaseParameterType.HEALTH);

    static WorldTarget Bring(string kind, Vector3 place)
    {
        WorldTarget? foe = null;
        GameEventsSystem.Trigger(new EVENT_SpawnWorldUnit(Content.Get<UnitSO>(kind), "", false, place, body => foe = body.Object.Get<WorldTarget>()));
        World.Run(0.1f);
        return foe!;
    }

    static void Approach(WorldTarget foe)
    {
        var way = foe.Object.Position - Player.Position;
        var isNear = way.Length() < 1.8f;
        Input.Press(Key.F);
        if (isNear)
            Input.Release(Key.W);
        else
        {
            CameraController.CurrentVirtualCamera!.Object.Angles = new Vector3(20, MathF.Atan2(way.X, way.Z) * 180 / MathF.PI, 0);
            Input.Press(Key.W);
        }
    }
}
