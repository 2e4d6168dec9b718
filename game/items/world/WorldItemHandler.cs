using ENGINE;

namespace GAME.ITEMS.WORLD;

/// <summary>Lets the scene put a thing into a storage or take it out: wire its events to a <see cref="WorldStorage"/>.</summary>
public sealed class WorldItemHandler : SceneComponent
{
    public SceneEvent<ItemContainer, float> OnAddItemEvent = new();
    public SceneEvent<ItemContainer, float> OnSubtractItemEvent = new();
    GeneratedItemContainer _generatedItem = null!;

    /// <summary>Puts in nothing while one of the kind lies in any storage of the save.</summary>
    bool _onlyOne;

    [NonSerialized] ItemContainer? _itemContainer;

    /// <summary>Makes the thing where there is none yet; another one if it must.</summary>
    public void Init(bool force)
    {
        if (force || ItemContainer.IsTotalEmpty(_itemContainer))
            _itemContainer = _generatedItem.Generate();
    }

    public void SetAmount(float amount)
    {
        Init(false);
        _itemContainer?.Amount = amount;
    }

    public void AddItemInvoke()
    {
        if (!_onlyOne || !Storage.IsKept(_generatedItem.ItemSO))
            Tell(OnAddItemEvent);
    }

    public void SubtractItemInvoke() => Tell(OnSubtractItemEvent);

    void Tell(SceneEvent<ItemContainer, float> sceneEvent)
    {
        Init(false);
        if (_itemContainer is { } stack)
            sceneEvent.Invoke(stack, stack.Amount);
    }
}
