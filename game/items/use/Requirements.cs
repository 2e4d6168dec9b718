namespace GAME.ITEMS.USE;

/// <summary>Something that somebody must have or be.</summary>
public abstract class Requirement
{
    public abstract bool IsConditionsMet(ICalculationSource source);
}

/// <summary>Has something as good as this; how many doesn't matter.</summary>
public sealed class RequirementItem : Requirement
{
    GeneratedItemContainer _generatedItem = null!;

    public RequirementItem() { }
    public RequirementItem(GeneratedItemContainer generatedItem) => _generatedItem = generatedItem;

    public GeneratedItemContainer GeneratedItem => _generatedItem;

    public override bool IsConditionsMet(ICalculationSource source) => _generatedItem.Generate() is { } wanted && source.Storage?.HasItem(wanted) == true;
}

/// <summary>Has a number that compares as wanted.</summary>
public sealed class RequirementParameterValue : Requirement
{
    StatsGetter _statsGetter = new();
    ComparsionType _comparsionType;
    float _value;
    float _valueMax;

    public override bool IsConditionsMet(ICalculationSource source) =>
        MathUtils.CompareValues(_comparsionType, _statsGetter.GetValue(source), _value, _valueMax);
}

/// <summary>Has a property.</summary>
public sealed class RequirementProperty : Requirement
{
    PropertySO _propertySO = null!;

    public override bool IsConditionsMet(ICalculationSource source) => source.Propertys?.Has(_propertySO) == true;
}

/// <summary>The player has come to a point, or not yet.</summary>
public sealed class RequirementKeyPoint : IKeyPointUser
{
    KeyPointSO _keyPointSO = null!;
    bool _reverse;

    public bool IsConditionsMet() => _keyPointSO.KeyPointExist() != _reverse;
    KeyPointUse IKeyPointUser.UseOf(KeyPointSO keyPointSO) => KeyPointUse.ASKED;
}

/// <summary>A level is in a state, or in any other.</summary>
public sealed class RequirementLevel
{
    LevelSO? _levelSO;
    LevelSO.LevelState _state = LevelSO.LevelState.COMPLETE;
    bool _reverse;

    public bool IsConditionsMet() => Levels.Get(_levelSO) is { } level && (level.state == _state) != _reverse;
}
