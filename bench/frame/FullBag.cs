using ENGINE;
using ENGINE.CONTENT;
using GAME.PRESENTATION.UI;

namespace BENCH.FRAME;

/// <summary>The frame in which a bag of 80 slots is made and opened, without drawing.</summary>
sealed class FullBag : Measurement
{
    readonly UISO _bag;
    readonly List<object?> _things = [.. Enumerable.Range(0, 80).Select(static i => new SampleEntry { amount = i })];

    public FullBag()
    {
        World.Reset();
        foreach (var problem in Content.Load(Content.FindFolder()))
            throw new InvalidDataException(problem.ToString());
        Scenes.Load(Content.Get<Scene>("WINDOWS")!);
        World.Run(1);
        _bag = Content.Get<UISO>("BAG")!;
    }

    public override string Name => "opening a bag of 80 slots";
    public override string Aim => "16 ms";
    public override int Pieces => 1;
    public override bool HasBare => false;

    public override void Ours()
    {
        _bag.DisposeUI();
        _bag.ShowUI();
        Scenes.Find<UISO_Manager>()!.GetUI(_bag, false)!.initializer!.Object.GetBelow<ScrollView>()!.CreateNodes(_things);
        World.Step();
    }
}
