using ENGINE.CONTENT;
using ENGINE.DRAWING;

namespace GAME.WINDOWS;

/// <summary>What a rule of death means for the bag, in words and as a picture.</summary>
[Row("logic", "description")]
public sealed class InventoryDeathLogicDyct
{
    public PlayerInventoryDeathLogic logic;
    public Sprite? icon;
    public LocalizationTextData description = new();

    /// <summary>The one for the rule that holds now.</summary>
    public static InventoryDeathLogicDyct? Find(List<InventoryDeathLogicDyct> entries) => entries.Find(entry => entry.logic == PlayerDeathLogic.PlayerInventoryDeathLogic);
}

/// <summary>The same for what is worn.</summary>
[Row("logic", "description")]
public sealed class EquipmentDeathLogicDyct
{
    public PlayerEquipmentDeathLogic logic;
    public Sprite? icon;
    public LocalizationTextData description = new();

    /// <summary>The one for the rule that holds now.</summary>
    public static EquipmentDeathLogicDyct? Find(List<EquipmentDeathLogicDyct> entries) => entries.Find(entry => entry.logic == PlayerDeathLogic.PlayerEquipmentDeathLogic);
}
