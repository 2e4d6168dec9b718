using ENGINE;
using ENGINE.DRAWING;

namespace GAME.RPG.UNIT;

/// <summary>Stays so far above somebody's looks, however tall those are.</summary>
public sealed class OverHead : SceneComponent
{
    float _distance = 0.35f;

    public void Place(WorldUnit worldUnit)
    {
        if (worldUnit.Visual?.GO?.Object.Get<MeshRenderer>()?.Bounds is { } bounds)
            Object.LocalPosition = new(0, bounds.Max.Y - worldUnit.Object.Position.Y + _distance, 0);
    }
}
