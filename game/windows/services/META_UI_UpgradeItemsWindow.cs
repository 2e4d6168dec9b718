using ENGINE;
using ENGINE.CANVAS;

namespace GAME.WINDOWS;

/// <summary>Fills the sockets of a weapon or a piece of armour, and empties them again.</summary>
public sealed class META_UI_UpgradeItemsWindow : BenchWindow
{
    public SceneEvent<ItemContainer> OnInitEvent = new();
    public SceneEvent<Stats> OnStatsInitEvent = new();
    public SceneEvent<Unit?> OnUnitInitEvent = new();

    /// <summary>For the window in which the player chooses what goes in.</summary>
    public SceneEvent<Structure> OnItemSelectEvent = new();
    public SceneEvent OnSocketFilledEvent = new();
    public SceneEvent OnSocketClearEvent = new();
    Image? _image_BigIcon;
    LocalizationText? _text_HeaderName;
    LocalizationText? _text_AttachmentList;
    PropertySO _weapon_propertySO = null!;
    PropertySO _weapon_attachment_propertySO = null!;
    PropertySO _armor_propertySO = null!;
    PropertySO _armor_attachment_propertySO = null!;

    /// <summary>The types of what goes in.</summary>
    List<PropertySO> _filterPropertysSO = [];
    StorageSO? _groundStorageSO;

    /// <summary>Said where nothing in the bag fits.</summary>
    LocalizationTextData _nothingFits = new();

    [NonSerialized] Attachments? _attachments;
    [NonSerialized] Socket? _selectedSocket;

    Attachments Attachments => _attachments ??= new(_weapon_propertySO, _weapon_attachment_propertySO, _armor_propertySO, _armor_attachment_propertySO, _filterPropertysSO);

    public void Init(Structure? data)
    {
        Take(data);
        if (ItemContainer.IsTotalEmpty(_itemContainer))
            return;
        var stack = _itemContainer!;
        _image_BigIcon?.Sprite = stack.ItemSO?.Icons.ElementAtOrDefault(1) ?? stack.ItemSO?.Icon;
        _text_HeaderName?.Set(0, stack.ItemSO?.Title, false);
        _text_AttachmentList?.Set(0, string.Concat(Attachments.TypesOf(stack).Select(static type => $" - {type.Title} \r\n")), false);
        OnInitEvent.Invoke(stack);
        OnUnitInitEvent.Invoke(_unit);
        if (Chosen is null)
            return;
        _selectedSocket = stack.Item.Sockets.Items.Find(static socket => socket.IsEmpty);
        AddItemToSlot(Chosen);
    }

    /// <summary>Also where all sockets are full: one sees then what lies in them.</summary>
    public override bool Joins(ItemContainer dropped, ItemContainer thing) =>
        Attachments.KindFor(thing) is { } kind && dropped.HasProperty(kind) && dropped.HasOneOfPropertys(Attachments.TypesOf(thing));

    public void UpdateInfo()
    {
        if (_itemContainer is not null)
            OnStatsInitEvent.Invoke(_itemContainer.Stats);
    }

    public List<ItemContainer> GetFilteredItems() => _unit?.Storage.GetByFilter(stack => Attachments.Fits(stack, _itemContainer!)) ?? [];

    public void OnAddItemToSlot(Socket socket)
    {
        if (!socket.IsEmpty)
            return;
        _selectedSocket = socket;
        OnItemSelectEvent.Invoke(ItemData.Choice(GetFilteredItems(), OnItemSelectCallback, _nothingFits.Text));
    }

    public void OnItemSelectCallback(ItemContainer itemContainer) => AddItemToSlot(itemContainer);

    /// <summary>The bag may have changed since it was asked for.</summary>
    public void AddItemToSlot(ItemContainer itemContainer)
    {
        if (_selectedSocket is null || !IsHeld || !Attachments.Put(itemContainer, _itemContainer!, _selectedSocket))
            return;
        _unit?.Equipment.Recalculate();
        OnSocketFilledEvent.Invoke();
    }

    public void OnRemoveItemFromSlot(Socket socket)
    {
        if (_unit is null || !IsHeld || !Attachments.TakeOut(_itemContainer!, socket, _unit.Storage, _groundStorageSO?.GetStorage()))
            return;
        _unit.Equipment.Recalculate();
        OnSocketClearEvent.Invoke();
    }
}

/// <summary>One of its sockets: it asks for something, or gives back what lies in it.</summary>
public sealed class META_UI_NODE_SocketNode : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent OnEmptyTrueEvent = new();
    public SceneEvent OnEmptyFalseEvent = new();
    public SceneEvent<Socket> OnAddEvent = new();
    public SceneEvent<Socket> OnRemoveEvent = new();
    Image? _image_Icon;

    [NonSerialized] Socket? _socket;

    public void Init(object? data)
    {
        _socket = data as Socket;
        OnInitEvent.Invoke();
    }

    public void UpdateInfo()
    {
        if (_socket is null or { IsEmpty: true })
        {
            OnEmptyTrueEvent.Invoke();
            return;
        }
        _image_Icon?.Sprite = _socket.Item!.ItemSO?.Icon;
        OnEmptyFalseEvent.Invoke();
    }

    public void OnAddButtonClick()
    {
        if (_socket is not null)
            OnAddEvent.Invoke(_socket);
    }

    public void OnRemoveButtonClick()
    {
        if (_socket is not null)
            OnRemoveEvent.Invoke(_socket);
    }
}
