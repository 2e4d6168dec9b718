using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Shows on a bar how much use is left in a thing, also while somebody strikes with it.</summary>
public sealed class ItemWear : SceneComponent
{
    Bar _bar = null!;

    /// <summary>The bar is seen only once there is something to mend.</summary>
    bool _hidesWhole;

    [NonSerialized] ItemContainer? _stack;
    [NonSerialized] EquipmentSlot? _slot;
    [NonSerialized] float? _shown;

    public void Init(ItemContainer? stack)
    {
        (_stack, _shown) = (stack, null);
        Show();
    }

    public void Init(EquipmentSlot? slot)
    {
        _slot = slot;
        Init(default(ItemContainer));
    }

    protected override void OnUpdate() => Show();

    void Show()
    {
        var stack = _slot is null ? _stack : _slot.ItemContainer;
        var left = ItemContainer.IsTotalEmpty(stack) || !stack!.Item.HasDurability() ? 1 : stack.Item.DurabiltyPercent;
        if (left == _shown)
            return;
        _shown = left;
        _bar.Set(left);
        if (_hidesWhole)
            _bar.Object.SetActive(left < 1);
    }
}
