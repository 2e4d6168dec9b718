using GAME.BEHAVIOUR.TREE;

namespace GAME.BEHAVIOUR.GAMEFLOW;

/// <summary>Raises an event of the game's flow.</summary>
public sealed class GB_Node_EVENTS_EventInvoke : GameBehaviourNodeSO
{
    GameBehaviourEventSO? _gameBehaviourEventSO;

    public override string Title => $"Event invoke: {_gameBehaviourEventSO?.ID}";

    public override void Execute()
    {
        GameEventsSystem.Trigger(new EVENT_GameBehaviourEvent(_gameBehaviourEventSO));
        ExecuteNext();
    }
}

/// <summary>Runs its children each time an event of the game's flow is raised.</summary>
public sealed class GB_Node_EVENTS_EventListener : GameBehaviourNodeSO
{
    GameBehaviourEventSO? _gameBehaviourEventSO;

    public override string Title => $"Event listener: {_gameBehaviourEventSO?.ID}";

    public override void Init(GameBehaviourSO parent)
    {
        base.Init(parent);
        Listen<EVENT_GameBehaviourEvent>(gameEvent =>
        {
            if (BaseSO.IsEqual(gameEvent.gameBehaviourEventSO, _gameBehaviourEventSO))
                ExecuteNext();
        });
    }

    public override void Execute() { }
}

/// <summary>Sends an external event to the behaviour tree of a unit in the world.</summary>
public sealed class GB_Node_EVENTS_InvokeBTEvent : GameBehaviourNodeSO
{
    BT_ExternalEventSO? _externalEventSO;
    string _worldUnitSaveID = StructureKey.WORLD_UNIT;

    public override string Title => $"Invoke BT {_externalEventSO?.ID} event";

    public override void Execute()
    {
        if (Data.Get<WorldUnit>(_worldUnitSaveID) is not { } worldUnit)
            return;
        GameEventsSystem.Trigger(new EVENT_BT_External(worldUnit, _externalEventSO));
        ExecuteNext();
    }
}
