using ENGINE;
using GAME.CORE.EVENTS;
using GAME.RPG.PARAMETERS;
using GAME.RPG.TARGETS;
using GAME.RPG.UNIT;
using GAME.SKILLS;

namespace TESTS.GAME.SKILLS;

/// <summary>
/// Base of tests that use skills: somebody who uses them and looks along +z, and whoever else is put into the world.
/// A skill is the list of its steps, and can say letters.
/// </summary>
public abstract class SkillTest : FlowTest
{
    const string Things = """
        BaseParameterSO: [HEALTH, DAMAGE, ARMOR, COUNT, TIME, DURABILITY, STORAGE_SLOT]
        TagSO: [HERE, PART, FOUND]
        PropertySO: [STONE, BEAST]
        Layer: [DEFAULT, UNITS]
        TeamSO: {WE: {relations: {THEY: -1}}, THEY: {relations: {WE: -1}}}
        UnitSO _SOMEBODY: {parameters: {HEALTH: 100, DAMAGE: 10, COUNT: 3, STORAGE_SLOT: 9}}
        UnitSO from _SOMEBODY: {ME: {teamSO: WE}, FRIEND: {teamSO: WE}, FOE: {teamSO: THEY}, STONY: {teamSO: THEY, propertys: STONE}}
        CalculationFormula_Standart BLOW: {affectedParameterSO: HEALTH, offenceParameterSO: DAMAGE, operationType: SUBTRACT, useFormulaWithMultipliers: false}
        Template BODY:
          layer: UNITS
          CapsuleCollider: {radius: 0.3, height: 1.8, center: 0 0.9 0}
          WorldUnit: {OnInitEvent: WorldSkills.Init}
          WorldTarget:
          WorldSkills:
          TagObject: {tagSO: HERE}
          RotationController3D:
        Template BODIES: {WorldUnitPoolManager: {template: BODY}}
        Template SKILLS: {WorldSkillPoolManager: }
        Template SKILL: {WorldSkill: , TagObject: {tagSO: HERE}, LocomotionController3D: , RotationController3D: }
        SkillNode_DEBUG_Debug _SAY:
        SkillNode_RESULT_CalculateResult _HIT: {statsGetter: WORLDSKILL_RESULT}
        SkillSO _SKILL: {prefab: SKILL, formulas: BLOW, skillType: PASSIVE}

        """;

    protected WorldUnit Me { get; private set; } = null!;

    /// <summary>Fills the world and puts the user into its middle.</summary>
    protected void Begin(string steps, string more = "")
    {
        Fill($"{Things}SkillSO SKILL from _SKILL: {{rootNode: {steps}}}\n{more}", "BODIES", "SKILLS");
        Me = Put("ME", Vector3.Zero);
        Inhabit();
    }

    protected virtual void Inhabit() { }

    protected static WorldUnit Put(string unit, Vector3 place)
    {
        WorldUnit? body = null;
        GameEventsSystem.Trigger(new EVENT_SpawnWorldUnit(Asset<UnitSO>(unit), "", false, place, Quaternion.Identity, made => body = made));
        body!.Object.Get<WorldTarget>()!.IsAliveTrue();
        return body;
    }

    /// <summary>Uses the skill as a unit does. The data goes with it.</summary>
    protected WorldSkill Use(Structure? data = null, string skill = "SKILL", WorldUnit? user = null)
    {
        WorldSkill? run = null;
        (data ??= new()).Set(StructureKey.SOURCE, user ?? Me);
        GameEventsSystem.Trigger(new EVENT_SpawnWorldSkill(new Skill(Asset<SkillSO>(skill)), data, made => run = made));
        return run!;
    }

    /// <summary>What is said at once and in each of the next frames of a tenth of a second.</summary>
    protected static string Frames(int count)
    {
        var said = Said;
        for (var i = 0; i < count; i++)
        {
            var before = Said.Length;
            World.Step(0.1f);
            said += "|" + Said[before..];
        }
        return said;
    }

    protected static void Run(float seconds, float frame)
    {
        for (var i = 0; i < MathF.Round(seconds / frame); i++)
            World.Step(frame);
    }

    protected static float Health(WorldUnit unit) => unit.Stats!.GetCurrentValue(Asset<BaseParameterSO>("HEALTH"));
}
