using ENGINE;
using ENGINE.GRAPHS;

namespace GAME.BEHAVIOUR.GAMEFLOW;

public enum LogicType { AWAIT, IF_ELSE }

/// <summary>Asks whether a refilling number is above 0: waits until it is, or takes one of two branches.</summary>
public sealed class GB_Node_TIMERS_OnTimeValueEvent : GameBehaviourNodeSO
{
    TimedValueSO _timedValueSO = null!;
    LogicType _logicType;

    [NonSerialized] float _lastValue;

    public override NodeFlow Flow => _logicType == LogicType.IF_ELSE ? NodeFlow.YES_NO : NodeFlow.ALL;
    public override string Title => $"On time value {_timedValueSO?.ID} event";

    public override void Init(GameBehaviourSO parent)
    {
        base.Init(parent);
        if (_logicType != LogicType.AWAIT)
            return;
        Follow(Find, value => value.OnChangeEvent += OnChange, value => value.OnChangeEvent -= OnChange);
        _ = Refill();
    }

    public override void Execute()
    {
        var isReady = _timedValueSO.TimedValue.Value > 0;
        if (_logicType == LogicType.IF_ELSE)
            ExecuteChild(isReady ? 0 : 1);
        else if (_logicType == LogicType.AWAIT && isReady)
            ExecuteNext();
    }

    TimedValue Find()
    {
        var timedValue = _timedValueSO.TimedValue;
        _lastValue = timedValue.Value;
        return timedValue;
    }

    /// <summary>A number refills when somebody reads it, and nobody else in the scene may.</summary>
    async Work Refill()
    {
        while (true)
        {
            await Life.RealSeconds(1);
            _timedValueSO.TimedValue.Update();
        }
    }

    /// <summary>The number tells of each refilling twice, and of those that it had no room for.</summary>
    void OnChange()
    {
        var value = _timedValueSO.TimedValue.Value;
        if (value == _lastValue)
            return;
        _lastValue = value;
        Enter(static node => node.Execute());
    }
}

/// <summary>Adds to a refilling number; a negative value spends.</summary>
public sealed class GB_Node_TIMERS_TimeValueAddValue : GameBehaviourNodeSO
{
    TimedValueSO _timedValueSO = null!;
    float _value;

    public override string Title => $"{_timedValueSO?.ID} add value";

    public override void Execute()
    {
        _timedValueSO.TimedValue.Value += _value;
        ExecuteNext();
    }
}
