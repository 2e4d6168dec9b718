using ENGINE;
using ENGINE.CONTENT;
using GAME.ITEMS.MODEL;
using GAME.PRESENTATION.UI;
using GAME.RPG.UNIT;

namespace BENCH.FRAME;

/// <summary>The frame in which a bag of 80 slots is made and opened, without drawing.</summary>
sealed class FullBag : Measurement
{
    readonly UISO _bag;

    public FullBag()
    {
        World.Reset();
        TakeContent();
        Scenes.Load(Content.Get<Scene>("INVENTORY_PAGE")!);
        World.Run(1);
        _bag = Content.Get<UISO>("INVENTORY")!;
        var storage = Units.Instance.CurrentUnit!.Storage;
        storage.SetMaxStack(80 - storage.BaseStack);
        while (storage.EmptyStack > 0)
            storage.AddSeparate(new(Content.Get<ItemSO>("SWORD")!, 1));
    }

    public override string Name => "opening a bag of 80 slots";
    public override string Aim => "16 ms";
    public override int Pieces => 1;
    public override bool HasBare => false;

    public override void Ours()
    {
        _bag.DisposeUI();
        _bag.ShowUI();
        World.Step();
    }
}
