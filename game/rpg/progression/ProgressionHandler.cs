using ENGINE;

namespace GAME.RPG.PROGRESSION;

/// <summary>Tells when somebody's level or experience changes.</summary>
public sealed class ProgressionHandler : Follower<Stats>
{
    public SceneEvent<float> OnLevelChangeEvent = new();
    public SceneEvent<float> OnExpirienceChangeEvent = new();

    /// <summary>Whose numbers these are: the unit's, or those of one of its specializations.</summary>
    StatsGetter _statsGetter = new();

    [NonSerialized] BaseParameter? _levelParameter, _expirienceParameter;

    public void Init(ICalculationSource? source) => Follow(Watched(source));

    protected override void Listen(Stats stats)
    {
        (_levelParameter, _expirienceParameter) = (stats.GetBase(BaseParameterType.LEVEL), stats.GetCurrent(BaseParameterType.EXPIRIENCE));
        _levelParameter?.OnChangeEvent += TellLevel;
        _expirienceParameter?.OnChangeEvent += TellExpirience;
    }

    protected override void Leave(Stats stats)
    {
        _levelParameter?.OnChangeEvent -= TellLevel;
        _expirienceParameter?.OnChangeEvent -= TellExpirience;
    }

    /// <summary>What a calling amounts to is added up at each question and never changes; its own numbers do.</summary>
    Stats? Watched(ICalculationSource? source) => _statsGetter.DataType == StatsDataType.SPECIALIZATION
        ? source?.Specializations?.Get(_statsGetter.SpecializationSO)?.Stats
        : _statsGetter.GetStats(source);

    void TellLevel(BaseParameter parameter) => OnLevelChangeEvent.Invoke(parameter.Value);
    void TellExpirience(BaseParameter parameter) => OnExpirienceChangeEvent.Invoke(parameter.Value);
}
