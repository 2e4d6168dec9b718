/*
 * Drinks twice from the camp's well, starting at 70 health. The second try must be refused.
 */
using ENGINE;
using ENGINE.CANVAS;
using ENGINE.INPUT;
using ENGINE.PHYSICS;
using GAME.RPG.PARAMETERS;
using GAME.RPG.UNIT;

namespace TESTS.JOURNEYS;

public class WellTests : Journey
{
    [Fact]
    public void Whoever_drinks_from_the_well_is_well_again_and_no_better()
    {
        Open("CAMP");
        var stats = Units.Instance.CurrentUnit!.Stats;
        stats.SetCurrent(BaseParameterType.HEALTH, 70);
        Player.Get<RigidBody>()!.Teleport(Part("Well").Position + new System.Numerics.Vector3(-1.5f, 0, 0));
        World.Run(0.5f);
        Tap(Key.E);
        World.Run(1);
        Tap(Key.E);
        Assert.Contains(Scenes.FindAll<Label>(), label => label.Text.Contains("not thirsty"));
        // The long wait comes after both tries. Exactly 100 at its end shows that the health
        // filled up and didn't go beyond.
        World.Run(12);
        Assert.Equal(100, stats.GetCurrentValue(BaseParameterType.HEALTH));
    }
}
