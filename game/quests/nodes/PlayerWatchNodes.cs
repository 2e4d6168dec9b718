/*
 * These steps react to a unit's bag and numbers. The inventory step subscribes in Init and hears
 * changes until its Life ends, while the stats step subscribes only when it is executed and can
 * stop after the first news. The comparing step listens to nothing: it reads the numbers once, at
 * the moment it is executed, and decides at once. All three find their unit through a setting, and
 * without a unit they log an error and run nothing below them.
 */
using ENGINE;
using ENGINE.CONTENT;
using ENGINE.GRAPHS;

namespace GAME.RPG.QUEST;

/// <summary>Runs what is below it whenever something comes into somebody's bag or leaves it, from the quest's beginning.</summary>
public sealed class Q_Node_PLAYER_OnInventoryChangeEvent : QuestNodeSO, IChecked
{
    public enum UnitFindType { CURRENT_UNIT, UNIT_ID, UNIT_SO }

    public enum ExecuteNextType { ALWAYS, ON_EXACT_ITEM_SO }

    UnitFindType _unitFindType;
    string _unitID = "";

    /// <summary>For UNIT_SO.</summary>
    UnitSO? _unitSO;
    ExecuteNextType _executeNextType;

    /// <summary>For ON_EXACT_ITEM_SO.</summary>
    ItemSO? _itemSO;
    ModeType _modeType;

    public override string Title => $"On {_unitFindType} inventory change";

    public override void Init(QuestSO parent)
    {
        base.Init(parent);
        // Looked up once. If CurrentUnit changes later, this step goes on hearing the bag of the
        // unit found here.
        var unit = GetUnit();
        if (unit is null)
            GameLog.LogError($"Q_Node_PLAYER_OnInventoryChangeEvent: cant find unit by {_unitFindType}!");
        else
        {
            var storage = unit.Storage;
            // The storage events pass two values but Answer is given a handler for one, so item
            // and amount travel as a tuple.
            var added = Answer<(ItemContainer Item, float Amount)>(change => Hear("added", change.Item, change.Amount));
            var subtracted = Answer<(ItemContainer Item, float Amount)>(change => Hear("subtract", change.Item, change.Amount));
            storage.OnItemAdd += OnAdd;
            storage.OnItemSubtract += OnSubtract;
            // The storage can outlive the quest, so both handlers must come off when Life ends, or
            // changes to the bag would still call into this step.
            Life.OnEnd(() =>
            {
                storage.OnItemAdd -= OnAdd;
                storage.OnItemSubtract -= OnSubtract;
            });
            Trace("Init");

            void OnAdd(ItemContainer item, float amount) => added((item, amount));
            void OnSubtract(ItemContainer item, float amount) => subtracted((item, amount));
        }
        // Also reached when no unit was found, hence the null check on its ID.
        Trace($"Unit {unit?.ID} - exec type: {_executeNextType}");
    }

    /// <summary>
    /// The children run from Hear alone; the flow arriving here must not start them.
    /// </summary>
    public override void Execute() { }

    public override void OnDispose()
    {
        base.OnDispose();
        Trace("OnDispose");
    }

    public void Check(Problems problems)
    {
        if (_executeNextType == ExecuteNextType.ON_EXACT_ITEM_SO && _itemSO is null)
            problems.Add("itemSO is missing");
    }

    Unit? GetUnit() => _unitFindType switch
    {
        UnitFindType.CURRENT_UNIT => Units.Instance.CurrentUnit,
        UnitFindType.UNIT_ID => Unit.Get(_unitID),
        UnitFindType.UNIT_SO => Unit.Get(_unitSO?.ID),
        _ => null,
    };

    void Hear(string what, ItemContainer item, float amount)
    {
        Trace($"{what} item {item.SOID} - {amount}");
        // Kinds are compared by ID. The amount plays no part: adding 1 or taking 50 of the right
        // item runs the children once each.
        if (_executeNextType == ExecuteNextType.ALWAYS || item.SOID == _itemSO?.ID)
            ExecuteNext();
    }

    void Trace(string text)
    {
        if (_modeType == ModeType.DEBUG)
            GameLog.Log($"Q_Node_PLAYER_OnInventoryChangeEvent: {text}");
    }
}

/// <summary>Goes on when somebody's numbers change, or a certain one: once, or each time.</summary>
public sealed class Q_Node_PLAYER_OnStatsChangeEvent : QuestNodeSO, IChecked
{
    public enum UnitGetType { UNIT_ID, CURRENT_UNIT, FROM_PARAMETER }

    public enum LogicType { SINGLE_TIME, ALWAYS }

    public enum SubscribeType { ANY_STATS_CHANGE, PARAMETER_CHANGE }

