using ENGINE.DRAWING;

namespace GAME.ITEMS.USE;

/// <summary>Where an item is looked at, which decides what can be done with it.</summary>
public enum ItemUseType { SELF_USE, READ_ONLY, SELL, BUY }

/// <summary>Something that one can do with an item: a button in its window.</summary>
public abstract class ItemUseBaseSO : LocalizationSO
{
    public Sprite? Icon;

    public abstract ItemUseType ItemUseType { get; }
    public abstract bool Use(Structure data);
    public abstract bool CanUse(Structure data);
}
