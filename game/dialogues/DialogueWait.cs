using ENGINE;

namespace GAME.DIALOGUES;

/// <summary>Shows a talk, and calls when it is over. Of several showings only the latest counts.</summary>
public sealed class DialogueWait(DialogueSO dialogueSO, Action over)
{
    Link<DialogueTree> _dialogueTree;

    public void Show() => GameEventsSystem.Trigger(new EVENT_ShowDialogue(dialogueSO, OnDialogueCallback));

    /// <summary>Waits no longer. The talk goes on.</summary>
    public void End()
    {
        _dialogueTree.Value?.OnDisposeEvent -= DialogueTree_OnDisposeEvent;
        _dialogueTree = default;
    }

    void OnDialogueCallback(DialogueTree dialogueTree)
    {
        End();
        _dialogueTree = dialogueTree;
        dialogueTree.OnDisposeEvent += DialogueTree_OnDisposeEvent;
    }

    void DialogueTree_OnDisposeEvent(DialogueSO ended)
    {
        End();
        over();
    }
}
