using ENGINE.CONTENT;
using GAME.CORE.GRAPHS;

namespace GAME.DIALOGUES;

/// <summary>A step of a talk.</summary>
[Family("CS_Node_")]
public abstract class DialogueNodeSO : FlowNode<DialogueNodeSO, DialogueSO>
{
    /// <summary>Whether anything would follow it now: asked on the authored step, too.</summary>
    public virtual bool GoesOn => true;
}

/// <summary>Where a talk begins.</summary>
[Root]
public sealed class DialogueRootNode : DialogueNodeSO
{
    public override string Title => "Root node";
    public override void Execute() => ExecuteNext();
}
