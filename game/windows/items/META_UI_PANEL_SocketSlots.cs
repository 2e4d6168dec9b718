/*
 * Init only remembers the item and raises OnInitEvent; UpdateInfo then builds a node for each
 * entry in its sockets, and each node draws what its socket holds.
 */
using ENGINE;
using ENGINE.CANVAS;

namespace GAME.WINDOWS;

/// <summary>Lists the sockets of an item.</summary>
public sealed class META_UI_PANEL_SocketSlots : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    ScrollView _scrollView = null!;

    [NonSerialized] ItemContainer? _itemContainer;

    public void Init(ItemContainer? itemContainer)
    {
        _itemContainer = itemContainer;
        OnInitEvent.Invoke();
    }

    /// <summary>
    /// An empty container gives an empty list, so Item is read only once that check has passed.
    /// </summary>
    public void UpdateInfo() =>
        _scrollView.CreateNodes(ItemContainer.IsTotalEmpty(_itemContainer) ? [] : _itemContainer!.Item.Sockets.Items, null);
}

/// <summary>One of them, with what lies in it.</summary>
public sealed class META_UI_NODE_ItemSocketNode : SceneComponent
{
    Image _image_Icon = null!;

    public void Init(object? data)
    {
        // Anything but a filled socket switches the picture off and clears its sprite.
        var held = data is Socket { IsEmpty: false } socket ? socket.Item : null;
        (_image_Icon.Enabled, _image_Icon.Sprite) = (held is not null, held?.ItemSO?.Icon);
    }
}
