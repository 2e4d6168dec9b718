using ENGINE;

namespace GAME.SKILLS;

/// <summary>Hears when its holder uses a skill, and has the world carry it out.</summary>
public sealed class WorldSkills : Follower<Skills>
{
    [NonSerialized] ICalculationSource? _source;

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
        var data = new Structure(keys: 7);
        data.Set(StructureKey.SOURCE, _source);
        data.AddFrom(otherData);
        GameEventsSystem.Trigger(new EVENT_SpawnWorldSkill(skill, data));
    }
}
