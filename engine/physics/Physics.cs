using Jitter2.Collision;
using Jitter2.LinearMath;

namespace ENGINE.PHYSICS;

/// <summary>
/// Questions to the physical world, answered as it stands at this moment of the frame. Answers go into the caller's
/// buffer, nearest first; when it is too small the nearest are kept. What else was in it goes, or scenes that were left
/// would live on there. Nothing is allocated.
/// </summary>
public static class Physics
{
    static LayerMask _layers;
    static bool _withTriggers;
    static Collider? _only;
    static Vector3 _origin, _direction;

    // Static methods by their names alone would be called by a detour each time.
    static readonly DynamicTree.SweepCastFilterPre _isWantedBySweep = static proxy => IsWanted(proxy);
    static readonly DynamicTree.FindNearestFilterPre _isWantedNear = static proxy => IsWanted(proxy);
    static readonly DynamicTree.FindNearestFilterPre _isTheOne = static proxy => ((IOwned)proxy).Owner == _only;
    static readonly DynamicTree.RayCastFilterPost _takeRayHit = static hit => TakeRayHit(hit);
    static readonly DynamicTree.SweepCastFilterPost _takeSweepHit = static hit => TakeSweepHit(hit);
    static readonly DynamicTree.FindNearestFilterPost _takeNear = static hit => TakeNear(hit);

    static Physics() => World.Resetting += static () => (Triggers, Gravity) = (TriggerMode.INCLUDE, new Vector3(0, -9.81f, 0));

    /// <summary>What queries do about trigger colliders when they don't say.</summary>
    public static TriggerMode Triggers { get; set; } = TriggerMode.INCLUDE;

    public static Vector3 Gravity { get => Simulation.Gravity; set => Simulation.Gravity = value; }

    /// <summary>Everything along a line; not what the line begins in.</summary>
    public static int Raycast(Vector3 origin, Vector3 direction, float length, Span<PhysicsHit> hits, LayerMask layers, TriggerMode triggers = TriggerMode.SETTING)
    {
        Start(origin, direction, hits.Length, layers, triggers);
        if (_direction != Vector3.Zero)
            Simulation.Tree.RayCast(origin, _direction, length, null, _takeRayHit, out _, out _, out _);
        return Finish(hits);
    }

    /// <summary>All colliders that reach into a ball.</summary>
    public static int OverlapSphere(Vector3 center, float radius, Span<Collider> found, LayerMask layers, TriggerMode triggers = TriggerMode.SETTING)
    {
        Start(center, Vector3.Zero, found.Length, layers, triggers);
        Simulation.Tree.FindNearestPoint(center, radius, _isWantedNear, _takeNear, out _, out _, out _, out _, out _);
        for (var i = 0; i < Hits.Count; i++)
            found[i] = Hits.At(i).Collider;
        found[Hits.Count..].Clear();
        return Hits.Count;
    }

    /// <summary>All that a ball meets on its way, and all that it overlaps before it sets out.</summary>
    public static int SweepSphere(Vector3 center, float radius, Vector3 direction, float length, Span<PhysicsHit> hits, LayerMask layers, TriggerMode triggers = TriggerMode.SETTING)
    {
        Start(center, direction, hits.Length, layers, triggers);
        Simulation.Tree.SweepCastSphere(MathF.Max(radius, Collider.Thinnest), center, _direction, length, _isWantedBySweep, _takeSweepHit, out _, out _, out _, out _, out _);
        return Finish(hits);
    }

    /// <summary>All that a box meets on its way, and all that it overlaps before it sets out.</summary>
    public static int SweepBox(Vector3 center, Vector3 halfExtents, Vector3 direction, Quaternion rotation, float length, Span<PhysicsHit> hits, LayerMask layers, TriggerMode triggers = TriggerMode.SETTING)
    {
        Start(center, direction, hits.Length, layers, triggers);
        Simulation.Tree.SweepCastBox(Vector3.Max(halfExtents, new Vector3(Collider.Thinnest)), rotation == default ? Quaternion.Identity : rotation, center, _direction, length, _isWantedBySweep, _takeSweepHit, out _, out _, out _, out _, out _);
        return Finish(hits);
    }

    internal static Vector3 ClosestPoint(Collider collider, Vector3 point)
    {
        Simulation.Refresh();
        _only = collider;
        JVector nearest;
        var isOutside = collider.Shapes is [var shape]
            ? shape.Distance(SupportPrimitives.CreatePoint(), JQuaternion.Identity, point, out _, out nearest, out _, out _)
            : Simulation.Tree.FindNearestPoint(point, _isTheOne, null, out _, out _, out nearest, out _, out var distance) && distance > 0;
        _only = null;
        return isOutside ? nearest : point;
    }

    static void Start(Vector3 origin, Vector3 direction, int room, LayerMask layers, TriggerMode triggers)
    {
        Simulation.Refresh();
        Hits.Start(room);
        (_origin, _direction, _layers) = (origin, Maths.Normalize(direction), layers);
        _withTriggers = (triggers == TriggerMode.SETTING ? Triggers : triggers) != TriggerMode.IGNORE;
    }

    static int Finish(Span<PhysicsHit> hits)
    {
        for (var i = 0; i < Hits.Count; i++)
            hits[i] = Hits.At(i);
        hits[Hits.Count..].Clear();
        return Hits.Count;
    }

    static bool IsWanted(IDynamicTreeProxy proxy) => IsWanted(((IOwned)proxy).Owner);

    static bool IsWanted(Collider collider) =>
        _layers.Has(collider.Object.Layer) && (_withTriggers || !collider.Trigger) && collider.IsLive;

    static bool TakeRayHit(DynamicTree.RayCastResult result)
    {
        var collider = ((IOwned)result.Entity!).Owner;
        if (IsWanted(collider) && result.Normal != JVector.Zero)
            Hits.Add(collider, result.Lambda, _origin + _direction * result.Lambda, result.Normal);
        return false;
    }

    static bool TakeSweepHit(DynamicTree.SweepCastResult result)
    {
        var began = result.Normal == JVector.Zero;
        Hits.Add(((IOwned)result.Entity!).Owner, result.Lambda, began ? _origin : result.PointB, began ? -_direction : -(Vector3)result.Normal);
        return false;
    }

    static bool TakeNear(DynamicTree.FindNearestResult result)
    {
        Hits.Add(((IOwned)result.Entity!).Owner, result.Distance, result.PointB, result.Normal);
        return false;
    }
}
