/*
 * Links behaviour trees to events in both directions. One action waits for a signal: Hear stores
 * the success, the next OnUpdate reports it and OnStop clears it. The other two raise an event
 * when they act.
 */
using GAME.BEHAVIOUR.GAMEFLOW;

namespace GAME.BEHAVIOUR.TREE;

/// <summary>Succeeds once after a signal from outside, and fails until then.</summary>
public sealed class ACTION_EVENTS_ExternalEvent : BehaviourActionSO
{
    BT_ExternalEventSO _externalEventSO = null!;

    [NonSerialized] BehaviourState _state;

    public override string Title => $"External event {_externalEventSO?.ID}";

    public override void Init(Structure data)
    {
        base.Init(data);
        _state = BehaviourState.Failure;
        GameEventsSystem.Listen<EVENT_BT_External>(Life, Hear);
    }

    public override BehaviourState OnUpdate() => _state;
    public override void OnStop() => _state = BehaviourState.Failure;

    /// <summary>
    /// Doesn't ask whether the action is running, so a signal that comes between two runs stays
    /// stored until OnUpdate reads it. Signals for other units or other events change nothing.
    /// </summary>
    void Hear(EVENT_BT_External signal)
    {
        if (signal.worldUnit == Unit && BaseSO.IsEqual(signal.externalEventSO, _externalEventSO))
            _state = BehaviourState.Success;
    }
}

/// <summary>Raises an event of the game's flow.</summary>
public sealed class ACTION_EVENTS_InvokeGameBehaviourEvent : InstantAction
{
    GameBehaviourEventSO? _gameBehaviourEventSO;

    public override string Title => $"Invoke game behaviour event: {_gameBehaviourEventSO?.ID}";
    /// <summary>
    /// Goes out even when no event is set, so listeners can receive null.
    /// </summary>
    protected override void Act() => GameEventsSystem.Trigger(new EVENT_GameBehaviourEvent(_gameBehaviourEventSO));
}

/// <summary>Raises an event that things of the scene listen to.</summary>
public sealed class ACTION_EVENTS_InvokeGameEvent : InstantAction
{
    GameEventSO? _gameEventSO;

    public override string Title => $"Invoke game event {_gameEventSO?.ID}";
    protected override void Act() => _gameEventSO?.Invoke();
}
