using ENGINE.CONTENT;

namespace GAME.ITEMS.MODEL;

/// <summary>How many of each thing lie in one stack, to begin with.</summary>
public sealed class ItemStacksSO : BaseSO
{
    [Row("itemSO", "size")]
    public sealed class ItemStackStruct
    {
        public ItemSO itemSO = null!;
        public float size;
    }

    List<ItemStackStruct> _stackList = [];

    public List<ItemStackStruct> StackList => _stackList;

    /// <summary>The table of the loaded save, made from the rows at the first question.</summary>
    public ItemStacks ItemStacks => ItemStacks.Get(ID) ?? new ItemStacks(this);

    public static ItemStacksSO? Get(string ID) => GameResources.GetData<ItemStacksSO>(ID);

    public float MaxStack(ItemSO itemSO, float defaultValue) => ItemStacks.GetItem(itemSO)?.Value ?? defaultValue;
}

/// <summary>The stack sizes of a save. From its first use on it decides, not the rows it was made from.</summary>
[Serializable]
public sealed class ItemStacks
{
    public string ID;
    readonly List<ItemStack> _items;

    public ItemStacks(ItemStacksSO itemStacksSO)
    {
        (ID, _items) = (itemStacksSO.ID, itemStacksSO.StackList.ConvertAll(row => new ItemStack(row.itemSO, row.size)));
        Register();
    }

    public List<ItemStack> Items => _items;

    public static ItemStacks? Get(string ID) => GameServices.Get<ItemStacks>(ID);

    public void Register() => GameServices.Register(this, ID);
    public ItemStack? GetItem(ItemSO itemSO) => _items.Find(stack => stack.ID == itemSO.ID);
}

/// <summary>How many of one thing lie in a stack.</summary>
[Serializable]
public sealed class ItemStack
{
    public string ID;
    [NonSerialized] ItemSO? _itemSO;
    float _value;

    public ItemStack(ItemSO itemSO, float value) => (ID, _itemSO, _value) = (itemSO.ID, itemSO, value);

    public ItemSO? ItemSO => _itemSO ??= ItemSO.Get(ID);
    public float Value { get => _value; set => _value = value; }
}
