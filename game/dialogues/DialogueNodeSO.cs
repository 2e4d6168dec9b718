using ENGINE.CONTENT;
using GAME.CORE.GRAPHS;

namespace GAME.DIALOGUES;

/// <summary>A step of a talk.</summary>
[Family("CS_Node_")]
public abstract class DialogueNodeSO : FlowNode<DialogueNodeSO, DialogueSO>
{
    /// <summary>Whether anything would follow it now: asked on the authored step, too.</summary>
    public virtual bool GoesOn => true;

    /// <summary>What it goes on for, or for the opposite of it; none where it goes on in any case.</summary>
    internal virtual (object What, bool IsReverse)? Condition => null;
}

/// <summary>Where a talk begins.</summary>
[Root]
public sealed class DialogueRootNode : DialogueNodeSO
{
    public override string Title => "Root node";
    public override void Execute() => ExecuteNext();
}
