namespace GAME.RPG.SKILLS.EDITOR;

/// <summary>Changes a number of whoever uses the skill, or of the current target.</summary>
public sealed class SkillNode_COMMON_ParameterCalculation : SkillNodeSO
{
    public enum ParameterSourceType { SELF, TARGET }

    /// <summary>Whenever it is reached, or once when the skill begins.</summary>
    public enum WorkType { EXECUTE, INIT }

    ParameterSourceType _parameterSourceType;
    WorkType _workType;

    /// <summary>What is changed.</summary>
    StatsGetter _statsGetter = new();
    StatsOperationType _statsOperationType;

    /// <summary>By how much, always among the user's numbers.</summary>
    StatsGetter _valueGetter = new();

    public override string Title => $"Parameter calculation {_statsGetter.BaseParameterSO?.ID}";

    public override void Init(SkillSO parent)
    {
        base.Init(parent);
        if (_workType == WorkType.INIT)
            Calculate();
    }

    public override void Execute()
    {
        if (_parameterSourceType == ParameterSourceType.TARGET && TargetSource is null)
            return;
        if (_workType == WorkType.EXECUTE)
            Calculate();
        ExecuteNext();
    }

    void Calculate()
    {
        var stats = _parameterSourceType == ParameterSourceType.SELF ? _statsGetter.GetStats(Source, WorldSkill) : _statsGetter.GetStats(TargetSource);
        if (stats is not null && _statsGetter.BaseParameterSO is { } parameter)
            stats.Operation(parameter, _valueGetter.GetValue(Source, WorldSkill), _statsOperationType, _statsGetter.ValueType);
    }
}

/// <summary>Goes on if a number compares as wanted.</summary>
public sealed class SkillNode_COMMON_ParameterComparsion : SkillNodeSO
{
    public enum SourceType { SELF, TARGET }

    public enum ComparerType { VALUE, PARAMETER }

    SourceType _sourceType;
    StatsGetter _sourceStatsGetter = new();
    ComparsionType _comparsionType;

    /// <summary>Whether it is compared with the values below or with other numbers.</summary>
    ComparerType _comparerType;
    SourceType _recieverType;
    float _minValue;
    float _maxValue;
    StatsGetter _recieverMinStatsGetter = new();
    StatsGetter _recieverMaxStatsGetter = new();
    bool _reverseResult;

    public override string Title => $"Is {_sourceStatsGetter.BaseParameterSO?.ID} {_comparsionType}  {_minValue} "
        + (_comparsionType == ComparsionType.BETWEEN ? $" and {_maxValue}" : "");

    public override void Execute()
    {
        var isOther = _comparerType == ComparerType.PARAMETER;
        if (TargetSource is null && (_sourceType == SourceType.TARGET || (isOther && _recieverType == SourceType.TARGET)))
            return;
        var value = Measure(_sourceStatsGetter, Of(_sourceType));
        var (min, max) = !isOther ? (_minValue, _maxValue)
            : (Measure(_recieverMinStatsGetter, Of(_recieverType)), Measure(_recieverMaxStatsGetter, Of(_recieverType)));
        if (MathUtils.CompareValues(_comparsionType, value, min, max) != _reverseResult)
            ExecuteNext();
    }

    ICalculationSource? Of(SourceType type) => type == SourceType.SELF ? Source : TargetSource;
}
