using ENGINE;

namespace GAME.RPG.PROGRESSION;

/// <summary>Tells when somebody's level or experience changes.</summary>
public sealed class ProgressionHandler : SceneComponent
{
    public SceneEvent<float> OnLevelChangeEvent = new();
    public SceneEvent<float> OnExpirienceChangeEvent = new();

    /// <summary>Whose numbers these are: the unit's, or those of one of its specializations.</summary>
    StatsGetter _statsGetter = new();

    [NonSerialized] BaseParameter? _levelParameter, _expirienceParameter;

    public void Init(ICalculationSource? source)
    {
        Leave();
        var stats = Watched(source);
        _levelParameter = stats?.GetBase(BaseParameterType.LEVEL);
        _expirienceParameter = stats?.GetCurrent(BaseParameterType.EXPIRIENCE);
        Listen();
    }

    protected override void OnEnable() => Listen();
    protected override void OnDisable() => Leave();

    /// <summary>What a calling amounts to is added up at each question and never changes; its own numbers do.</summary>
    Stats? Watched(ICalculationSource? source) => _statsGetter.DataType == StatsDataType.SPECIALIZATION
        ? source?.Specializations?.Get(_statsGetter.SpecializationSO)?.Stats
        : _statsGetter.GetStats(source);

    void Listen()
    {
        Leave();
        if (_levelParameter is not null)
            _levelParameter.OnChangeEvent += TellLevel;
        if (_expirienceParameter is not null)
            _expirienceParameter.OnChangeEvent += TellExpirience;
    }

    void Leave()
    {
        if (_levelParameter is not null)
            _levelParameter.OnChangeEvent -= TellLevel;
        if (_expirienceParameter is not null)
            _expirienceParameter.OnChangeEvent -= TellExpirience;
    }

    void TellLevel(BaseParameter parameter) => OnLevelChangeEvent.Invoke(parameter.Value);
    void TellExpirience(BaseParameter parameter) => OnExpirienceChangeEvent.Invoke(parameter.Value);
}
