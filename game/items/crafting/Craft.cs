using ENGINE;
using SERIALIZATION;

namespace GAME.ITEMS.CRAFTING;

/// <summary>A station and the work on it.</summary>
[Serializable]
public sealed class Craft
{
    public string ID;
    public string SOID;
    [NonSerialized] CraftSO? _craftSO;
    readonly Storage _storage;
    readonly ProductionLines _productionLines = new();
    [NonSerialized] Link<WorldCraft> _keeper;

    /// <summary>Without an ID it gets one of its own.</summary>
    public Craft(CraftSO craftSO, string? ID, bool register)
    {
        (SOID, _craftSO, _storage) = (craftSO.ID, craftSO, new(ID, int.MaxValue, register));
        this.ID = string.IsNullOrEmpty(ID) ? Guid.NewGuid().ToString() : ID;
        if (register)
            Register();
    }

    public CraftSO? CraftSO => _craftSO ??= CraftSO.Get(SOID);
    public Storage Storage => _storage;
    public ProductionLines ProductionLines => _productionLines;
    public ProductionLine? MainLine => _productionLines.MainLine;

    /// <summary>Whoever runs it, and takes what it makes, where several places of the scene show the same one.</summary>
    internal WorldCraft? Keeper { get => _keeper; set => _keeper = value; }

    public static Craft? Get(string ID) => GameServices.Get<Craft>(ID);

    public void Register() => GameServices.Register(this, ID);
    public void Update() => _productionLines.Update();
}

/// <summary>The lines of a station; the first one is the main one.</summary>
[Serializable]
public sealed class ProductionLines
{
    // Belongs to the saved form.
#pragma warning disable CS0067
    public event Action<ItemContainer>? OnComplete;
#pragma warning restore CS0067

    /// <summary>Something is done: whoever hears of it must take it, for nobody else will.</summary>
    [field: NonSerialized] public event Action<ItemContainer>? OnCompleteNonSerialized;

    readonly List<ProductionLine> _items = [];

    public List<ProductionLine> Items => _items;
    public ProductionLine? MainLine => _items.FirstOrDefault();
    internal bool IsWorking => _items.Exists(static line => line.State == ProductionLineState.WORKING);

    public ProductionLine Add()
    {
        var line = new ProductionLine();
        line.OnComplete += OnProductionComplete;
        _items.Add(line);
        return line;
    }

    /// <summary>One step of all that works.</summary>
    public void Update()
    {
        foreach (var line in _items.ToArray())
            line.Update();
    }

    [SavedOperation]
    public void OnProductionComplete(ItemContainer itemContainer) => OnCompleteNonSerialized?.Invoke(itemContainer);
}
