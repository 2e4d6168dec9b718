using ENGINE;
using ENGINE.INPUT;
using ENGINE.PHYSICS;
using GAME.RPG.PARAMETERS;
using GAME.RPG.PROGRESSION;
using GAME.RPG.TARGETS;
using GAME.RPG.UNIT;
using GAME.RPG.WORLD;

namespace TESTS.JOURNEYS;

public class StrokeTests : Journey
{
    static float Health => Units.Instance.CurrentUnit!.Stats.GetCurrentResultValue(BaseParameterType.HEALTH);

    static WorldTarget? Foe => TargetsCache.GetByTeams(Units.Instance.CurrentUnit!.Team!.GetEnemies())
        .MinBy(static foe => Vector3.Distance(foe.Object.Position, Player.Position));

    [Fact]
    public void Whoever_strikes_wins_coins_and_a_level_and_whoever_stands_still_falls()
    {
        Open("QUARRY");
        WaitFor("a foe", static () => Foe is not null);
        var (foe, coins) = (Foe!, Coins);
        ProgressionSystem.AddExpirience(Units.Instance.CurrentUnit, 55, withBonuses: true);
        Player.Get<RigidBody>()!.Teleport(foe.Object.Position + new Vector3(-2, 0, 0));
        for (var blow = 0; blow < 40 && foe.isAlive; blow++)
        {
            Input.Click(Window.Size / 2);
            World.Run(0.3f);
        }
        Assert.False(foe.isAlive);
        Assert.True(Health > 0);
        WaitFor("the second level", static () => Units.Instance.CurrentUnit!.Stats.GetCurrentValue(BaseParameterType.LEVEL) == 2);
        World.Run(2);       // what it had hops away
        Player.Get<RigidBody>()!.Teleport(Scenes.FindAll<WorldBonus>().Find(static found => found.WorldBonusSO!.ID == "FEW_COINS")?.Object.Position ?? Player.Position);
        WaitFor("its coins", () => Coins > coins);

        WaitFor("the next foe", static () => Foe is { isAlive: true });
        Player.Get<RigidBody>()!.Teleport(Foe!.Object.Position + new Vector3(-2, 0, 0));
        WaitFor("the end", static () => Health <= 0, 60);
        WaitFor("the fall", static () => !Player.Get<WorldTarget>()!.isAlive, 1);
    }
}
