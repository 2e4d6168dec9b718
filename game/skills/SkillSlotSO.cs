namespace GAME.SKILLS;

/// <summary>What a skill is for: whoever wants to strike asks for the skill in that slot.</summary>
public sealed class SkillSlotSO : LocalizationSO;
