using ENGINE;

namespace GAME.BEHAVIOUR.TREE;

/// <summary>The identity of a signal that reaches a unit's behaviour tree from outside.</summary>
public sealed class BT_ExternalEventSO : BaseSO;

/// <summary>A signal addressed to one unit in the world.</summary>
public sealed class EVENT_BT_External(SceneComponent worldUnit, BT_ExternalEventSO? externalEventSO) : GameEvent
{
    public readonly SceneComponent worldUnit = worldUnit;
    public readonly BT_ExternalEventSO? externalEventSO = externalEventSO;
}
