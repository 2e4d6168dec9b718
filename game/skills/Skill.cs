using SERIALIZATION;

namespace GAME.SKILLS;

/// <summary>A skill that somebody has, with numbers of its own.</summary>
[Serializable]
public sealed class Skill : IStats, IProperty, IAfterLoad
{
    public string SOID;
    [NonSerialized] SkillSO? _skillSO;
    readonly Stats _stats;
    readonly Propertys _propertys;

    public Skill(SkillSO skillSO) => (SOID, _skillSO, _stats, _propertys) = (skillSO.ID, skillSO, new(skillSO.Parameters), new(skillSO.Propertys));
    public Skill(Skill other) => (SOID, _skillSO, _stats, _propertys) = (other.SOID, other._skillSO, other._stats.Copy(), other._propertys.Copy());

    public SkillSO? SkillSO => _skillSO ??= SkillSO.Get(SOID);
    public Stats Stats => _stats;
    public Propertys Propertys => _propertys;

    public Skill Copy() => new(this);

    /// <summary>An older save lacks the numbers that the skill has gained since.</summary>
    void IAfterLoad.OnAfterLoad() => _stats.AddMissing(SkillSO?.Parameters ?? []);
}
