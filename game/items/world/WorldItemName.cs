using ENGINE;

namespace GAME.ITEMS.WORLD;

/// <summary>Says what somebody takes from the ground. The words stay where it lay while the thing itself is gone.</summary>
public sealed class WorldItemName : SceneComponent
{
    PopupUISO _popupUISO = null!;

    /// <summary>In interface units.</summary>
    Vector2 _offsetPosition;

    public void Show(WorldItem worldItem)
    {
        if (worldItem.ItemContainer is not { ItemSO: { } kind } stack)
            return;
        var text = stack.Amount > 1 ? $"{kind.Title} +{stack.Amount}" : kind.Title;
        _popupUISO.Show(Object, new() { text = text, icon = kind.Icon, offset = _offsetPosition }, null);
    }
}
