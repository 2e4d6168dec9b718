namespace GAME.WINDOWS;

/// <summary>Base of windows that work with one thing of somebody's. They close when it has left its owner or is used up.</summary>
public abstract class BenchWindow : PlayersWindow
{
    [NonSerialized] protected ItemContainer? _itemContainer;
    [NonSerialized] protected Unit? _unit;
    [NonSerialized] Structure _data = new();
    [NonSerialized] bool _wasHeld;

    /// <summary>Things move on while a window is open: each deed asks first.</summary>
    protected bool IsHeld => !ItemContainer.IsTotalEmpty(_itemContainer) && UseActionSO.IsHeld(_itemContainer!, _data);

    /// <summary>The other thing, where the player has brought two together.</summary>
    protected ItemContainer? Chosen => _data.Get(StructureKey.CHOSEN) as ItemContainer;

    /// <summary>Says which things it is for.</summary>
    public virtual string Refusal => "";

    /// <summary>Whether it is for one thing that is dropped on another. Its template answers too, before there is a window.</summary>
    public virtual bool Joins(ItemContainer dropped, ItemContainer thing) => false;

    protected void Take(Structure? data)
    {
        _data = data ?? new();
        _itemContainer = _data.Get(StructureKey.ITEM_CONTAINER) as ItemContainer;
        _unit = _data.Get(StructureKey.UNIT) as Unit ?? Units.Instance.CurrentUnit;
        _wasHeld = IsHeld;
    }

    protected override void OnUpdate()
    {
        if (_wasHeld && !IsHeld)
            Close();
    }

    protected override void Close()
    {
        _wasHeld = false;
        base.Close();
    }
}
