using ENGINE;

namespace GAME.ITEMS.WORLD;

/// <summary>Shows a thing that lies in the world as its picture, where its looks have a place for one.</summary>
public sealed class WorldItemIconToVisual : SceneComponent
{
    Visual _visual = null!;
    WorldItem? _worldItem;

    public void Init(WorldItem worldItem)
    {
        _worldItem = worldItem;
        UpdateInfo();
    }

    public void UpdateInfo()
    {
        if (_worldItem?.ItemContainer is { } stack && stack.ItemSO?.GetIcon(stack.Item.Info.PrefabIndex) is { } icon)
            _visual.GO?.Object.GetBelow<SpriteSetter>()?.Invoke(icon);
    }
}
