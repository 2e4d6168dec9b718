using ENGINE;

namespace GAME.ITEMS.WORLD;

/// <summary>A stack that lies in the world. How it comes to whoever takes it, its wires say; it ends with its disposal.</summary>
public sealed class WorldItem : PooledBody<ItemSO, WorldItem>
{
    public SceneEvent<WorldItem> OnInitEvent = new();
    public SceneEvent<WorldItem> OnInteractEvent = new();
    public SceneEvent<SceneObject> OnInteractTransformEvent = new();
    public SceneEvent<WorldItem> OnDisposeEvent = new();
    Visual? _visual;

    [NonSerialized] ItemContainer? _itemContainer;
    [NonSerialized] Action<WorldItem>? _callbackAction;

    public Visual? Visual => _visual;
    public WorldItemPoolManager? Pool => (WorldItemPoolManager?)Lender;
    public ItemContainer? ItemContainer => _itemContainer;

    public void Init(ItemContainer itemContainer) => Init(null, itemContainer);

    public void Init(WorldItemPoolManager? pool, ItemContainer itemContainer)
    {
        (_itemContainer, _callbackAction) = (itemContainer, null);
        Begin(pool, itemContainer.ItemSO);
        InitVisual();
    }

    public void InitVisual()
    {
        if (_itemContainer is { } carried && carried.ItemSO?.GetPrefab(carried.Item.Info.PrefabIndex) is { } looks)
            _visual?.Set(looks);
        OnInitEvent.Invoke(this);
    }

    /// <summary>Somebody wants it. The callback comes when it is there.</summary>
    public void Interact(SceneObject interactor, Action<WorldItem>? callback)
    {
        _callbackAction = callback;
        OnInteractEvent.Invoke(this);
        OnInteractTransformEvent.Invoke(interactor);
    }

    protected override void OnDispose()
    {
        Arrive();
        OnDisposeEvent.Invoke(this);
        _itemContainer = null;
        if (Lender is null)
            Object.Destroy();
    }

    /// <summary>Whoever leaves the place while it flies to them has it all the same.</summary>
    protected override void OnDestroy() => Arrive();

    void Arrive()
    {
        var taken = _callbackAction;
        _callbackAction = null;
        taken?.Invoke(this);
    }
}
