using ENGINE;

namespace GAME.DIALOGUES;

/// <summary>Runs a talk in the scene, on a copy of its graph and a bag of its own.</summary>
public sealed class DialogueTree : SceneComponent
{
    public SceneEvent<DialogueTree> OnInitEvent = new();

    /// <summary>The talk is over, and this runner may go.</summary>
    public SceneEvent OnDisposeDialogueEvent = new();

    /// <summary>And nobody else talks: an answer may have begun another talk before it ended this one.</summary>
    public SceneEvent OnSilenceEvent = new();

    /// <summary>The last word, with the copy that ran: for whoever waited for the end.</summary>
    [field: NonSerialized] public event Action<DialogueSO>? OnDisposeEvent;

    [NonSerialized] Dialogue? _dialogue;
    [NonSerialized] DialogueSO? _tree;
    [NonSerialized] bool _isEnding, _isOver;

    public Dialogue? Dialogue => _dialogue;
    public DialogueSO? Tree => _tree;

    public void Init(Dialogue dialogue)
    {
        (_dialogue, _isEnding, _isOver) = (dialogue, false, false);
        Object.Name = $"Dialogue_({dialogue.SOID}_{dialogue.ID})";
        var data = new Structure();
        data.Set(StructureKey.DIALOGUE_TREE, this);
        data.Set(StructureKey.DIALOGUE, dialogue);
        InitTree(dialogue.DialogueSO, data);
        OnInitEvent.Invoke(this);
    }

    public void InitTree(DialogueSO? dialogueSO, Structure data)
    {
        if (dialogueSO is null)
        {
            Log.Error($"Trying init dialogue tree with null TreeSO reference! {Object.FullPath}", this);
            return;
        }
        _tree = dialogueSO.Clone();
        _tree?.Init(data, WhileExists);
    }

    /// <summary>Begins the talk.</summary>
    public void Invoke() => _tree?.Execute();

    /// <summary>Ends the talk in the next frame, once, however often it is asked to: whoever began it may not know of it yet.</summary>
    public void DisposeAsync()
    {
        if (_isEnding)
            return;
        _isEnding = true;
        _ = End();
    }

    public void DisposeEnd()
    {
        if (_tree is null)
            return;
        _tree.Dispose();
        OnDisposeEvent?.Invoke(_tree);
    }

    /// <summary>What was to be said belongs to the save that is gone.</summary>
    protected override void OnEnable() => PlayerData.OnSaveReplaced += DisposeAsync;
    protected override void OnDisable() => PlayerData.OnSaveReplaced -= DisposeAsync;

    async Work End()
    {
        await WhileExists.NextFrame();
        _isOver = true;
        OnDisposeDialogueEvent.Invoke();
        if (Scenes.FindAll<DialogueTree>().TrueForAll(static talk => talk._isOver))
            OnSilenceEvent.Invoke();
        DisposeEnd();
    }
}
