using ENGINE;
using ENGINE.CONTENT;
using GAME.CORE;
using GAME.ITEMS.CRAFTING;
using GAME.ITEMS.ECONOMY;
using GAME.ITEMS.MODEL;
using GAME.PRESENTATION.UI;
using GAME.RPG.UNIT;

namespace BENCH.FRAME;

/// <summary>The frame in which a window with much to show is made and opened, without drawing.</summary>
abstract class FullWindow : Measurement
{
    readonly UISO _window;

    protected FullWindow(string window, string page)
    {
        World.Reset();
        TakeContent();
        Scenes.Load(Content.Get<Scene>(page)!);
        World.Run(1);
        _window = Content.Get<UISO>(window)!;
    }

    /// <summary>What it is opened with.</summary>
    protected Structure? Data { get; init; }

    public override string Aim => "16 ms";
    public override int Pieces => 1;
    public override bool HasBare => false;

    public override void Ours()
    {
        _window.DisposeUI();
        _window.ShowUI(Data);
        World.Step();
    }

    protected static void Fill(Storage storage, int slots)
    {
        while (storage.Count < slots)
            storage.AddSeparate(new(Content.Get<ItemSO>("SWORD")!, 1));
    }
}

sealed class FullBag : FullWindow
{
    public FullBag() : base("INVENTORY", "INVENTORY_PAGE")
    {
        var storage = Units.Instance.CurrentUnit!.Storage;
        storage.SetMaxStack(80 - storage.BaseStack);
        Fill(storage, 80);
    }

    public override string Name => "opening a bag of 80 slots";
}

sealed class FullCounter : FullWindow
{
    public FullCounter() : base("TRADER", "TRADER_PAGE")
    {
        var trader = TradingGoodsSO.Visit(Content.Get<UnitSO>("QUARTERMASTER")!);
        Fill(trader.Storage, 80);
        Data = new();
        Data.Set(StructureKey.LEFT_UNIT, Units.Instance.CurrentUnit);
        Data.Set(StructureKey.RIGHT_UNIT, trader);
    }

    public override string Name => "opening a trade with 80 things";
}

sealed class FullForge : FullWindow
{
    public FullForge() : base("CRAFT", "CRAFT_PAGE")
    {
        var known = Content.Get<CraftSchemeStorageSO>("RECIPES")!.Storage.Items;
        while (known.Count < 50)
            known.Add(new(Content.Get<CraftSchemeSO>("HELMET")!));
        Data = new();
        Data.Set(StructureKey.CRAFTSO, Content.Get<CraftSO>("FORGE"));
    }

    public override string Name => "opening a forge with 50 recipes";
}
