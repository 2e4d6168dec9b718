using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Base of windows that make one thing better with another out of the bag, which is used up by it.</summary>
public abstract class EvaluateWindow : BenchWindow
{
    /// <summary>Says which things can be made better.</summary>
    public SceneEvent<Predicate<ItemContainer>> OnInitEvent = new();

    /// <summary>What makes them better.</summary>
    public SceneEvent<ItemContainer> OnInitEvolutionItemEvent = new();
    public SceneEvent OnCompleteEvent = new();

    [NonSerialized] ItemContainer? _itemToEvaluate;

    public void Init(Structure? data)
    {
        Take(data);
        _itemToEvaluate = null;
        OnInitEvent.Invoke(Fits);
        if (_itemContainer is not null)
            OnInitEvolutionItemEvent.Invoke(_itemContainer);
        if (Chosen is not null)
            Panel?.OnItemSelected(Chosen);
        else
            Panel?.ChooseOnlyOne();
    }

    public override string Refusal => Panel?.NothingFits ?? "";
    public override bool Joins(ItemContainer dropped, ItemContainer thing) => Fits(thing);

    public void SetItem(ItemContainer itemContainer) => _itemToEvaluate = itemContainer;

    /// <summary>The choice was taken back.</summary>
    public void UnsetItem() => _itemToEvaluate = null;

    /// <summary>Both things must still be there, and the one still be in need.</summary>
    public void EvaluateItem()
    {
        if (_itemToEvaluate is not { } thing || !IsHeld || _unit?.Things.Contains(thing) != true || !Fits(thing))
            return;
        if (!Apply(_itemContainer!, thing))
        {
            Fail();
            return;
        }
        _unit.Equipment.Recalculate();
        OnCompleteEvent.Invoke();
    }

    ItemSelectPanel? Panel => Object.GetAllBelow<ItemSelectPanel>(alsoInactive: true).FirstOrDefault();

    protected abstract bool Fits(ItemContainer thing);
    protected abstract bool Apply(ItemContainer means, ItemContainer thing);
    protected virtual void Fail() { }
}
