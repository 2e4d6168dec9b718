namespace GAME.DIALOGUES;

/// <summary>Begins a talk. Whoever wants to know its end gets its runner, before the call returns.</summary>
public sealed class EVENT_ShowDialogue(DialogueSO dialogueSO, Action<DialogueTree>? callbackAction) : GameEvent
{
    public readonly DialogueSO dialogueSO = dialogueSO;
    public readonly Action<DialogueTree>? callbackAction = callbackAction;
}

/// <summary>Asks the player something. The callback takes the index of the answer.</summary>
public sealed class EVENT_DialogueOptions(DialogueOptions options, Action<int> callbackAction) : GameEvent
{
    public readonly DialogueOptions options = options;
    public readonly Action<int> callbackAction = callbackAction;
}
