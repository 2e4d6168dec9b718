using ENGINE;

namespace GAME.SKILLS;

/// <summary>A thing in the world that fires a skill by itself, with numbers and a team of its own: a trap, a turret.</summary>
public sealed class WorldSkillSpawner : SceneComponent, ICalculationSource
{
    public SceneEvent<ICalculationSource> OnInitEvent = new();
    public SceneEvent OnDisposeEvent = new();
    SkillSO? _skillSO;
    TeamSO? _teamSO;
    ProgressionSO? _progressionSO;

    [NonSerialized] Stats? _stats;
    [NonSerialized] Skills? _skills;
    [NonSerialized] BuffsDebuffs? _buffsDebuffs;
    [NonSerialized] Team? _team;
    [NonSerialized] Propertys? _propertys;
    [NonSerialized] ObjectStates? _objectStates;
    [NonSerialized] Specializations? _specializations;
    [NonSerialized] Equipment? _equipment;
    [NonSerialized] List<WorldBonusSO>? _bonuses;

    public SceneObject? SceneObject => IsGone ? null : Object;
    public Stats? Stats => _stats;
    public Skills? Skills => _skills;
    public BuffsDebuffs? BuffsDebuffs => _buffsDebuffs;
    public Team? Team => _team;
    public Propertys? Propertys => _propertys;
    public ProgressionSO? ProgressionSO => _progressionSO;
    public Storage? Storage => _equipment?.Storage;
    public Equipment? Equipment => _equipment;
    public List<WorldBonusSO>? Bonuses => _bonuses;
    public ObjectStates? States => _objectStates;
    public Specializations? Specializations => _specializations;

    /// <summary>With the skill and team that are written.</summary>
    public void Init()
    {
        if (_skillSO is not null)
            Init(_skillSO);
    }

    /// <summary>With the skill's own numbers.</summary>
    public void Init(SkillSO skillSO)
    {
        _skillSO = skillSO;
        Begin();
    }

    public void Init(SkillSO skillSO, TeamSO? teamSO, List<GeneratedBaseParameter> parameters) => Init(skillSO, teamSO, new Stats(parameters));

    public void Init(SkillSO skillSO, TeamSO? teamSO, Stats stats)
    {
        (_skillSO, _teamSO, _stats) = (skillSO, teamSO, stats.Copy());
        Begin();
    }

    /// <summary>Fires once.</summary>
    public void Spawn()
    {
        if (_skillSO is null || _skills is null)
            return;
        var data = new Structure();
        data.Set(StructureKey.SOURCE, this);
        _skills.UseSkill(new Skill(_skillSO), data);
    }

    /// <summary>What it has fired goes on.</summary>
    public void Dispose()
    {
        OnDisposeEvent.Invoke();
        Object.Destroy();
    }

    void Begin()
    {
        _stats ??= new(_skillSO!.Parameters);
        _team = _teamSO is null ? null : new(_teamSO);
        (_skills, _buffsDebuffs, _propertys, _objectStates, _specializations, _bonuses) = (new(), new(), new(), new(), new(), []);
        _equipment = new($"{Object.Number}", 100, register: false);
        OnInitEvent.Invoke(this);
    }
}
