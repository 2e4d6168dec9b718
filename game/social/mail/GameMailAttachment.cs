namespace GAME.NET;

/// <summary>A place in a letter, which holds a stack of things or nothing.</summary>
[Serializable]
public sealed class GameMailAttachment
{
    public enum AttachmentType { NONE, ITEM_CONTAINER }

    public AttachmentType attachmentType;

    /// <summary>The stack. Empty again once it was taken out.</summary>
    public string? base64data;

    /// <summary>Whoever got the letter has it.</summary>
    public bool collected;

    public bool IsEmpty => attachmentType == AttachmentType.NONE;

    public void AddItem(ItemContainer itemContainer)
    {
        attachmentType = AttachmentType.ITEM_CONTAINER;
        ToBinaryData(itemContainer);
    }

    public void ToBinaryData(object data) => base64data = BinarySerializator.SerializeData(data);
}
