using ENGINE;
using ENGINE.CONTENT;
using GAME.CORE.EVENTS;
using GAME.CORE.SAVES;
using GAME.RPG.UNIT;

namespace BENCH.FRAME;

/// <summary>A wolf that comes again: new numbers, new looks and a new will in a body that another one has left.</summary>
sealed class Respawn : Measurement
{
    readonly List<WorldUnit> _pack = [];
    readonly UnitSO _wolf;

    public Respawn()
    {
        World.Reset();
        TakeContent();
        PlayerData.ReinitSaveData(new());
        Content.Get<Template>("MANAGERS")!.Create();
        _wolf = Content.Get<UnitSO>("WOLF")!;
    }

    public override string Name => "respawn of a wolf";
    public override string Aim => "0.1 ms";
    public override int Pieces => 50;
    public override bool HasBare => false;

    /// <summary>So much code takes a while to be compiled for good.</summary>
    protected override int Rounds => 300;

    public override void Ours()
    {
        for (var i = 0; i < Pieces; i++)
            GameEventsSystem.Trigger(new EVENT_SpawnWorldUnit(_wolf, "", false, new(i * 3, 0, 0), _pack.Add));
        foreach (var wolf in _pack)
            wolf.Dispose();
        _pack.Clear();
        World.Step();
    }
}
