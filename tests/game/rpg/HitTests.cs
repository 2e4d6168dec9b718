using ENGINE;
using ENGINE.ANIMATION;
using ENGINE.CONTENT;
using ENGINE.DRAWING;
using GAME.CORE.RESOURCES;
using GAME.PRESENTATION.MOVEMENT;
using GAME.RPG.PARAMETERS;
using GAME.RPG.TARGETS;
using GAME.RPG.UNIT;
using GAME.SKILLS;
using TESTS.CONTENT;

namespace TESTS.GAME.RPG;

public class HitTests : WorldTest
{
    [Theory]
    [InlineData(5, 0, 0.5f)]
    [InlineData(5, 1, 0f)]
    [InlineData(0, 0, null)]
    public void A_blow_that_hurts_is_seen_and_felt_by_both(float damage, float steady, float? thrown)
    {
        Written.Load("""
            BaseParameterSO: [HEALTH, DAMAGE, STEADY]
            TagSO: [IMPACT]
            Model FIGURE: {/Body: {shapes: [Box: ]}}
            UnitSO: {STRIKER: {parameters: {DAMAGE: 0}}, STRUCK: {parameters: {HEALTH: 20, STEADY: 0}}}
            CalculationFormula_Standart BLOW: {affectedParameterSO: HEALTH, offenceParameterSO: DAMAGE, operationType: SUBTRACT, useFormulaWithMultipliers: false}
            SkillSO BLOW:
              prefab: SKILL
              formulas: BLOW
              rootNode:
              - TARGETS_TargetFromSource:
              - COMMON_InitResultStats: {useUnitStats: true}
              - COMMON_OneTimeExecute:
              - RESULT_CalculateResult: {statsGetter: WORLDSKILL_RESULT}
              - TAGS_EnableDisableTagObject: {tagSO: IMPACT}
              - SKILL_End:
            Template SKILL: {WorldSkill: , /Impact: {TagObject: {tagSO: IMPACT, OnEnableEvent: HitImpact.Invoke()}, HitImpact: }}
            Template BODY:
              WorldUnit:
              WorldTarget:
              CapsuleCollider: {radius: 0.3, height: 1.8, center: 0 0.9 0}
              RigidBody: {locks: TURN}
              LocomotionController3D: {moveSpeed: 1}
              Animator:
              MeshRenderer: {model: FIGURE}
              HitReaction: {immuneParameterSO: STEADY, looks: /Looks}
              /Looks:
            Template FLOOR: {at: 0 -0.5 0, BoxCollider: {size: 40 1 40}}
            """);
        Content.Get<Template>("FLOOR")!.Create();
        var (striker, struck) = (Body("STRIKER", Vector3.Zero), Body("STRUCK", new Vector3(2, 0, 0)));
        striker.Get<WorldUnit>()!.Stats!.SetCurrent(GameResources.GetData<BaseParameterSO>("DAMAGE")!, damage);
        struck.Get<WorldUnit>()!.Stats!.SetCurrent(GameResources.GetData<BaseParameterSO>("STEADY")!, steady);
        World.Run(0.5f);
        struck.Get<LocomotionController3D>()!.MoveDirection(Vector3.UnitZ);

        var data = new Structure();
        data.Set(StructureKey.SOURCE, striker.Get<WorldUnit>());
        data.Set(StructureKey.MAINTARGET, struck.Get<WorldTarget>());
        Content.Get<Template>("SKILL")!.Create<WorldSkill>().Init(new Skill(GameResources.GetData<SkillSO>("BLOW")!), data);
        Assert.Empty(Errors);
        var isHurt = thrown is not null;
        Assert.Equal(isHurt, struck.Get<MeshRenderer>()!.Material.GetFloat("flash") > 0.5f);
        World.Run(0.05f);
        Assert.Equal(isHurt, Vector3.Transform(Vector3.UnitY, struck.Find("Looks")!.Rotation).X > 0.1f);
        Assert.All([striker, struck], body => Assert.Equal(!isHurt, body.Get<Animator>()!.Enabled));
        Assert.Equal(isHurt ? 0 : 0.05f, struck.Position.Z, 2);

        World.Run(1);
        Assert.Equal(2 + (thrown ?? 0), struck.Position.X, 0.05f);
        Assert.InRange(struck.Position.Z, 0.6f, 1.1f);
        Assert.Equal(0, struck.Get<MeshRenderer>()!.Material.GetFloat("flash"));
        Assert.True(striker.Get<Animator>()!.Enabled && struck.Get<Animator>()!.Enabled);
    }

    static SceneObject Body(string unit, Vector3 place)
    {
        var body = Content.Get<Template>("BODY")!.Create(place, Quaternion.Identity);
        body.Get<WorldUnit>()!.Init(GameResources.GetData<UnitSO>(unit), "", false);
        return body;
    }
}
