using ENGINE;

namespace GAME.BEHAVIOUR.TREE;

/// <summary>The identity of a signal that reaches a unit's behaviour tree from outside.</summary>
public sealed class BT_ExternalEventSO : BaseSO;

/// <summary>A signal addressed to one unit in the world.</summary>
public sealed class EVENT_BT_External(WorldUnit? worldUnit, BT_ExternalEventSO? externalEventSO) : GameEvent
{
    public readonly WorldUnit? worldUnit = worldUnit;
    public readonly BT_ExternalEventSO? externalEventSO = externalEventSO;
}

/// <summary>Sends a signal to the tree of a unit: what a button, a key or an animation is wired to.</summary>
public sealed class BT_ExternalEventHandler : SceneComponent
{
    BT_ExternalEventSO? _externalEventSO;

    [NonSerialized] Link<WorldUnit> _worldUnit;

    public void Init(WorldUnit? worldUnit) => _worldUnit = worldUnit;
    public void Invoke() => Invoke(_worldUnit);
    public void Invoke(WorldUnit? worldUnit) => GameEventsSystem.Trigger(new EVENT_BT_External(worldUnit, _externalEventSO));
}
