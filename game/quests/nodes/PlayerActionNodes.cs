using ENGINE.CONTENT;
using ENGINE.GRAPHS;

namespace GAME.RPG.QUEST;

/// <summary>Gives experience to the player, to one of their callings, or to all their things of a kind.</summary>
public sealed class Q_Node_PLAYER_AddExpirience : QuestNodeSO, IChecked
{
    public enum AddExpirienceType { TO_UNIT, TO_SPECIALIZATION, TO_ITEM }

    AddExpirienceType _addExpirienceType;
    float _expirience;

    /// <summary>With what the levels give that are reached by it.</summary>
    bool _addWithBonuses;
    SpecializationSO? _specializationSO;
    ItemSO? _itemSO;

    public override string Title => $"Add expirience {_addExpirienceType}";

    public override void Execute()
    {
        if (Units.Instance.CurrentUnit is { } unit)
            Give(unit);
        ExecuteNext();
    }

    public void Check(Problems problems)
    {
        if (_addExpirienceType == AddExpirienceType.TO_SPECIALIZATION && _specializationSO is null)
            problems.Add("specializationSO is missing");
        if (_addExpirienceType == AddExpirienceType.TO_ITEM && _itemSO is null)
            problems.Add("itemSO is missing");
    }

    void Give(Unit unit)
    {
        switch (_addExpirienceType)
        {
            case AddExpirienceType.TO_UNIT:
                ProgressionSystem.AddExpirience(unit, _expirience, _addWithBonuses, true);
                break;
            case AddExpirienceType.TO_SPECIALIZATION:
                ProgressionSystem.AddExpirience(unit.Specializations.Get(_specializationSO!), _expirience, _addWithBonuses, true);
                break;
            case AddExpirienceType.TO_ITEM:
                foreach (var stack in unit.Storage.GetByType(_itemSO!))
                    ProgressionSystem.AddExpirience(stack, _expirience, _addWithBonuses);
                break;
        }
    }
}

/// <summary>Gives buffs to whoever carries a tag, or takes them away. The next step stands beside it.</summary>
public sealed class Q_Node_PLAYER_AddRemoveBuff : QuestNodeSO
{
    AddRemoveType _addRemoveType;
    List<TagSO> _tagsSO = [];
    List<BuffDebuffSO> _buffDebuffSO = [];

    public override NodeFlow Flow => NodeFlow.PASSED_OVER;
    public override string Title => $"{_addRemoveType} buffs";

    public override void Execute()
    {
        foreach (var source in TaggedSources.Find(_tagsSO))
            foreach (var buffDebuffSO in _buffDebuffSO)
                if (_addRemoveType == AddRemoveType.ADD)
                    source.BuffsDebuffs?.Add(buffDebuffSO);
                else
                    source.BuffsDebuffs?.Remove(buffDebuffSO);
    }
}

/// <summary>Brings somebody into a situation, or out of one, or out of all.</summary>
public sealed class Q_Node_PLAYER_AddRemoveState : QuestNodeSO, IChecked
{
    /// <summary>Whoever the player was when this run began, or somebody whom the run has noted.</summary>
    public enum UnitGetType { SELF, FROM_PARAMETER }

    UnitGetType _unitGetType;
    string _unitParameterID = StructureKey.UNIT;
    AddRemoveType _addRemoveType;
    ObjectStateSO? _objectStateSO;
    bool _clearAll;

    [NonSerialized] Unit? _source;

    public override string Title => $"{_addRemoveType} unit state {_objectStateSO?.ID}";

    public override void Init(QuestSO parent)
    {
        base.Init(parent);
        _source = Units.Instance.CurrentUnit;
    }

    public override void Execute()
    {
        if ((_unitGetType == UnitGetType.SELF ? _source : Data.Get(_unitParameterID) as Unit)?.States is not { } states)
            return;
        if (_clearAll)
            states.Clear();
        else if (_addRemoveType == AddRemoveType.ADD)
            states.Add(_objectStateSO);
        else
            states.Remove(_objectStateSO);
        ExecuteNext();
    }

    public void Check(Problems problems)
    {
        if (_objectStateSO is null && !_clearAll)
            problems.Add("objectStateSO is missing");
    }
}

/// <summary>Reckons with one of the player's numbers.</summary>
public sealed class Q_Node_PLAYER_ChangeUnitParameter : QuestNodeSO
{
    StatsGetter _parameterGetter = new();
    MathOperationType _mathOperationType;
    StatsGetter _valueGetter = new();

    public override string Title => $"Change unit parameter {_parameterGetter.BaseParameterSO?.ID}";

    public override void Execute()
    {
        if (Units.Instance.CurrentUnit is { } unit && _parameterGetter.GetParameter(unit) is { } parameter)
        {
            parameter.Value = MathUtils.MathOperation(_mathOperationType, parameter.Value, _valueGetter.GetValue(unit));
            _parameterGetter.GetStats(unit)!.Set(parameter, _parameterGetter.ValueType);
        }
        ExecuteNext();
    }
}

/// <summary>Sets numbers of whatever carries a tag, drawn anew for each.</summary>
public sealed class Q_Node_PLAYER_SetParameterValue : QuestNodeSO
{
    List<TagSO> _tagsSO = [];
    List<BaseParameterValueType> _parameterValueTypes = [];
    List<GeneratedBaseParameter> _parameters = [];

    public override string Title => "Set parameter value";

    public override void Execute()
    {
        foreach (var source in TaggedSources.Find(_tagsSO))
            foreach (var generated in _parameters)
            {
                var parameter = generated.Generate();
                foreach (var type in _parameterValueTypes)
                    source.Stats?.Set(parameter, type);
            }
        ExecuteNext();
    }
}

static class TaggedSources
{
    /// <summary>Whoever has numbers and carries one of the tags.</summary>
    public static List<ICalculationSource> Find(List<TagSO> tagsSO) =>
        [.. tagsSO.SelectMany(tagSO => tagSO.FindObjectsAllOfType<ICalculationSource>()).OfType<ICalculationSource>()];
}
