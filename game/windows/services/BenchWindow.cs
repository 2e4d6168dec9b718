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
