/*
 * Gives a body with 50 health the same affliction several times, runs the world for 10 and checks
 * the health lost and that no buff or child object remains. It loads the game's content folder, so
 * the expected losses depend on the data there: two BLEEDING leave 42, two BURNING leave 44.
 */
using ENGINE;
using ENGINE.CONTENT;
using GAME.CORE.RESOURCES;
using GAME.CORE.SAVES;
using GAME.RPG.COMBAT;
using GAME.RPG.PARAMETERS;
using GAME.RPG.TARGETS;
using GAME.RPG.UNIT;
using GAME.SKILLS;

namespace TESTS.GAME.RPG;

public class AfflictionTests : WorldTest
{
    [Theory]
    [InlineData("BLEEDING", 2, 8)]
    [InlineData("BURNING", 2, 6)]
    public void What_goes_on_after_the_blow_costs_health_until_it_is_over(string ID, int times, float lost)
    {
        Assert.Empty(Content.Load(Content.FindFolder()));
        PlayerData.ReinitSaveData(new());
        Content.Get<Template>("MANAGERS")!.Create();
        var body = SceneObject.Create("body");
        var (target, worldUnit, buffs, skills) = (body.Add<WorldTarget>(), body.Add<WorldUnit>(), body.Add<WorldBuffsDebuffs>(), body.Add<WorldSkills>());
        // Connected before any buff is given, because an event reaches only those who listen when
        // it is raised.
        buffs.OnBuffDebuffAddEvent.Raised += body.Add<WorldBuffDebuffSkillInitializer>().InvokeStart;
        var unit = new Unit(new UnitSO());
        unit.Stats.SetBase(BaseParameterType.HEALTH, 50);
        unit.Stats.SetCurrent(BaseParameterType.HEALTH, 50);
        target.IsAliveTrue();
        // The unit is set on the body first, since the skills and the buffs are initialized from
        // worldUnit.
        worldUnit.Init(null, unit);
        skills.Init(worldUnit);
        buffs.Init(worldUnit);

        for (var i = 0; i < times; i++)
            unit.BuffsDebuffs.Add(GameResources.GetData<BuffDebuffSO>(ID)!);
        World.Run(10);

        Assert.Equal(50 - lost, unit.Stats.GetCurrentValue(BaseParameterType.HEALTH));
        Assert.Empty(unit.BuffsDebuffs.Items);
        Assert.Empty(body.Children);
        Assert.Empty(Errors);
    }
}