    UnitGetType _unitGetType;
    string _unitID = "";
    string _unitParameterID = "";
    LogicType _logicType;
    SubscribeType _subscribeType;
    BaseParameterValueType _baseParameterValueType;

    /// <summary>For PARAMETER_CHANGE.</summary>
    BaseParameterSO? _baseParameterSO;

    /// <summary>
    /// Holds the subscriptions of the latest Execute; ending it removes them. Null until the step
    /// is first executed.
    /// </summary>
    [NonSerialized] Lifetime? _listening;
    /// <summary>
    /// True while the children run, so that changes they make are ignored.
    /// </summary>
    [NonSerialized] bool _isRunning;

    public override string Title => "On stats change event";
    public override bool WaitsForNews => true;

    public override void Execute()
    {
        // Comes first so that a second Execute replaces the old subscription. Otherwise one change
        // would be heard twice.
        _listening?.End();
        // Without a unit the flow stops here, and it takes another Execute to try again.
        if (GetUnit() is not { } unit)
        {
            GameLog.LogError("Q_Node_PLAYER_OnStatsChangeEvent: Unit not found!");
            return;
        }
        // Must exist before either Listen is called, as both hang their unsubscribing on it. As a
        // child of Life it can be ended alone, without ending the whole step.
        _listening = Life.Child();
        // The three cases differ in what is listened to: all stats with every change as news, one
        // parameter object, or all stats filtered by comparing a single result.
        if (_subscribeType == SubscribeType.ANY_STATS_CHANGE)
            Listen(unit.Stats, static () => true);
        else if (_baseParameterValueType is BaseParameterValueType.BASE or BaseParameterValueType.CURRENT)
            Listen(unit.Stats.Get(_baseParameterSO, _baseParameterValueType));
        else
        {
            // What is carried for a time is made anew with every change, and a sum is no parameter that could be listened to.
            var last = Read();
            // The event also comes for other numbers, so the result is compared with the last one.
            // From 10 to 12 is news; if another number then changes, 12 is still 12 and nothing
            // runs.
            Listen(unit.Stats, () =>
            {
                var before = last;
                // Stored on each event, even one that Hear will ignore. A change made by the
                // children thus becomes the new starting point and isn't reported later as news.
                last = Read();
                return last != before;
            });
        }

        float Read() => unit.Stats.GetResultValue(_baseParameterSO, _baseParameterValueType);
    }

    public void Check(Problems problems)
    {
        if (_subscribeType == SubscribeType.PARAMETER_CHANGE && _baseParameterSO is null)
            problems.Add("baseParameterSO is missing");
    }

    /// <summary>
    /// With FROM_PARAMETER, anything kept there that isn't a Unit counts as not found.
    /// </summary>
    Unit? GetUnit() => _unitGetType switch
    {
        UnitGetType.UNIT_ID => Unit.Get(_unitID),
        UnitGetType.CURRENT_UNIT => Units.Instance.CurrentUnit,
        UnitGetType.FROM_PARAMETER => Data.Get(_unitParameterID) as Unit,
        _ => null,
    };

    void Listen(Stats stats, Func<bool> isNews)
    {
        stats.OnStatsChangeEvent += OnChange;
        _listening!.OnEnd(() => stats.OnStatsChangeEvent -= OnChange);

        void OnChange(Stats _)
        {
            if (isNews())
                Hear();
        }
    }

    void Listen(BaseParameter? parameter)
    {
        // With no such parameter nothing is subscribed, and the step stays waiting.
        if (parameter is null)
            return;
        parameter.OnChangeEvent += OnChange;
        _listening!.OnEnd(() => parameter.OnChangeEvent -= OnChange);

        void OnChange(BaseParameter _) => Hear();
    }

    /// <summary>What the steps below it change themselves is no news to them.</summary>
    void Hear()
    {
        if (_isRunning)
            return;
        // Ended before the children run: if they lead back to this step, the new subscription made
        // by Execute must survive.
        if (_logicType == LogicType.SINGLE_TIME)
            _listening?.End();
        _isRunning = true;
        try
        {
            Enter(static node => node.ExecuteNext());
        }
        finally
        {
            // Reset even if a child throws, or the step would ignore all later changes.
            _isRunning = false;
        }
    }
}

/// <summary>Compares one of somebody's numbers: goes on if it holds, or takes a branch.</summary>
public sealed class Q_Node_PLAYER_WorldUnitParameterCompare : QuestNodeSO
{
    public enum WorldUnitGetType { CURRENT_UNIT, LOAD_FROM_PARAMETER_WORLD_UNIT, LOAD_FROM_PARAMETER_UNIT, UNIT_ID }

    /// <summary>Another number of theirs, or one of the run.</summary>
    public enum ValueGetType { STATS, SAVE }

