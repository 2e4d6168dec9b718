using ENGINE.DRAWING;
using ENGINE.PHYSICS;

namespace ENGINE.CANVAS;

/// <summary>Finds the world's objects under the pointer: those with a collider on a ray from the main camera.</summary>
static class WorldPointer
{
    static readonly PhysicsHit[] _hits = new PhysicsHit[16];

    public static void FindUnder(Vector2 screenPoint, List<SceneObject> under)
    {
        if (Camera.Main is not { } camera)
            return;
        var (origin, direction) = camera.RayThrough(screenPoint);
        var count = Physics.Raycast(origin, direction, camera.Far, _hits, camera.Layers);
        for (var i = 0; i < count; i++)
            under.Add(_hits[i].Collider.Object);
        Array.Clear(_hits);
    }
}
