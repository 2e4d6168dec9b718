using ENGINE;

namespace GAME.WINDOWS;

/// <summary>What is dropped on a thing that it can be set into or used on opens the window for that, with both chosen.</summary>
public sealed class ItemJoin : SceneComponent
{
    /// <summary>What was dropped is for other things, and says for which.</summary>
    public SceneEvent<string> OnRefuseEvent = new();

    /// <summary>What lies here, as it would be dragged away.</summary>
    [NonSerialized] Structure? _data;

    public void Init(Structure? data, Action<bool>? callbackAction, bool canDrag) => _data = data;

    /// <summary>Never says no: the slot has an answer of its own.</summary>
    public void OnCanDrop(Structure? data, Action<bool>? callbackAction)
    {
        if (Find(data) is not null)
            callbackAction?.Invoke(true);
    }

    public void OnDrop(Structure? data, Action<bool>? callbackAction) => Find(data)?.Invoke();

    /// <summary>What comes of it. The window may be that of either thing: a mark has one, and so has a sword that takes gems.</summary>
    Action? Find(Structure? data)
    {
        if (ItemData.StackOf(data) is not { } dropped || ItemData.StackOf(_data) is not { } thing || dropped == thing
            || Units.Instance.CurrentUnit is not { } unit || !unit.Things.Contains(dropped) || !unit.Things.Contains(thing))
            return null;
        foreach (var own in new[] { dropped, thing })
            foreach (var use in own.ItemSO!.UseLogicSO.OfType<USELOGIC_ShowUISO>())
            {
                var window = use.UISO.Template.Object.Get<BenchWindow>();
                if (window?.Joins(dropped, thing) == true)
                {
                    var both = ItemData.Selected(own, ItemUseType.SELF_USE, unit, 0, countsWear: false);
                    both.Set(StructureKey.CHOSEN, own == thing ? dropped : thing);
                    return () => use.UISO.ShowUI(both);
                }
                if (own == dropped && window?.Refusal is { Length: > 0 } words)
                    return () => OnRefuseEvent.Invoke(words);
            }
        return null;
    }
}
