using ENGINE;

namespace GAME.ITEMS.WORLD;

/// <summary>Says what somebody takes from the ground, for longer than the thing itself is there.</summary>
public sealed class WorldItemName : SceneComponent
{
    PopupUISO _popupUISO = null!;

    public void Show(WorldItem worldItem)
    {
        if (worldItem.ItemContainer is not { ItemSO: { } kind } stack)
            return;
        var text = stack.Amount > 1 ? $"{kind.Title} +{stack.Amount}" : kind.Title;
        _popupUISO.Show(Object, new() { text = text, icon = kind.Icon }, null);
    }
}
