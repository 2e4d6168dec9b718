/*
 * Gathers scene changes in two queues, colliders in _changed and bodies in Unseen, and works them
 * off only when Refresh is called, so a reader must refresh first to see the scene as it is.
 * Settle gives each queued collider to the body it now belongs to, and Build marks that body for
 * rebuilding in the same pass. Step runs one fixed step: refresh, zones, crowd, walkers, the
 * library's step, then End on the bodies.
 */
using Jitter2.Collision;

namespace ENGINE.PHYSICS;

/// <summary>The physics library's world, kept in step with the scene's.</summary>
static class Simulation
{
    static readonly Jitter2.World _world = new() { BroadPhaseFilter = new ContactFilter(), SolverIterations = (4, 2) };
    static readonly List<Collider> _changed = [], _below = [];
    static readonly List<Body> _bodies = [];

    static Simulation() => ENGINE.World.Resetting += Refresh;

    /// <summary>Bodies whose objects were moved since queries last looked, and since the last step.</summary>
    internal static readonly List<Body> Unseen = [], Moved = [];

    public static DynamicTree Tree => _world.DynamicTree;

    public static Vector3 Gravity { get => _world.Gravity; set => _world.Gravity = value; }

    public static Jitter2.Dynamics.RigidBody Create() => _world.CreateRigidBody();
    public static void Destroy(Jitter2.Dynamics.RigidBody body) => _world.Remove(body);

    /// <summary>Notes that a collider came, went or looks different.</summary>
    public static void Change(Collider collider)
    {
        // A dead collider that still has a body must be queued, so that Settle takes it out; one
        // without a body has nothing to undo.
        if (collider.IsQueued || (collider.Body is null && !collider.IsLive))
            return;
        collider.IsQueued = true;
        _changed.Add(collider);
    }

    public static Body Add(RigidBody component)
    {
        var body = new Body(component.Object, component, isGhost: false);
        _bodies.Add(body);
        // This only queues: the component's own Body is assigned after this method returns, so
        // settling the colliders here would not find it yet.
        ChangeBelow(component.Object);
        return body;
    }

    public static void Remove(Body body)
    {
        _bodies.Remove(body);
        body.Leave();
    }

    /// <summary>Takes in everything that changed or moved in the scene since the last look.</summary>
    public static void Refresh()
    {
        if (_changed.Count + Unseen.Count > 0)
            TakeIn();
    }

    static void TakeIn()
    {
        for (var i = 0; i < _changed.Count; i++)
            Settle(_changed[i]);
        _changed.Clear();
        // Counted by index because Settle can append bodies to Unseen, and these are handled in
        // the same pass.
        for (var i = 0; i < Unseen.Count; i++)
        {
            var body = Unseen[i];
            if (body.IsGone)
                continue;
            // A body without a component may by now stand below an object with a RigidBody, so its
            // first collider is asked again where it belongs.
            if (body is { Component: null, IsGhost: false, Object.Parent: not null } && HomeOf(body.Colliders[0]) != body)
            {
                Settle(body.Colliders[0]);
                if (body.IsGone)
                    continue;
            }
            if (body.NeedsBuild)
                body.Rebuild();
            body.Show();
            body.IsUnseen = false;
        }
        Unseen.Clear();
    }

    /// <summary>Leads those who walk, once the updates have moved them.</summary>
    public static void Walk()
    {
        Refresh();
        for (var i = 0; i < Moved.Count; i++)
            Moved[i].Walk();
    }

    public static void Step()
    {
        Refresh();
        Zones.Report();
        Crowd.Part();
        // Listeners told by the zones may have changed the scene, so Walk refreshes once more
        // before it leads anybody.
        Walk();
        Moved.RemoveAll(static body => body.IsGone);
        foreach (var body in Moved)
            body.Begin();
        _world.Step(Time.FixedStep, multiThread: false);
        // Bodies with a component are ended from _bodies below, moved or not; ending them here too
        // would do it twice.
        foreach (var body in Moved)
            if (body.Component is null)
                body.End();
        foreach (var body in _bodies)
            body.End();
        Moved.RemoveAll(static body => !body.IsMoved);
    }

    /// <summary>Finds the body that a collider belongs to now.</summary>
    static void Settle(Collider collider)
    {
        collider.IsQueued = false;
        var old = collider.Body;
        var body = collider.IsLive ? HomeOf(collider) : null;
        if (old != body)
        {
            old?.Drop(collider);
            if (old is { Colliders.Count: 0, Component: null })
                old.Leave();
            else if (old is not null)
                Build(old);
            body?.Adopt(collider);
        }
        if (body is not null)
            Build(body);
    }

    /// <summary>The body that solid colliders of an object belong to.</summary>
    public static Body? BodyAbove(SceneObject? part)
    {
        for (; part is not null; part = part.Parent)
            if (part.Get<RigidBody>() is { IsLive: true, Body: { } body })
                return body;
        return null;
    }

    static Body HomeOf(Collider collider)
    {
        if (!collider.Trigger && BodyAbove(collider.Object) is { } above)
            return above;
        // A collider keeps its own body until Trigger flips: a solid one turned trigger finds
        // IsGhost false against Trigger true and gets a new ghost body.
        return collider.Body is { Component: null } own && own.IsGhost == collider.Trigger
            ? own
            : new Body(collider.Object, null, collider.Trigger);
    }

    static void Build(Body body)
    {
        body.NeedsBuild = true;
        if (body.IsUnseen)
            return;
        body.IsUnseen = true;
        Unseen.Add(body);
    }

    static void ChangeBelow(SceneObject part)
    {
        part.GetAllBelow(_below);
        foreach (var collider in _below)
            Change(collider);
        _below.Clear();
    }
}
