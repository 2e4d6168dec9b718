using ENGINE;
using ENGINE.CANVAS;

namespace GAME.WINDOWS;

/// <summary>Lets the player choose one of several stacks for whoever asked.</summary>
public sealed class META_UI_ItemSelectWindow : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent OnItemSelectedEvent = new();
    ScrollView _scrollView = null!;

    /// <summary>Stands there in place of things, with the words of whoever asked.</summary>
    LocalizationText? _text_None;

    [NonSerialized] List<ItemContainer> _itemsList = [];
    [NonSerialized] Action<ItemContainer>? _callbackAction;

    public void Init(Structure? data)
    {
        _itemsList = data?.Get(StructureKey.ITEMS) as List<ItemContainer> ?? [];
        _callbackAction = data?.Get(StructureKey.CALLBACKACTION) as Action<ItemContainer>;
        _text_None?.Set(0, data?.Get(StructureKey.TEXT) as string, false);
        OnInitEvent.Invoke();
    }

    public void UpdateInfo() => _scrollView.CreateNodes(_itemsList, stack => OnItemSelectCallback((ItemContainer)stack!));

    public void OnItemSelectCallback(ItemContainer itemContainer)
    {
        _callbackAction?.Invoke(itemContainer);
        OnItemSelectedEvent.Invoke();
    }
}

/// <summary>One of them.</summary>
public sealed class META_UI_NODE_ItemSelectNode : SceneComponent
{
    public SceneEvent<ItemContainer> OnInitEvent = new();
    Image? _image_Icon;
    LocalizationText? _text_Amount;

    public void Init(object? data)
    {
        if (data is not ItemContainer stack)
            return;
        _image_Icon?.Sprite = stack.ItemSO?.Icon;
        _text_Amount?.Set(0, ItemData.TextOf(stack.Amount), false);
        OnInitEvent.Invoke(stack);
    }
}
