using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Hands a unit's equipment to the slots that show it.</summary>
public sealed class META_UI_PANEL_Equipment : SceneComponent
{
    public SceneEvent<Equipment?> OnInitEvent = new();
    public SceneEvent<Structure> OnSelectedEvent = new();
    ItemUseType _itemUseType;

    [NonSerialized] Unit? _unit;
    [NonSerialized] float _pricePercent;

    public void Init(Unit? unit)
    {
        _unit = unit;
        OnInitEvent.Invoke(unit?.Equipment);
    }

    public void InitPricePercent(float pricePercent) => _pricePercent = pricePercent;

    public void OnSelectedEquipmentSlot(EquipmentSlot slot) =>
        OnSelectedEvent.Invoke(ItemData.Selected(slot.ItemContainer, _itemUseType, _unit, _pricePercent, countsWear: false));
}
