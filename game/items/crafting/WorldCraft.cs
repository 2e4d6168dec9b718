using ENGINE;

namespace GAME.ITEMS.CRAFTING;

/// <summary>
/// Runs a station and hands out what it makes. Where a window shows the station too, that one runs it as long as it is open.
/// </summary>
public sealed class WorldCraft : Follower<Craft>
{
    public SceneEvent<Craft> OnInitEvent = new();
    public SceneEvent<List<object?>> OnProductionLineEvent = new();

    /// <summary>For whoever puts it into the player's bag: it is nowhere else.</summary>
    public SceneEvent<ItemContainer> OnCraftCompleteEvent = new();
    CraftSO? _craftSO;

    /// <summary>Left out, there is one such station in all.</summary>
    string _ID = "";

    /// <summary>Kept with the save.</summary>
    bool _register;

    /// <summary>Of the next step of a station that works by hand.</summary>
    [NonSerialized] float _seconds;

    public void Init(CraftSO craftSO)
    {
        _craftSO = craftSO;
        Init();
    }

    public void Init()
    {
        if (_craftSO is null)
            return;
        var ID = _ID == "" ? _craftSO.ID : _ID;
        var craft = Craft.Get(ID) ?? new Craft(_craftSO, ID, _register);
        craft.Keeper = this;
        Follow(craft);
        OnInitEvent.Invoke(craft);
        ShowProductionLines();
    }

    public void ShowProductionLines() => OnProductionLineEvent.Invoke([.. Followed?.ProductionLines.Items ?? []]);

    /// <summary>For all lines that have no number yet.</summary>
    public void SetProductionAmount(float amount)
    {
        foreach (var line in Followed?.ProductionLines.Items ?? [])
            if (line.ProductionAmount == 0)
                line.ProductionAmount = amount;
    }

    public void ProductionLines_OnComplete(ItemContainer itemContainer)
    {
        if (Followed?.Keeper == this)
            OnCraftCompleteEvent.Invoke(itemContainer);
    }

    protected override void Listen(Craft craft) => craft.ProductionLines.OnCompleteNonSerialized += ProductionLines_OnComplete;
    protected override void Leave(Craft craft) => craft.ProductionLines.OnCompleteNonSerialized -= ProductionLines_OnComplete;

    protected override void OnEnable()
    {
        base.OnEnable();
        PlayerData.OnSaveReplaced += BeginAnew;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        PlayerData.OnSaveReplaced -= BeginAnew;
    }

    protected override void OnUpdate()
    {
        if (Followed is not { } craft)
            return;
        if (craft.Keeper is not { IsAwake: true } keeper || keeper.Followed != craft)
            craft.Keeper = this;
        if (craft.Keeper != this)
            return;
        if (craft.CraftSO?.AutomationType == CraftAutomationType.AUTOMATED)
            craft.Update();
        else
            Count(craft);
    }

    /// <summary>What works by hand is told each second.</summary>
    void Count(Craft craft)
    {
        _seconds = craft.ProductionLines.IsWorking ? _seconds + Time.Delta : 0;
        for (; _seconds >= 1; _seconds--)
            craft.Update();
    }

    void BeginAnew()
    {
        if (Followed is not null)
            Init();
    }
}

/// <summary>Opens the window of a station.</summary>
public sealed class CraftHandler : SceneComponent
{
    public SceneEvent<Structure> OnInitEvent = new();
    CraftSO _craftSO = null!;

    public void Invoke()
    {
        var data = new Structure();
        data.Set(StructureKey.CRAFTSO, _craftSO);
        OnInitEvent.Invoke(data);
    }
}
