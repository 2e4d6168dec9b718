using ENGINE;

namespace GAME.RPG.COMBAT;

/// <summary>On a body: uses the skill that a buff brings along, on whoever got the buff.</summary>
public sealed class WorldBuffDebuffSkillInitializer : SceneComponent
{
    public void InvokeStart(ICalculationSource source, BuffDebuff buffDebuff)
    {
        if (buffDebuff.BuffDebuffSO?.SkillSO is not { } skillSO)
            return;
        var data = new Structure();
        data.Set(StructureKey.MAINTARGET, source.SceneObject?.Get<WorldTarget>());
        data.Set(StructureKey.BUFFDEBUFF, buffDebuff);
        source.Skills?.UseSkill(new Skill(skillSO), data);
    }
}