    public enum LogicType { SINGLE, IF }

    public enum PercentType { IS_VALUE, IS_PERCENT_OF }

    WorldUnitGetType _worldUnitGetType;
    /// <summary>
    /// The key for both LOAD_FROM_PARAMETER kinds. They differ in the type expected there: a
    /// WorldUnit, whose Unit is taken, or a Unit itself.
    /// </summary>
    string _saveID = "WORLD_UNIT_1";
    string _unitID = "UNIT_1";
    LogicType _logicType;
    StatsGetter _sourceParameterGetter = new();

    /// <summary>Whether the number itself counts, or its share of the next one.</summary>
    PercentType _percentSourceType;
    StatsGetter _perncentSourceOfParameterGetter = new();

    /// <summary>What a whole share is called.</summary>
    float _perncentMod = 100;
    ComparsionType _comparsionType;
    ValueGetType _valueGetType;
    StatsGetter _compareParameterGetter = new();

    /// <summary>The upper end, for BETWEEN.</summary>
    StatsGetter _compareParameterMaxGetter = new();
    string _valueSaveID = "VALUE_PARAMETER";
    string _valueMaxSaveID = "VALUE_MAX_PARAMETER";
    ModeType _modeType;

    public override NodeFlow Flow => _logicType == LogicType.IF ? NodeFlow.YES_NO : NodeFlow.ALL;
    public override string Title => $"World unit parameter {_sourceParameterGetter.BaseParameterSO?.ID} compare {_comparsionType}";

    public override void Execute()
    {
        // With no unit neither branch is taken, not even the one for "no" under IF.
        if (GetUnit() is not { } unit)
        {
            GameLog.LogError("Q_Node_PLAYER_WorldUnitParameterCompare: World unit not founded!");
            return;
        }
        var source = _sourceParameterGetter.GetValue(unit);
        Trace($"1. Source value {source}");
        if (_percentSourceType == PercentType.IS_PERCENT_OF)
        {
            var whole = _perncentSourceOfParameterGetter.GetValue(unit);
            // With the default of 100, 30 out of 120 becomes 25, so the limits must be given on
            // that same scale. A whole of 0 doesn't throw: the floating-point result is infinity
            // or not a number, and goes into the comparison as such.
            source = source / whole * _perncentMod;
            Trace($"2. Source value {source} as percent from {whole} value");
        }
        // Both ends are read whatever the comparison is. Limits from STATS belong to the same unit
        // as the source, while those from SAVE come from Data.
        var (least, most) = _valueGetType switch
        {
            ValueGetType.STATS => (_compareParameterGetter.GetValue(unit), _compareParameterMaxGetter.GetValue(unit)),
            ValueGetType.SAVE => (Data.Get<float>(_valueSaveID), Data.Get<float>(_valueMaxSaveID)),
            _ => (0, 0),
        };
        var holds = MathUtils.CompareValues(_comparsionType, source, least, most);
        Trace($"3. Compare value: {least} / {most}.  4. Result value: {holds}");
        // Under IF child 0 is for yes and child 1 for no, in line with the YES_NO flow. Under
        // SINGLE a comparison that fails runs nothing, and the numbers aren't looked at again
        // until the next Execute.
        if (_logicType == LogicType.IF)
            ExecuteChild(holds ? 0 : 1);
        else if (holds)
            ExecuteNext();
    }

    Unit? GetUnit() => _worldUnitGetType switch
    {
        WorldUnitGetType.CURRENT_UNIT => Units.Instance.CurrentUnit,
        WorldUnitGetType.UNIT_ID => Unit.Get(_unitID),
        WorldUnitGetType.LOAD_FROM_PARAMETER_WORLD_UNIT => (Kept() as WorldUnit)?.Unit,
        WorldUnitGetType.LOAD_FROM_PARAMETER_UNIT => Kept() as Unit,
        _ => null,
    };

    /// <summary>
    /// Tells a missing key from an empty value in the log, though both return null and end as "no
    /// unit" in Execute. A value of the wrong type isn't logged here; the cast in GetUnit turns it
    /// into null.
    /// </summary>
    object? Kept()
    {
        var kept = Data.Get(_saveID);
        if (!Data.Contain(_saveID))
            GameLog.Log($"Q_Node_PLAYER_WorldUnitParameterCompare: Data dont contain parameter: {_saveID}");
        else if (kept is null)
            GameLog.Log($"Q_Node_PLAYER_WorldUnitParameterCompare: No data in parameter: {_saveID}");
        return kept;
    }

    void Trace(string text)
    {
        if (_modeType == ModeType.DEBUG)
            GameLog.Log($"Q_Node_PLAYER_WorldUnitParameterCompare: {text}");
    }
}
