using ENGINE;
using ENGINE.CANVAS;
using GAME.NET;
using GAME.WINDOWS;

namespace GAME.META.UI.MAIL_WINDOW;

/// <summary>A place for one thing in a letter: in a new one it takes something out of the bag, and from both it gives it there.</summary>
public sealed class META_UI_NODE_AttachmentNode : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent OnNoneEvent = new();
    public SceneEvent OnSelectedEvent = new();

    /// <summary>Something came into it, or left it.</summary>
    public SceneEvent OnUpdateInfoEvent = new();

    /// <summary>The bag has no room.</summary>
    public SceneEvent OnFailToAddEvent = new();

    /// <summary>Opens the window in which the player chooses.</summary>
    public SceneEvent<Structure> OnSelectItemEvent = new();

    /// <summary>For its tip. None while it is empty.</summary>
    public SceneEvent<ItemContainer?> OnItemEvent = new();
    Image? _image_Icon;
    LocalizationText? _text_Amount;

    /// <summary>What bears it never goes by mail.</summary>
    PropertySO? _sendBlockPropertySO;

    /// <summary>Said where nothing in the bag can be sent.</summary>
    LocalizationTextData _nothingFits = new();

    [NonSerialized] GameMailAttachment _mailAttachment = new();
    [NonSerialized] ItemContainer? _selectedItem;

    static Storage? Bag => Units.Instance.CurrentUnit?.Storage;

    public void Init(object? data)
    {
        _mailAttachment = data as GameMailAttachment ?? new();
        OnInitEvent.Invoke();
    }

    public void UpdateInfo()
    {
        OnItemEvent.Invoke(_selectedItem = _mailAttachment.GetItem());
        if (_selectedItem is not { } stack)
        {
            OnNoneEvent.Invoke();
            return;
        }
        _image_Icon?.Sprite = stack.ItemSO?.Icon;
        _text_Amount?.Set(0, $"{stack.Amount}", false);
        OnSelectedEvent.Invoke();
    }

    public void OnSelectItemButtonClick() =>
        OnSelectItemEvent.Invoke(ItemData.Choice(Bag?.GetByFilter(stack => !stack.HasProperty(_sendBlockPropertySO)) ?? [], OnItemSelectCallback, _nothingFits.Text));

    public void OnItemSelectCallback(ItemContainer itemContainer)
    {
        if (!_mailAttachment.IsEmpty || MailDraft.Put(itemContainer) is not { } stack)
            return;
        _selectedItem = stack;
        _mailAttachment.AddItem(stack);
        OnUpdateInfoEvent.Invoke();
    }

    public void OnRemoveItemButtonClick() => GetItemFromAttachment();
    public void GetItemToInventoryButtonClick() => GetItemFromAttachment();

    void GetItemFromAttachment()
    {
        if (_mailAttachment.GetItem() is not { } stack)
            return;
        if (Bag?.CanAdd(stack.ItemSO!, stack.Amount) != true)
        {
            OnFailToAddEvent.Invoke();
            return;
        }
        _mailAttachment.HandOver?.Invoke(stack);
        _mailAttachment.Clear();
        OnUpdateInfoEvent.Invoke();
    }
}
