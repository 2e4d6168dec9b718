/*
 * Answers a request to lay a stack into the world by taking a pooled object, placing it, filling
 * it with the stack and handing it back through the request's callback.
 */
namespace GAME.ITEMS.WORLD;

/// <summary>Asks for a stack to lie in the world.</summary>
public sealed class EVENT_SpawnWorldItem(ItemContainer itemContainer, Vector3 position, Action<WorldItem>? callbackAction = null) : GameEvent
{
    public readonly ItemContainer itemContainer = itemContainer;
    public readonly Vector3 position = position;
    public readonly Action<WorldItem>? callbackAction = callbackAction;
}

/// <summary>Lays things into the world.</summary>
public sealed class WorldItemPoolManager : SpawningPool<ItemSO, WorldItem, EVENT_SpawnWorldItem>
{
    /// <summary>One for all things.</summary>
    WorldItem _prefab = null!;

    protected override WorldItem GetTemplate(ItemSO sourceObject) => _prefab;

    protected override void Spawn(EVENT_SpawnWorldItem request)
    {
        if (request.itemContainer.ItemSO is not { } itemSO)
        {
            // The callback isn't called on this path, so WorldStorage.Drop keeps its stack in the
            // storage.
            GameLog.LogError($"WorldItemPoolManager: no such item - {request.itemContainer.SOID}");
            return;
        }
        var item = Get(itemSO);
        item.Object.SetParent(null, keepWorldPlace: false);
        item.Object.Position = request.position;
        item.Object.SetActive(true);
        // Filled before the callback, which gets a finished object and may then remove the source
        // stack from its storage.
        item.Init(this, request.itemContainer);
        request.callbackAction?.Invoke(item);
    }
}
