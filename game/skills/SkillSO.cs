namespace GAME.SKILLS;

public sealed class SkillSO : LocalizationSO
{
    SkillSlotSO? _skillSlotSO;
    List<GeneratedBaseParameter> _parameters = [];
    List<PropertySO> _propertys = [];

    public SkillSlotSO? SkillSlotSO => _skillSlotSO;
    public List<GeneratedBaseParameter> Parameters => _parameters;
    public List<PropertySO> Propertys => _propertys;

    public static SkillSO? Get(string? ID) => GameResources.GetData<SkillSO>(ID);
}
