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
        var stats = source is null ? null : _statsGetter.GetStats(source, null);
        _levelParameter = stats?.GetBase(BaseParameterType.LEVEL);
        _expirienceParameter = stats?.GetCurrent(BaseParameterType.EXPIRIENCE);
        Listen();
    }

    protected override void OnEnable() => Listen();
    protected override void OnDisable() => Leave();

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
