using ENGINE;
using ENGINE.GRAPHS;

namespace GAME.RPG.SKILLS.EDITOR;

/// <summary>Does nothing but hold what stands below it together.</summary>
public sealed class SkillNode_COMMON_Empty : SkillNodeSO
{
    public override string Title => "EMPTY";
    public override void Execute() => ExecuteNext();
}

/// <summary>Goes on if whoever uses the skill has a property.</summary>
public sealed class SkillNode_COMMON_ContainProperty : SkillNodeSO
{
    PropertySO _propertySO = null!;

    public override string Title => "Contain property";

    public override void Execute()
    {
        if (Source?.Propertys?.Has(_propertySO) == true)
            ExecuteNext();
    }
}

/// <summary>Goes on once in each use of the skill.</summary>
public sealed class SkillNode_COMMON_OneTimeExecute : SkillNodeSO
{
    [NonSerialized] bool _isExecuted;

    public override string Title => "One time execute";
    public override bool IsRare => true;

    public override void Init(SkillSO parent)
    {
        base.Init(parent);
        _isExecuted = false;
    }

    public override void Execute()
    {
        if (_isExecuted)
            return;
        _isExecuted = true;
        ExecuteNext();
    }
}

/// <summary>Goes on when its time comes: once, so many times, always, while it lasts or from then on.</summary>
public sealed class SkillNode_COMMON_TimeCondition : SkillNodeSO
{
    /// <summary>In seconds.</summary>
    StatsGetter _statsGetter = new();
    TimeConditionType _timeConditionType;
    StatsGetter _statsGetterRepetCount = new();

    [NonSerialized] int _currentRepeatCount;
    [NonSerialized] bool _isEnded;
    [NonSerialized] float _duration, _currentDuration;

    public override string Title => $"Time condition {_timeConditionType}";
    public override bool IsRare => _timeConditionType is not (TimeConditionType.WHILE_DO or TimeConditionType.DO_AFTER);

    public override void Init(SkillSO parent)
    {
        base.Init(parent);
        _duration = _currentDuration = Measure(_statsGetter);
        (_currentRepeatCount, _isEnded) = (Maths.ToInt(Measure(_statsGetterRepetCount)), false);
    }

    public override void Execute()
    {
        if (_isEnded || WorldSkill.IsDisposed)
            return;
        if (_timeConditionType == TimeConditionType.DO_AFTER && _currentDuration <= 0)
        {
            ExecuteNext();
            return;
        }
        _currentDuration -= Time.Delta;
        switch (_timeConditionType)
        {
            case TimeConditionType.SINGLE_TIME when _currentDuration <= 0:
                _isEnded = true;
                ExecuteNext();
                break;
            case TimeConditionType.REPEAT_TIME or TimeConditionType.REPEAT_ALWAYS when _currentDuration <= 0:
                _currentDuration = _duration;
                _isEnded = _timeConditionType == TimeConditionType.REPEAT_TIME && --_currentRepeatCount <= 0;
                ExecuteNext();
                break;
            case TimeConditionType.WHILE_DO when _currentDuration >= 0:
                ExecuteNext();
                break;
            case TimeConditionType.WHILE_DO:
                _isEnded = true;
                break;
        }
    }
}

/// <summary>Takes one branch at random, the same all through a use of the skill.</summary>
public sealed class SkillNode_COMMON_Random : SkillNodeSO
{
    [NonSerialized] int _index;

    public override NodeFlow Flow => NodeFlow.CHOICE;
    public override string Title => "Random";

    public override void Init(SkillSO parent)
    {
        base.Init(parent);
        _index = GameRandom.GetInt(0, childrens.Count);
    }

    public override void Execute() => ExecuteChild(_index);
}

/// <summary>Runs the steps of another skill as if they stood here.</summary>
public sealed class SkillNode_COMMON_SubTree : SkillNodeSO
{
    SkillSO _skillSO = null!;

    public override NodeFlow Flow => NodeFlow.PASSED_OVER;
    public override string Title => $"Sub tree {_skillSO?.ID}";
    protected override SkillSO? Embedded => _skillSO;
    public SkillSO? Tree => Inner;
    public override void Execute() => ExecuteWithin();
}

/// <summary>Takes the first branch with a chance that a number gives, else the second.</summary>
public sealed class SkillNode_RANDOM_IsChanceFromParameter : SkillNodeSO
{
    public enum SourceType { SELF, TARGET }

    SourceType _sourceType;
    StatsGetter _chanceParameterGetter = new();
    bool _useMin;
    float _minValue;
    bool _useMax;
    float _maxValue;

    /// <summary>The number that means always.</summary>
    float _valueMod = 100;

    public override NodeFlow Flow => NodeFlow.YES_NO;
    public override string Title => $"Is chance from {_sourceType} parameter (true <--  | false -->)";

    public override void Init(SkillSO parent)
    {
        base.Init(parent);
        if (childrens.Count != 2)
            GameLog.LogError($"SkillNode_RANDOM_IsChanceFromParameter: Skill {parent.ID} - node ({guid}) has more or less than 2 children!");
    }

    public override void Execute()
    {
        if (_sourceType == SourceType.TARGET && TargetSource is null)
            return;
        var value = _chanceParameterGetter.GetValue(_sourceType == SourceType.SELF ? Source : TargetSource, WorldSkill);
        if (_useMin)
            value = Math.Max(value, _minValue);
        if (_useMax)
            value = Math.Min(value, _maxValue);
        ExecuteChild(GameRandom.IsChance(MathF.Abs(value) / _valueMod) ? 0 : 1);
    }
}
