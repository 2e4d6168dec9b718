using ENGINE;
using ENGINE.DRAWING;
using ENGINE.INPUT;
using ENGINE.PHYSICS;

namespace GAME.DEBUG;

/// <summary>Says in the log what a click meets in the world, and how it lies there.</summary>
public sealed class DEBUG_RaycastClick : SceneComponent
{
    const float NormalLength = 2;

    /// <summary>Seconds for which the lines are to be seen.</summary>
    float _timeGizmoShow = 10;
    LayerMask _layerMask;
    float _maxDistance = 100;
    TriggerMode _queryTriggerInteraction;

    /// <summary>The main one unless given.</summary>
    Camera? _camera;

    [NonSerialized] readonly PhysicsHit[] _results = new PhysicsHit[10];

    public void RaycastInvoke()
    {
        if (_camera is null)
            return;
        var (origin, direction) = _camera.RayThrough(Input.PointerPosition);
        DebugLines.Add(origin, origin + direction * _maxDistance, new Color(0, 1, 0), _timeGizmoShow);
        var count = GamePhysics.Raycast(origin, direction, _results, _maxDistance, _layerMask, _queryTriggerInteraction);
        foreach (var hit in _results.AsSpan(0, Math.Max(0, count)))
            Tell(hit);
        Array.Clear(_results);
    }

    protected override void OnStart() => _camera ??= Camera.Main;

    protected override void OnUpdate()
    {
        if (Input.WasPressed(PointerButton.LEFT))
            RaycastInvoke();
    }

    void Tell(PhysicsHit hit)
    {
        var (point, normal) = (hit.Point, hit.Normal);
        DebugLines.Add(point, point + normal * NormalLength, new Color(0, 0, 1), _timeGizmoShow);
        Log.Info($"HIT: {hit.Collider.Object.Name} (angle: {Math.Abs(MathUtils.SignedVectorAngle(point, normal, normal))} angle v.p.: {MathUtils.AngleVectorPlane(point, normal)}, "
            + $"angle b.t.p.: {MathUtils.AngleBetweenTwoPoints(point, point + normal)}, angle s.:{MathUtils.SignedVectorAngle(point, point + normal, normal)}) "
            + $"- rot: {Maths.Angles(Upright(normal))}");
    }

    /// <summary>Turns what stands on the ground so that it stands on that surface.</summary>
    static Quaternion Upright(Vector3 normal) => normal.Y < -0.9999f
        ? Maths.Euler(180, 0, 0)
        : Quaternion.Normalize(new(Vector3.Cross(Vector3.UnitY, normal), 1 + normal.Y));
}
