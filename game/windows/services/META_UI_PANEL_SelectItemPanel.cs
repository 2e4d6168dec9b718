namespace GAME.WINDOWS;

/// <summary>Asks the player for one thing, carried or worn, of those that a window can work on.</summary>
public sealed class META_UI_PANEL_SelectItemPanel : ItemSelectPanel
{
    [NonSerialized] Predicate<ItemContainer> _filter = static _ => true;
    [NonSerialized] Unit? _unit;

    /// <summary>What is worn comes first: it is mostly that.</summary>
    protected override List<ItemContainer> Offered => [.. (_unit?.Things.FindAll(_filter) ?? []).OrderBy(static thing => thing.Storage is not null)];

    public void Init(Predicate<ItemContainer> filter)
    {
        (_filter, _unit) = (filter, Units.Instance.CurrentUnit);
        OnInitEvent.Invoke();
    }

    /// <summary>After it was used, the thing may not do any more.</summary>
    public void CheckSelected() =>
        OnItemSelected(_selectedItem is { } stack && _unit?.Things.Contains(stack) == true && _filter(stack) ? stack : null);
}
