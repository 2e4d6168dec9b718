using ENGINE;

namespace GAME.BEHAVIOUR.TREE;

/// <summary>Base of the actions that tell a controller on the unit's body what to do. They are over at once, unless they say otherwise.</summary>
public abstract class ControllerAction<T> : BehaviourActionSO where T : SceneComponent
{
    /// <summary>Of the part that has the controller.</summary>
    protected TagSO _tagSO = null!;

    [NonSerialized] Link<T> _controller;

    public override TagSO? BodyTag => _tagSO;

    /// <summary>New looks bring one of their own.</summary>
    protected T? Controller => _controller.Value ?? Find();

    /// <summary>What the log says about a body without one.</summary>
    protected abstract string Missing { get; }

    public override void Init(Structure data)
    {
        base.Init(data);
        if (Find() is null)
            GameLog.LogError(Missing);
    }

    public override BehaviourState OnUpdate() => BehaviourState.Success;

    T? Find() => _controller = _tagSO.GetComponent<T>(Unit?.Object);
}
