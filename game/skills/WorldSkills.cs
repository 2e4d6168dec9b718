namespace GAME.SKILLS;

/// <summary>Hears when its holder uses a skill, and has the world carry it out.</summary>
public sealed class WorldSkills : Follower<Skills>
{
    [NonSerialized] ICalculationSource? _source;

    /// <summary>What is known of the use that is just beginning.</summary>
    [NonSerialized] readonly Structure _use = new();

    public void Init(ICalculationSource? source)
    {
        _source = source;
        Follow(source?.Skills);
    }

    protected override void Listen(Skills skills) => skills.OnSkillUseEvent += CarryOut;
    protected override void Leave(Skills skills) => skills.OnSkillUseEvent -= CarryOut;

    /// <summary>Whoever asks may name another source.</summary>
    void CarryOut(Skill skill, Structure otherData)
    {
        _use.Clear();
        _use.Set(StructureKey.SOURCE, _source);
        _use.AddFrom(otherData);
        EVENT_SpawnWorldSkill.Ask(skill, _use);
    }
}
