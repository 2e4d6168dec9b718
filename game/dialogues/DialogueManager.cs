using ENGINE;

namespace GAME.DIALOGUES;

/// <summary>Makes a runner for each talk that somebody wants. A scene has one.</summary>
public sealed class DialogueManager : SceneComponent
{
    DialogueTree _prefab = null!;

    /// <summary>Hears who wants a talk, as it does by itself while it is switched on.</summary>
    public void Init() => GameEventsSystem.Listen<EVENT_ShowDialogue>(WhileActive, OnShowDialogue);

    /// <summary>Runs up to the first question before it returns.</summary>
    public DialogueTree ShowDialogue(DialogueSO dialogueSO)
    {
        var runner = SceneObject.Create(_prefab);
        runner.Init(GetDialogue(dialogueSO));
        runner.Invoke();
        return runner;
    }

    public void ShowDialogue(DialogueSO dialogueSO, Action<DialogueTree>? callbackAction)
    {
        var runner = ShowDialogue(dialogueSO);
        callbackAction?.Invoke(runner);
    }

    /// <summary>A moment later, when whatever else happens now is over.</summary>
    public void ShowDialogueAsync(DialogueSO dialogueSO, Action<DialogueTree>? callbackAction) => _ = ShowLater(dialogueSO, callbackAction);

    /// <summary>The save's record of a talk, made at its first showing.</summary>
    public Dialogue GetDialogue(DialogueSO dialogueSO) => Dialogue.GetBySOID(dialogueSO) ?? new Dialogue(dialogueSO, "");

    protected override void OnEnable() => Init();

    void OnShowDialogue(EVENT_ShowDialogue e) => ShowDialogue(e.dialogueSO, e.callbackAction);

    async Work ShowLater(DialogueSO dialogueSO, Action<DialogueTree>? callbackAction)
    {
        await WhileActive.Milliseconds(100);
        ShowDialogue(dialogueSO, callbackAction);
    }
}

/// <summary>Lets the scene begin a talk.</summary>
public sealed class DialogueHandler : SceneComponent
{
    DialogueSO _dialogueSO = null!;

    public void Invoke() => _Invoke(_dialogueSO);
    public void _Invoke(DialogueSO dialogueSO) => GameEventsSystem.Trigger(new EVENT_ShowDialogue(dialogueSO, null));
}
