namespace GAME.RPG.UNIT;

/// <summary>Animals that are carried as a thing: each kind is one that lives in the save, eats, grows and wears something.</summary>
public static class Pets
{
    /// <summary>The one that a thing stands for; a new one where the save has none.</summary>
    public static Unit? Of(ItemSO? itemSO)
    {
        if (itemSO is null || UnitSO.GetByItemSO(itemSO) is not { } kind)
            return null;
        var pet = Unit.Get(kind.ID) ?? Unit.Create(kind, kind.ID, register: true);
        ProgressionSystem.InitExpirience(pet);
        return pet;
    }

    /// <summary>Has learned all that its kind can.</summary>
    public static bool IsGrown(Unit pet) => pet.Stats.GetBaseValue(BaseParameterType.EXPIRIENCE) < 0;

    /// <summary>It eats one of a stack, unless that would be wasted on it.</summary>
    public static bool Feed(Unit pet, ItemContainer food, float expirience)
    {
        if (IsGrown(pet) || !(expirience > 0) || food.Storage is not { } bag || bag.Subtract(food, 1) > 0)
            return false;
        ProgressionSystem.AddExpirience(pet, expirience, withBonuses: true, withMulti: true);
        return true;
    }

    public static bool CanWear(EquipmentSlot slot, ItemContainer stack) =>
        EquipmentItemSO.GetByItemSO(stack.ItemSO) is { } worn && BaseSO.IsEqual(worn.EquipmentSlotSO, slot.EquipmentSlotSO);

    /// <summary>It wears all of a stack. What it wore before is its owner's again.</summary>
    public static bool PutOn(Unit pet, EquipmentSlot slot, ItemContainer stack)
    {
        if (stack.Storage is not { } bag || !CanWear(slot, stack))
            return false;
        var before = slot.Set(stack, silent: false);
        bag.Subtract(stack);
        return End(pet, before);
    }

    public static bool TakeOff(Unit pet, EquipmentSlot slot) => !slot.IsEmpty && End(pet, slot.Unset(silent: false));

    static bool End(Unit pet, ItemContainer? before)
    {
        if (before is not null)
            MetaGameManager.MetaData.AddRewardToStorage(before);
        pet.Recalculate(true);
        return true;
    }
}
