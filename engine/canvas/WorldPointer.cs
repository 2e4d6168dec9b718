using ENGINE.DRAWING;
using ENGINE.PHYSICS;

namespace ENGINE.CANVAS;

/// <summary>
/// Finds the world's objects under the pointer: those with a collider on a ray from the main camera. What can't be
/// seen can't be meant: zones, mere barriers, and whatever has made way for something behind it.
/// </summary>
static class WorldPointer
{
    static readonly PhysicsHit[] _hits = new PhysicsHit[16];

    /// <summary>Adds them, nearest first, and gives the place where the ray meets the first.</summary>
    public static Vector3 FindUnder(Vector2 screenPoint, List<SceneObject> under)
    {
        if (Camera.Main is not { } camera)
            return default;
        var (origin, direction) = camera.RayThrough(screenPoint);
        var count = Physics.Raycast(origin, direction, camera.Far, _hits, camera.Layers, TriggerMode.IGNORE);
        var place = origin + direction * camera.Far;
        for (var i = 0; i < count; i++)
            if (IsSeen(_hits[i].Collider.Object))
            {
                if (under.Count == 0)
                    place = _hits[i].Point;
                under.Add(_hits[i].Collider.Object);
            }
        Array.Clear(_hits);
        return place;
    }

    /// <summary>By what shows the part with the collider, the thing that it belongs to, or something on it.</summary>
    static bool IsSeen(SceneObject part) =>
        (part.GetAbove<SceneRenderer>() ?? part.GetBelow<SceneRenderer>()) is { IsLive: true, Faded: < 0.5f };
}
