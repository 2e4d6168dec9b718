/*
 * Keeps a list of visits from step to step and turns its changes into enter, stay and exit calls.
 * Look must run first: it gathers the listeners, marks the known visits as outside and asks the
 * tree about each shape, and Meet marks or adds whoever truly overlaps. Tell then reports from
 * these marks and drops those who left.
 */
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.DataStructures;

namespace ENGINE.PHYSICS;

/// <summary>A trigger collider and the objects inside it.</summary>
sealed class Zone(Collider collider)
{
    readonly List<Visit> _visits = [];
    readonly List<IZoneListener> _listeners = [];

    public Collider Collider => collider;

    public void Look()
    {
        _listeners.Clear();
        foreach (var component in collider.Object.ComponentList)
            if (component is IZoneListener listener && component.IsLive)
                _listeners.Add(listener);
        if (_listeners.Count == 0)
        {
            // With the visits forgotten, a listener who comes later is told of an enter for those
            // already inside.
            _visits.Clear();
            return;
        }
        for (var i = 0; i < _visits.Count; i++)
            _visits[i] = _visits[i] with { IsNew = false, IsInside = false };
        foreach (var shape in collider.Shapes)
        {
            var nearby = new Nearby(this, shape);
            Simulation.Tree.Query(ref nearby, shape.WorldBoundingBox);
        }
    }

    public void Tell()
    {
        for (var i = 0; i < _visits.Count; i++)
        {
            var visit = _visits[i];
            // An earlier listener may have switched this one off, so its life is checked again
            // before each call.
            foreach (var listener in _listeners)
                if (listener is SceneComponent { IsLive: true })
                    Guard.Run(listener, visit.Other, !visit.IsInside ? static (listener, other) => listener.OnZoneExit(other)
                        : visit.IsNew ? static (listener, other) => listener.OnZoneEnter(other)
                        : static (listener, other) => listener.OnZoneStay(other));
        }
        _visits.RemoveAll(static visit => !visit.IsInside);
    }

    void Meet(RigidBodyShape own, RigidBodyShape shape)
    {
        var other = ((IOwned)shape).Owner;
        if (!other.IsLive || other.Object == collider.Object)
            return;
        var known = IndexOf(other.Object);
        // One overlap is enough: an object with several shapes counts once, and the exact test is
        // spared.
        if (known >= 0 && _visits[known].IsInside)
            return;
        var (a, b) = (own.RigidBody, shape.RigidBody);
        if (!NarrowPhase.Overlap(own, shape, a.Orientation, b.Orientation, a.Position, b.Position))
            return;
        if (known >= 0)
            _visits[known] = _visits[known] with { IsInside = true };
        else
            Welcome(other.Object);
    }

    /// <summary>Who comes in the same step is told of in the order of their making.</summary>
    void Welcome(SceneObject other)
    {
        var place = _visits.Count;
        // With new visits 3 and 9 at the end, number 5 steps back past 9 and stops behind 3; older
        // visits stay in front.
        while (place > 0 && _visits[place - 1].IsNew && _visits[place - 1].Other.Number > other.Number)
            place--;
        _visits.Insert(place, new Visit(other, other.Use, IsNew: true, IsInside: true));
    }

    /// <summary>An object that went back to its pool and came out again is somebody new.</summary>
    int IndexOf(SceneObject other)
    {
        for (var i = 0; i < _visits.Count; i++)
            if (_visits[i].Other == other && _visits[i].Use == other.Use)
                return i;
        return -1;
    }

    readonly record struct Visit(SceneObject Other, int Use, bool IsNew, bool IsInside);

    readonly struct Nearby(Zone zone, RigidBodyShape own) : ISink<IDynamicTreeProxy>
    {
        public void Add(in IDynamicTreeProxy proxy) => zone.Meet(own, (RigidBodyShape)proxy);
    }
}
