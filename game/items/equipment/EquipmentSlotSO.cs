using ENGINE.DRAWING;

namespace GAME.ITEMS.EQUIPMENT;

public enum EquipmentVariant { ALL, ONLY_SLOT, ONLY_WORLD }

public enum EquipmentSlotType
{
    NONE,
    HEAD = 100, HEAD_2, HEAD_3,
    EAR = 150, EAR_LEFT, EAR_RIGHT,
    NECK = 200,
    SHOULDERS = 250, SHOULDER_LEFT, SHOULDER_RIGHT,
    BODY = 300,
    ARMS = 350, ARM_LEFT, ARM_RIGHT,
    FOREARMS = 400, FOREARM_LEFT, FOREARM_RIGHT,
    WRISTS = 450, WRIST_LEFT, WRIST_RIGHT,
    FINGERS = 500,
    TORSO = 600,
    BELT = 650,
    LEGS = 700, LEG_LEFT = 751, LEG_RIGHT,
    WEAPON_1 = 1000, WEAPON_2,
    AMMO_1 = 2000, AMMO_2,
    PET_1 = 3001, PET_2,
    SLOT_0 = 10000, SLOT_1 = 10100, SLOT_2 = 10200, SLOT_3 = 10300, SLOT_4 = 10400,
    SLOT_5 = 10500, SLOT_6 = 10600, SLOT_7 = 10700, SLOT_8 = 10800, SLOT_9 = 10900,
    PET_SLOT_0 = 20000, PET_SLOT_1 = 20100, PET_SLOT_2 = 20200, PET_SLOT_3 = 20300, PET_SLOT_4 = 20400,
    PET_SLOT_5 = 20500, PET_SLOT_6 = 20600, PET_SLOT_7 = 20700, PET_SLOT_8 = 20800, PET_SLOT_9 = 20900,
}

/// <summary>A place on a body where one thing is worn.</summary>
public sealed class EquipmentSlotSO : LocalizationSO
{
    EquipmentVariant _equipmentVariant;
    EquipmentSlotType _slotType;
    EquipmentSlotType _worldSlotType;
    Sprite? _icon;

    /// <summary>What is worn here counts for its bearer.</summary>
    bool _calculateInTotal;

    /// <summary>But for these numbers: a stone in a sword's hilt sharpens no arrows.</summary>
    List<BaseParameterSO> _doesntCount = [];

    public EquipmentVariant Variant => _equipmentVariant;
    public EquipmentSlotType SlotType => _slotType;
    public EquipmentSlotType WorldSlotType => _worldSlotType;
    public Sprite? Icon => _icon;
    public bool CalculateInTotal => _calculateInTotal;

    /// <summary>What of a thing's numbers the bearer has who wears it here.</summary>
    public Stats Count(Stats worn)
    {
        if (_doesntCount.Count == 0)
            return worn;
        var counted = worn.Copy();
        foreach (var layer in (ReadOnlySpan<Parameters>)[counted.Base, counted.TempBase, counted.Current, counted.TempCurrent])
            foreach (var number in _doesntCount)
                if (layer.Get(number) is { } found)
                    layer.Remove(found);
        return counted;
    }

    public static EquipmentSlotSO? Get(string ID) => GameResources.GetData<EquipmentSlotSO>(ID);
}
