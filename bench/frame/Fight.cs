using ENGINE;
using ENGINE.CONTENT;
using GAME.CORE.EVENTS;
using GAME.CORE.SAVES;
using GAME.RPG.PARAMETERS;
using GAME.RPG.UNIT;
using GAME.RPG.WORLD;

namespace BENCH.FRAME;

/// <summary>200 wolves and dogs who see, choose, run and bite among 1,000 crates, beside 200 figures who only walk there.</summary>
sealed class Fight : Measurement
{
    const int Frames = 60;

    public override string Name => "frame of 200 who fight, beside 200 who walk";
    public override string Aim => "4";
    public override int Pieces => Frames;

    public override Figures Run()
    {
        Crowd.Build();
        var walking = base.Run();
        Build();
        var fighting = base.Run();
        return new Figures(fighting.Ours, walking.Ours, fighting.Garbage);
    }

    public override void Ours()
    {
        for (var i = 0; i < Frames; i++)
            World.Step();
    }

    static void Build()
    {
        World.Reset();
        TakeContent();
        PlayerData.ReinitSaveData(new());
        Content.Get<Template>("MANAGERS")!.Create();
        var ground = SceneObject.Create("Ground");
        (ground.Position, ground.Add<ENGINE.PHYSICS.BoxCollider>().Size) = (new(0, -0.5f, 0), new(200, 1, 200));
        var crate = Content.Get<Template>("CRATE")!;
        foreach (var (place, size) in PHYSICS.Scenery.Boxes)
            crate.Create(place, Quaternion.Identity).LocalScale = size;
        World.Run(0.1f);
        // Coins from a broken crate would count as garbage.
        foreach (var thing in Scenes.FindAll<WorldObject>())
            MakeTough(thing.Stats);
        var isWolf = false;
        foreach (var place in Crowd.Places)
        {
            isWolf = !isWolf;
            GameEventsSystem.Trigger(new EVENT_SpawnWorldUnit(Content.Get<UnitSO>(isWolf ? "WOLF" : "DOG"), "", false, place, static unit => MakeTough(unit.Stats)));
        }
        World.Run(5);
    }

    static void MakeTough(Stats? stats) => stats!.SetCurrent(BaseParameterType.HEALTH, 1e9f);
}
