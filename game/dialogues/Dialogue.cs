namespace GAME.DIALOGUES;

/// <summary>What the save knows of a talk, from its first showing on.</summary>
[Serializable]
public sealed class Dialogue
{
    public string ID;
    public string SOID;
    [NonSerialized] DialogueSO? _questSO;

    // Belongs to the saved form; talks remember things by key points.
#pragma warning disable IDE0052
    readonly Structure _data = new();
#pragma warning restore IDE0052

    /// <summary>Belongs to the loaded save at once, unless that has one already. Without an ID it gets one of its own.</summary>
    public Dialogue(DialogueSO dialogueSO, string ID)
    {
        (this.ID, SOID, _questSO) = (string.IsNullOrEmpty(ID) ? Guid.NewGuid().ToString() : ID, dialogueSO.ID, dialogueSO);
        Register();
    }

    /// <summary>None when the content no longer has it.</summary>
    public DialogueSO? DialogueSO => _questSO ??= GameResources.GetData<DialogueSO>(SOID);

    public static Dialogue? GetBySOID(DialogueSO dialogueSO) => GameServices.Get<Dialogue>(dialogueSO.ID);

    public void Register() => GameServices.Register(this, SOID);
}
