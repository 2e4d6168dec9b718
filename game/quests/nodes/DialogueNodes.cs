namespace GAME.RPG.QUEST;

/// <summary>Has somebody talk with the player, and goes on when they are through.</summary>
public sealed class Q_Node_DIALOGUES_ShowDialogue : QuestNodeSO
{
    DialogueSO _dialogueSO = null!;

    [NonSerialized] DialogueWait? _talk;

    public override string Title => $"Show dialogue {_dialogueSO?.ID}";
    public override bool WaitsForNews => true;

    public override void Execute() => (_talk ??= new(_dialogueSO, () => Enter(static node => node.ExecuteNext()))).Show();

    public override void OnDispose()
    {
        base.OnDispose();
        _talk?.End();
    }
}
