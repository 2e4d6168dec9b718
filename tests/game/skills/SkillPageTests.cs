using ENGINE;
using ENGINE.CONTENT;
using GAME.ITEMS.EQUIPMENT;
using GAME.RPG.PARAMETERS;
using GAME.RPG.UNIT;

namespace TESTS.GAME.SKILLS;

/// <summary>Plays the page of each skill: somebody uses it on three straw men.</summary>
public class SkillPageTests : WorldTest
{
    /// <summary>What all of them lose in the first four seconds: one use, with what goes on after it. Two pages show what their user suffers.</summary>
    [Theory]
    [InlineData("SLASH", 10, 14)]
    [InlineData("SHOT", 16, 26)]
    [InlineData("FIRE_BOMB", 42, 66)]
    [InlineData("CHAIN_LIGHTNING", 24, 36)]
    [InlineData("BLADES", 12, 40)]
    [InlineData("SPIRIT", 8, 12)]
    [InlineData("THROW_AXE", 7, 40)]
    [InlineData("HORN", 0, 40)]
    [InlineData("HEAL", 0, 0, 40, 40)]
    [InlineData("BEAM", 0, 0, 18, 33)]
    public void Each_skill_does_as_much_as_it_should(string skill, float least, float most, float ownLeast = 0, float ownMost = 0)
    {
        Assert.Empty(Content.Load(Content.FindFolder()));
        Scenes.Load(Content.Get<Scene>($"{skill}_SKILL")!);
        World.Run(4);

        Assert.InRange(Find("TARGET").Sum(Lost), least, most);
        Assert.InRange(Find("TRIES").Sum(Lost), ownLeast, ownMost);
        Assert.Empty(Errors);
    }

    /// <summary>Between whoever uses the skill and whom it is meant for stands something.</summary>
    [Theory]
    [InlineData("SHOT", "FORT_WALL", -1.3f, 0)]
    [InlineData("SHOT", "BARRICADE", -1.3f, 0)]
    [InlineData("SPIRIT", "FORT_WALL", -1.3f, 0)]
    [InlineData("BEAM", "FORT_WALL", -3.2f, 2.2f)]
    public void Cover_is_cover(string skill, string cover, float x, float z)
    {
        Assert.Empty(Content.Load(Content.FindFolder()));
        Scenes.Load(Content.Get<Scene>($"{skill}_SKILL")!);
        World.Step();
        Content.Get<Template>(cover)!.Create(new Vector3(x, 0, z), Maths.Euler(0, z == 0 ? 90 : 0, 0));
        World.Run(4);

        Assert.Equal(0, Find("T").Sum(Lost));
        Assert.Empty(Errors);
    }

    /// <summary>It turns back in the moment in which it reaches them, wherever that is.</summary>
    [Theory]
    [InlineData(1.5f)]
    [InlineData(5.5f)]
    [InlineData(7.25f)]
    public void A_thrown_axe_cuts_whoever_it_is_thrown_at(float far)
    {
        Assert.Empty(Content.Load(Content.FindFolder()));
        Scenes.Load(Content.Get<Scene>("THROW_AXE_SKILL")!);
        World.Run(0.1f);
        var targets = Find("TARGET");
        foreach (var target in targets)
            target.Object.Position = new(40, 0, 0);
        targets[0].Object.Position = Find("TRIES")[0].Object.Position + new Vector3(far, 0, 0);
        World.Run(3);

        Assert.InRange(Lost(targets[0]), 10, 14);
        Assert.Empty(Errors);
    }

    /// <summary>A wolf bites whoever wears the ring: it is stung, and its victim saved once.</summary>
    [Fact]
    public void A_ring_works_while_it_is_worn()
    {
        Assert.Empty(Content.Load(Content.FindFolder()));
        Scenes.Load(Content.Get<Scene>("RING_SKILL")!);
        World.Run(5);
        var (user, wolf) = (Find("TRIES")[0], Find("ALPHA")[0]);
        Assert.InRange(Lost(user), 10, 60);
        Assert.InRange(Lost(wolf), 3, 12);

        user.Stats!.SetCurrent(BaseParameterType.HEALTH, 15);
        Assert.Equal(50, Lost(user));
        user.Equipment!.Get(Content.Get<EquipmentSlotSO>("RING"))!.Unset(false);
        user.BuffsDebuffs!.Clear();
        World.Run(0.1f);
        user.Stats.SetCurrent(BaseParameterType.HEALTH, 15);
        Assert.Equal(85, Lost(user));
        Assert.Empty(Errors);
    }

    static WorldUnit[] Find(string kind) => [.. Scenes.Roots.SelectMany(root => root.GetAllBelow<WorldUnit>()).Where(body => body.UnitSO!.ID.StartsWith(kind))];

    static float Lost(WorldUnit body) => body.Stats!.GetBaseValue(BaseParameterType.HEALTH) - body.Stats.GetCurrentValue(BaseParameterType.HEALTH);
}
