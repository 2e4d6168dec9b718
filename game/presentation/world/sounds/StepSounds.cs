using ENGINE;
using ENGINE.PHYSICS;
using ENGINE.SOUND;

namespace GAME.PRESENTATION.WORLD;

/// <summary>What steps on this ground sound like. Where a ground says nothing, everybody brings their own.</summary>
public sealed class StepSounds : SceneComponent
{
    static readonly PhysicsHit[] _hits = new PhysicsHit[1];

    List<Sound> _takes = [];

    /// <summary>Those of the ground below a foot, if it has any.</summary>
    public static List<Sound>? Below(Vector3 foot, LayerMask ground)
    {
        var count = GamePhysics.Raycast(foot + Vector3.UnitY * 0.5f, -Vector3.UnitY, _hits, 1, ground, TriggerMode.IGNORE);
        var found = count > 0 ? _hits[0].Collider.Object.GetAbove<StepSounds>()?._takes : null;
        Array.Clear(_hits);
        return found;
    }
}
