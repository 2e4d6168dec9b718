using ENGINE;
using ENGINE.CANVAS;

namespace GAME.WINDOWS;

/// <summary>Shows one stack: what it is, and how many.</summary>
public sealed class META_UI_ItemShowWindow : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    ScrollView _scrollView = null!;

    public void Init(Structure? data)
    {
        var stack = data?.Get(StructureKey.ITEM_CONTAINER) as ItemContainer;
        _scrollView.CreateNodes(stack is null ? [] : new List<ItemContainer> { stack }, null);
        OnInitEvent.Invoke();
    }
}

/// <summary>Its picture and number.</summary>
public sealed class META_UI_NODE_ItemShowNode : SceneComponent
{
    Image? _image_Icon;
    LocalizationText? _text_Value;

    public void Init(object? data)
    {
        if (data is not ItemContainer stack)
            return;
        _image_Icon?.Sprite = stack.ItemSO?.Icon;
        _text_Value?.Set(0, ItemData.TextOf(stack.Amount), false);
    }
}
