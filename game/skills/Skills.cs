namespace GAME.SKILLS;

/// <summary>What somebody can do. Using a skill only says so: whoever embodies the holder carries it out.</summary>
[Serializable]
public sealed class Skills
{
    /// <summary>The skill, and what is known of its use.</summary>
    [field: NonSerialized] public event Action<Skill, Structure>? OnSkillUseEvent;
    [field: NonSerialized] public event Action<Skill>? OnSkillAddEvent;

    readonly List<Skill> _items = [];

    public Skills() { }
    public Skills(List<SkillSO> skillsSO) => _items = skillsSO.ConvertAll(skillSO => new Skill(skillSO));
    public Skills(Skills other) => _items = other._items.ConvertAll(skill => skill.Copy());

    public List<Skill> Items => _items;

    /// <summary>Learns it for good.</summary>
    public bool Add(SkillSO skillSO)
    {
        if (!Add(new Skill(skillSO)))
            return false;
        PlayerData.IsWorthSaving = true;
        return true;
    }

    /// <summary>False for a skill that is there already.</summary>
    public bool Add(Skill skill)
    {
        if (Get(skill.SkillSO) is not null)
            return false;
        _items.Add(skill);
        OnSkillAddEvent?.Invoke(skill);
        return true;
    }

    public bool Add(Skills other)
    {
        foreach (var skill in other._items)
            if (Get(skill.SkillSO) is null)
                Add(skill.Copy());
        return true;
    }

    public Skill? Get(SkillSO? skillSO)
    {
        foreach (var skill in _items)
            if (BaseSO.IsEqual(skill.SkillSO, skillSO))
                return skill;
        return null;
    }

    public List<Skill> GetSkillsBySlot(SkillSlotSO? slot) => _items.FindAll(skill => BaseSO.IsEqual(skill.SkillSO?.SkillSlotSO, slot));

    public Skill? GetBySlot(SkillSlotSO? slot)
    {
        foreach (var skill in _items)
            if (BaseSO.IsEqual(skill.SkillSO?.SkillSlotSO, slot))
                return skill;
        return null;
    }

    public void UseSkill(Skill skill, Structure data) => OnSkillUseEvent?.Invoke(skill, data);
    public void Clear() => _items.Clear();
    public Skills Copy() => new(this);
}
