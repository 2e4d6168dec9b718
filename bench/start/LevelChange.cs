using ENGINE;
using ENGINE.CONTENT;
using GAME.CORE.SCENES;

namespace BENCH.START;

/// <summary>From each level to the next and back to the camp, each up to its second frame. There is no bare way to do that.</summary>
sealed class LevelChange : Measurement
{
    public LevelChange()
    {
        World.Reset();
        TakeContent();
    }

    public override string Name => "level change";
    public override string Aim => "0.5 s";
    public override int Pieces => 3;
    public override bool HasBare => false;

    public override void Ours()
    {
        foreach (var name in new[] { "QUARRY", "FORT", "CAMP" })
        {
            Scenes.Load(Content.Get<SceneSO>(name)!.sceneReference!);
            World.Step();
            World.Step();
        }
    }
}
