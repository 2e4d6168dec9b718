namespace GAME.NET;

/// <summary>A place for one thing in a letter.</summary>
[Serializable]
public sealed class GameMailAttachment
{
    public enum AttachmentType { NONE, ITEM_CONTAINER }

    public AttachmentType attachmentType;

    /// <summary>The thing as text, with all that it has of its own.</summary>
    public string? base64data;

    /// <summary>The receiver has taken it out.</summary>
    public bool collected;

    /// <summary>Gives the thing to the player, unless they have it already. Whoever shows the letter says how.</summary>
    [NonSerialized] internal Action<ItemContainer>? HandOver;

    public bool IsEmpty => attachmentType == AttachmentType.NONE;

    public void AddItem(ItemContainer itemContainer)
    {
        attachmentType = AttachmentType.ITEM_CONTAINER;
        ToBinaryData(itemContainer);
    }

    public void ToBinaryData(object data) => base64data = BinarySerializator.SerializeData(data);

    /// <summary>A new one at each question. Others send it, so there is none where it could be no thing of this game.</summary>
    public ItemContainer? GetItem() =>
        attachmentType == AttachmentType.ITEM_CONTAINER && !string.IsNullOrEmpty(base64data)
        && BinarySerializator.DeserializeData<ItemContainer>(base64data) is { ItemSO: not null, IsEmpty: false, Amount: > 0 and < float.PositiveInfinity } stack ? stack : null;

    public void Clear() => (attachmentType, base64data, collected) = (AttachmentType.NONE, "", true);
}
