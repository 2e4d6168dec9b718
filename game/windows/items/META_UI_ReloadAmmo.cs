using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Fills the magazine of a weapon from what the player carries for it.</summary>
public sealed class META_UI_ReloadAmmo : SceneComponent
{
    public SceneEvent OnReloadEvent = new();
    EquipmentSlotSO _ammoSlotSO = null!;
    EquipmentSlotSO _magazineSlotSO = null!;
    EquipmentSlotSO _weaponSlotSO = null!;

    /// <summary>Which number of the weapon says how much its magazine holds.</summary>
    BaseParameterSO _amountParameterParameterSO = null!;

    [NonSerialized] EquipmentSlot? _ammoSlot, _magazineSlot, _weaponSlot;

    public void Init(WorldUnit? worldUnit)
    {
        var equipment = worldUnit?.Equipment;
        (_ammoSlot, _magazineSlot, _weaponSlot) = (equipment?.Get(_ammoSlotSO), equipment?.Get(_magazineSlotSO), equipment?.Get(_weaponSlotSO));
    }

    public void OnReloadButtonClick() => ReloadAmmo();

    public void ReloadAmmo()
    {
        if (_ammoSlot?.Worn is not { } ammo || _weaponSlot?.Worn is not { } weapon || _magazineSlot is null)
            return;
        if (EquipmentItemSO.GetByItemSO(ammo.ItemSO)?.CanEquip(_magazineSlot.EquipmentSlotSO) != true)
            return;
        var loaded = _magazineSlot.Worn is { } known && known.IsTwin(ammo) ? known : null;
        var moved = Math.Min(weapon.Stats.GetBaseResultValue(_amountParameterParameterSO) - (loaded?.Amount ?? 0), ammo.Amount);
        if (moved <= 0)
            return;
        if (loaded is not null)
            loaded.Amount += moved;
        else if (_magazineSlot.Set(new(ammo, moved), silent: false) is { } other)
            MetaGameManager.MetaData.AddRewardToStorage(other);    // rounds of another kind go back into the bag
        ammo.Amount -= moved;
        OnReloadEvent.Invoke();
    }
}
