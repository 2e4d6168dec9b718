using ENGINE;

namespace GAME.SKILLS;

/// <summary>Hears when its holder uses a skill, and has the world carry it out.</summary>
public sealed class WorldSkills : SceneComponent
{
    [NonSerialized] ICalculationSource? _source;
    [NonSerialized] Skills? _heard;

    /// <summary>What is known of the use that is just beginning.</summary>
    [NonSerialized] readonly Structure _use = new();

    public void Init(ICalculationSource? source)
    {
        _source = source;
        Listen();
    }

    protected override void OnEnable() => Listen();
    protected override void OnDisable() => Leave();

    void Listen()
    {
        Leave();
        _heard = _source?.Skills;
        if (_heard is not null)
            _heard.OnSkillUseEvent += CarryOut;
    }

    void Leave()
    {
        if (_heard is not null)
            _heard.OnSkillUseEvent -= CarryOut;
        _heard = null;
    }

    /// <summary>Whoever asks may name another source.</summary>
    void CarryOut(Skill skill, Structure otherData)
    {
        _use.Clear();
        _use.Set(StructureKey.SOURCE, _source);
        _use.AddFrom(otherData);
        EVENT_SpawnWorldSkill.Ask(skill, _use);
    }
}
