using ENGINE;

namespace GAME.ITEMS.WORLD;

/// <summary>Says what somebody takes from the ground, for longer than the thing itself is there.</summary>
public sealed class WorldItemName : SceneComponent
{
    PopupUISO _popupUISO = null!;

    /// <summary>For what the player's bag has no room for; takes the name as "{0}".</summary>
    LocalizationTextData _fullText = new();

    public void Show(WorldItem worldItem)
    {
        if (worldItem.ItemContainer is not { ItemSO: { } kind } stack)
            return;
        var text = stack.Amount > 1 ? $"{kind.Title} +{stack.Amount}" : kind.Title;
        if (Units.Instance.CurrentUnit?.Storage.CanAdd(kind, stack.Amount) == false)
            text = _fullText.Text.Replace("{0}", text);
        _popupUISO.Show(Object, new() { text = text, icon = kind.Icon }, null);
    }
}
