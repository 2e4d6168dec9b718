using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Tells what lies in a slot; of an empty one, what belongs there.</summary>
public sealed class ItemTip : SceneComponent
{
    PopupUIHandler _popup = null!;

    [NonSerialized] ItemContainer? _stack;
    [NonSerialized] EquipmentSlot? _slot;

    public void Init(ItemContainer? stack) => _stack = stack;
    public void Init(EquipmentSlot? slot) => _slot = slot;

    public void Show()
    {
        var stack = _slot is null ? _stack : _slot.ItemContainer;
        if (!ItemContainer.IsTotalEmpty(stack) && stack!.ItemSO is { } kind)
            _popup.Show(kind.ShortDescription == "" ? kind.Title : $"<b>{kind.Title}</b>\n{kind.ShortDescription}");
        else if (_slot?.EquipmentSlotSO is { } place)
            _popup.Show(place.Title);
    }
}
