using ENGINE;
using GAME.BEHAVIOUR.TREE;

namespace GAME.DEBUG;

/// <summary>Starts a behaviour tree by hand.</summary>
public sealed class DEBUG_BehaviourTree : SceneComponent
{
    public SceneEvent<BehaviourTreeSO, Structure> OnInitEvent = new();
    BehaviourTreeSO _behaviourTreeSO = null!;

    public void Invoke() => OnInitEvent.Invoke(_behaviourTreeSO, new());
}
