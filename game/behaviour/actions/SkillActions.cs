namespace GAME.BEHAVIOUR.TREE;

/// <summary>Uses a skill of the unit, or of something that it wears, on the current target. It succeeds also without one.</summary>
public sealed class ACTION_SKILLS_UseSkill : InstantAction
{
    public enum SkillFromType { UNIT, EQUIPMENT, EQUIPMENT_SLOT }

    public enum UseSkillType { SKILL_SLOT, SKILL }

    SkillFromType _useSkillFromType;
    UseSkillType _useSkillType;
    SkillSO? _skillSO;
    SkillSlotSO? _skillSlotSO;
    EquipmentSlotSO? _equipmentSlotSO;
    ModeType _modeType;

    /// <summary>Whoever carries the skill out takes a copy.</summary>
    [NonSerialized] readonly Structure _use = new();

    public override string Title => $"Use skill {(_useSkillType == UseSkillType.SKILL ? _skillSO?.ID : _skillSlotSO?.ID)}";

    protected override void Act()
    {
        if (Unit?.Skills is not { } own || Find() is not { } skill)
            return;
        _use.Clear();
        if (Targets.Current is { } target)
            _use.Set(StructureKey.MAINTARGET, target);
        own.UseSkill(skill, _use);
        if (_modeType == ModeType.DEBUG)
            GameLog.Log($"{Unit.UnitSO?.ID} used skill {skill.SOID}");
    }

    Skill? Find()
    {
        var skills = _useSkillFromType switch
        {
            SkillFromType.UNIT => Unit?.Skills,
            SkillFromType.EQUIPMENT => Unit?.Equipment?.Skills,
            _ => Unit?.Equipment?.GetWorn(_equipmentSlotSO)?.Item.Skills,
        };
        return _useSkillType == UseSkillType.SKILL ? skills?.Get(_skillSO) : skills?.GetBySlot(_skillSlotSO);
    }
}
