using ENGINE.CONTENT;
using ENGINE.DRAWING;

namespace GAME.RPG.COMBAT;

/// <summary>How often somebody can have a buff at once.</summary>
public enum BuffDebuffType { MULTI, SINGLE }

public enum BuffDebuffTimeType { UNLIMITED, TIMED }

/// <summary>What a second one does to a buff that one can have only once.</summary>
public enum BuffDebuffParameterMathType { RESET, SUMMARIZE }

/// <summary>Whether a buff's numbers count for whoever has it.</summary>
public enum BuffDebuffStatsAdderType { SELF_ONLY, SUMMARIZE_TO_UNIT }

/// <summary>An effect that somebody is under, good or bad, for a time or for good.</summary>
public sealed class BuffDebuffSO : LocalizationSO, IChecked
{
    Sprite? _icon;

    /// <summary>What is seen of it; none shows what the pool has for all.</summary>
    WorldBuffDebuff? _template;
    BuffDebuffType _buffDebuffType;

    /// <summary>Used by whoever has the buff as soon as it begins.</summary>
    SkillSO? _skillSO;
    BuffDebuffTimeType _buffDebuffTimeType;

    /// <summary>Which of the buff's own parameters holds its seconds.</summary>
    BaseParameterSO? _durationParameterSO;
    List<GeneratedBaseParameter> _parameters = [];
    BuffDebuffParameterMathType _parameterMathType;

    /// <summary>What is summarized.</summary>
    ParameterExchangerSO? _parameterExchangerSO;
    BuffDebuffStatsAdderType _parameteStatsAdderType;
    List<PropertySO> _propertys = [];

    public Sprite? Icon => _icon;
    public WorldBuffDebuff? Template => _template;
    public BuffDebuffType BuffDebuffType => _buffDebuffType;
    public SkillSO? SkillSO => _skillSO;
    public BuffDebuffTimeType BuffDebuffTimeType => _buffDebuffTimeType;
    public BaseParameterSO? DurationParameterSO => _durationParameterSO;
    public List<GeneratedBaseParameter> Parameters => _parameters;
    public BuffDebuffParameterMathType ParameterMathType => _parameterMathType;
    public ParameterExchangerSO? ParameterExchangerSO => _parameterExchangerSO;
    public BuffDebuffStatsAdderType StatsAdderType => _parameteStatsAdderType;
    public List<PropertySO> Propertys => _propertys;

    public static BuffDebuffSO? Get(string ID) => GameResources.GetData<BuffDebuffSO>(ID);

    public void Check(Problems problems)
    {
        if (_buffDebuffTimeType == BuffDebuffTimeType.TIMED && _durationParameterSO is null)
            problems.Add("is over at once: \"durationParameterSO\" says which of its parameters holds the seconds");
        if (_buffDebuffType == BuffDebuffType.SINGLE && _parameterMathType == BuffDebuffParameterMathType.SUMMARIZE && _parameterExchangerSO is null)
            problems.Add("adds nothing the second time: \"parameterExchangerSO\" says what is summarized");
    }
}
