namespace GAME.META;

/// <summary>Which storages are the player's, beside the bag.</summary>
public sealed class MetaGameSO : BaseSO
{
    public sealed class MetaPlayerData
    {
        /// <summary>Takes what no longer fits.</summary>
        StorageSO _groundStorageSO = null!;
        List<StorageSO> _campStoragesSO = [];

        public StorageSO GroundStorageSO => _groundStorageSO;
        public List<StorageSO> CampStorages => _campStoragesSO;
    }

    MetaPlayerData _data = new();

    public MetaPlayerData Data => _data;

    public static MetaGameSO? Get(string ID) => GameResources.GetData<MetaGameSO>(ID);
}

/// <summary>What is the player's as a whole. Whatever they are given comes through here, and nothing of it is lost.</summary>
[Serializable]
public sealed class MetaGame
{
    public string SOID;
    [NonSerialized] MetaGameSO? _metaGameSO;

    public MetaGame(MetaGameSO metaGameSO)
    {
        (SOID, _metaGameSO) = (metaGameSO.ID, metaGameSO);
        GameServices.Register(this, SOID);
    }

    public MetaGameSO? MetaGameSO => _metaGameSO ??= MetaGameSO.Get(SOID);

    /// <summary>Where lies what didn't fit.</summary>
    public Storage? GroundStorage => MetaGameSO?.Data.GroundStorageSO.GetStorage();

    public static MetaGame? Get(MetaGameSO metaGameSO) => GameServices.Get<MetaGame>(metaGameSO.ID);

    /// <summary>Into the bag, and what doesn't fit into the ground storage.</summary>
    public void AddRewardToStorage(ItemContainer itemContainer)
    {
        if (ItemContainer.IsTotalEmpty(itemContainer))
            return;
        var left = Units.Instance.CurrentUnit is { } unit ? unit.Storage.Add(itemContainer) : itemContainer.Amount;
        if (left > 0)
            LeaveBehind(itemContainer, left);
    }

    /// <summary>Into anybody's storage. What the player's bag has no room for is not lost.</summary>
    public static void AddToStorage(Storage storage, ItemContainer itemContainer)
    {
        if (storage.Add(itemContainer) is not (> 0 and var left))
            return;
        if (storage == Units.Instance.CurrentUnit?.Storage)
            MetaGameManager.MetaData.LeaveBehind(itemContainer, left);
        else
            GameLog.LogWarning($"{storage.ID} has no room for {left} of {itemContainer}");
    }

    /// <summary>Into the ground storage: so many had no room elsewhere.</summary>
    public void LeaveBehind(ItemContainer itemContainer, float amount)
    {
        if (LeaveIn(GroundStorage, itemContainer, amount) is var lost and > 0)
            GameLog.LogError($"MetaGame: no room for {lost} of {itemContainer}");
    }

    /// <summary>Puts it there, tells by name what waits there now, and gives back what had no room.</summary>
    public static float LeaveIn(Storage? ground, ItemContainer itemContainer, float amount)
    {
        var lost = ground?.Add(itemContainer, amount) ?? amount;
        if (lost < amount && GameEventsSystem.instanceExists)
            GameEventsSystem.Trigger(new EVENT_LeftBehind(itemContainer, amount - lost));
        return lost;
    }

    // What these would give isn't said yet; the content refuses rewards that come to them.
    public void AddRewardUnit(UnitSO unitSO) => GameLog.LogError($"MetaGame: nothing gives the unit {unitSO.ID}");
    public void AddLevel(LevelSO levelSO) => GameLog.LogError($"MetaGame: nothing gives the level {levelSO.ID}");
    public void AddStatsParameter(BaseParameter parameter) => GameLog.LogError($"MetaGame: nothing gives the parameter {parameter.SOID}");

    /// <summary>The bag and the storages of the camp, as far as there are any.</summary>
    public List<Storage> GetPlayerConnectedStorages() =>
        [.. new[] { "PLAYER" }.Concat(MetaGameSO?.Data.CampStorages.Select(storageSO => storageSO.ID) ?? []).Select(Storage.Get).OfType<Storage>()];
}
