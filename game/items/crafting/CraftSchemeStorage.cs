namespace GAME.ITEMS.CRAFTING;

/// <summary>Declares a book of recipes.</summary>
public sealed class CraftSchemeStorageSO : LocalizationSO
{
    /// <summary>Kept with the save.</summary>
    bool _register;

    public bool Register => _register;

    /// <summary>The book of the loaded save, begun at the first question for it.</summary>
    public CraftSchemeStorage Storage => CraftSchemeStorage.GetStorage(this) ?? new CraftSchemeStorage(this, "");

    /// <summary>Whether a thing is a recipe that has nothing new to tell.</summary>
    public bool Knows(ItemSO? itemSO) => CraftSchemeSO.GetByItemSO(itemSO) is { } recipe && Storage.Has(recipe);

    public static CraftSchemeStorageSO? Get(string ID) => GameResources.GetData<CraftSchemeStorageSO>(ID);
}

/// <summary>The recipes that somebody knows, in the order in which they were learned.</summary>
[Serializable]
public sealed class CraftSchemeStorage
{
    [field: NonSerialized] public event Action<CraftScheme>? OnCraftSchemeAddEvent;

    /// <summary>Recipes are forgotten all at once, which <see cref="OnCraftSchemeChangeEvent"/> tells; this is for a single one.</summary>
#pragma warning disable CS0067
    [field: NonSerialized] public event Action<CraftScheme>? OnCraftSchemeRemoveEvent;
#pragma warning restore CS0067
    [field: NonSerialized] public event Action? OnCraftSchemeChangeEvent;

    public string ID;
    public string SOID;
    readonly List<CraftScheme> _items = [];

    /// <summary>Without an ID it takes that of its asset.</summary>
    public CraftSchemeStorage(CraftSchemeStorageSO craftSchemeStorageSO, string? ID)
    {
        SOID = craftSchemeStorageSO.ID;
        this.ID = string.IsNullOrEmpty(ID) ? SOID : ID;
        if (craftSchemeStorageSO.Register)
            Register();
    }

    public List<CraftScheme> Items => _items;

    public static CraftSchemeStorage? GetStorage(CraftSchemeStorageSO craftSchemeStorageSO) => GetStorage(craftSchemeStorageSO.ID);
    public static CraftSchemeStorage? GetStorage(string ID) => GameServices.Get<CraftSchemeStorage>(ID);

    public void Register() => GameServices.Register(this, ID);

    public CraftScheme? Get(CraftSchemeSO? craftSchemeSO) => _items.Find(scheme => scheme.SOID == craftSchemeSO?.ID);
    public CraftScheme? Get(string ID) => _items.Find(scheme => scheme.ID == ID);
    public bool Has(CraftScheme craftScheme) => Get(craftScheme.ID) is not null;
    public bool Has(CraftSchemeSO craftSchemeSO) => Get(craftSchemeSO) is not null;

    /// <summary>Learns it, unless it is known. It gives back what it was given in any case.</summary>
    public CraftScheme Add(CraftScheme craftScheme)
    {
        if (Has(craftScheme) || Get(craftScheme.CraftSchemeSO) is not null)
            return craftScheme;
        _items.Add(craftScheme);
        PlayerData.IsWorthSaving = true;
        OnCraftSchemeAddEvent?.Invoke(craftScheme);
        OnCraftSchemeChangeEvent?.Invoke();
        return craftScheme;
    }

    public CraftScheme Add(CraftSchemeSO craftSchemeSO) => Add(new CraftScheme(craftSchemeSO));

    public void Clear()
    {
        _items.Clear();
        OnCraftSchemeChangeEvent?.Invoke();
    }
}

/// <summary>A recipe that somebody knows, with numbers of its own.</summary>
[Serializable]
public sealed class CraftScheme
{
    const float LeastSeconds = 1;

    public string ID = Guid.NewGuid().ToString();
    public string SOID;
    [NonSerialized] CraftSchemeSO? _craftSchemeSO;
    readonly CraftMaterials _craftMaterials;
    readonly Stats _stats;

    public CraftScheme(CraftSchemeSO craftSchemeSO) =>
        (SOID, _craftSchemeSO, _stats, _craftMaterials) = (craftSchemeSO.ID, craftSchemeSO, new(craftSchemeSO.Parameters), new(craftSchemeSO));

    /// <summary>None where the content has no such recipe any more.</summary>
    public CraftSchemeSO? CraftSchemeSO => _craftSchemeSO ??= CraftSchemeSO.Get(SOID);
    public CraftMaterials Materials => _craftMaterials;
    public Stats Stats => _stats;

    /// <summary>Seconds and coins for one batch.</summary>
    public float ProductionTime => _stats.GetCurrentResultValue(BaseParameterType.PRODUCTION_TIME);
    public float ProductionPrice => _stats.GetCurrentResultValue(BaseParameterType.PRODUCTION_COST);

    /// <summary>The same for whoever has learned to need so many seconds, or so many per cent, less.</summary>
    public float TimeFor(float secondsLess) => ProductionTime - secondsLess is var left and > 0 ? left : LeastSeconds;
    public float PriceFor(float percentLess) => Math.Max(0, ProductionPrice - ProductionPrice / 100 * percentLess);

    public CraftMaterial? GetFirstOutput() => _craftMaterials.OutputMaterials.FirstOrDefault();
}
