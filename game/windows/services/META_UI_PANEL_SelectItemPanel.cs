namespace GAME.WINDOWS;

/// <summary>Asks the player for one thing out of the bag, of those that a window can work on.</summary>
public sealed class META_UI_PANEL_SelectItemPanel : ItemSelectPanel
{
    [NonSerialized] Predicate<ItemContainer> _filter = static _ => true;
    [NonSerialized] Unit? _unit;

    protected override List<ItemContainer> Offered => _unit?.Storage.GetByFilter(_filter) ?? [];

    public void Init(Predicate<ItemContainer> filter)
    {
        (_filter, _unit) = (filter, Units.Instance.CurrentUnit);
        OnInitEvent.Invoke();
    }

    /// <summary>After it was used, the thing may not do any more.</summary>
    public void CheckSelected() =>
        OnItemSelected(_selectedItem is { } stack && _unit?.Things.Contains(stack) == true && _filter(stack) ? stack : null);
}
