using ENGINE;

namespace GAME.SKILLS;

/// <summary>Hears when its holder uses a skill, and has the world carry it out.</summary>
public sealed class WorldSkills : SceneComponent
{
    [NonSerialized] ICalculationSource? _source;
    [NonSerialized] Skills? _heard;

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
        var data = new Structure(keys: 7);
        data.Set(StructureKey.SOURCE, _source);
        data.AddFrom(otherData);
        GameEventsSystem.Trigger(new EVENT_SpawnWorldSkill(skill, data));
    }
}
