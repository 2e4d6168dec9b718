using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.DataStructures;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace ENGINE.PHYSICS;

/// <summary>
/// Leads an upright body along the way its object was moved: it slides along walls, climbs small steps and slopes,
/// and keeps its feet on the ground going down. What can be pushed is not in its way, but carries it; others who walk
/// are in its way.
/// </summary>
sealed class Walker(Body self)
{
    const float HighestStep = 0.3f;

    /// <summary>The upward part of a slope's normal where walking ends, at 50 degrees.</summary>
    const float Steepest = 0.64f;

    /// <summary>The distance kept to walls.</summary>
    const float Gap = 0.02f;

    /// <summary>A long way is gone in pieces, so that it follows the ground.</summary>
    const float MostPieces = 16;

    /// <summary>What the body of the moment might touch, and who else walks there.</summary>
    static readonly List<RigidBodyShape> _near = [];
    static readonly List<Post> _others = [];

    Vector3 _feet;
    float _radius, _height, _step;

    public bool IsGrounded { get; private set; }

    /// <summary>Measures the body: its lowest point from the object's middle, its girth and its height.</summary>
    public void Measure(JBoundingBox bounds)
    {
        var (min, max) = ((Vector3)bounds.Min, (Vector3)bounds.Max);
        _feet = new Vector3((min.X + max.X) / 2, min.Y, (min.Z + max.Z) / 2);
        _height = max.Y - min.Y;
        _radius = MathF.Max(MathF.Min(MathF.Min(max.X - min.X, max.Z - min.Z), _height) / 2 - Gap, 0.01f);
        _step = MathF.Min(HighestStep, _height / 4);
    }

    public Post Post(Vector3 position, Quaternion rotation) => new(position + Vector3.Transform(_feet, rotation), _radius, _height);

    /// <summary>Where the body gets to, on its way from one place to another.</summary>
    public Vector3 Walk(Vector3 from, Vector3 to, Quaternion rotation, bool falls)
    {
        var feet = Vector3.Transform(_feet, rotation);
        var place = from + feet;
        var way = to - from;
        var flat = way with { Y = 0 };
        var leaps = way.Y > flat.Length();
        if (leaps || !falls)
            IsGrounded = false;
        LookAround(place, way.Length() + _radius + Gap);
        var pieces = (int)MathF.Min(MathF.Ceiling(way.Length() / _radius), MostPieces);
        for (var i = 0; i < pieces; i++)
            place = !falls || leaps ? Slide(place, way / pieces, 0) : Stride(place, flat / pieces, way.Y / pieces);
        _near.Clear();    // or it would keep a scene that is gone
        return place - feet;
    }

    /// <summary>Moves on the ground, or through the air where there is none.</summary>
    Vector3 Stride(Vector3 feet, Vector3 way, float rise)
    {
        if (!IsGrounded && FindGround(feet, Gap * 3) is not { IsFirm: true })
            return Slide(feet, way with { Y = rise }, 0);
        var reached = Slide(feet, way, _step);
        for (var tries = 0; ; tries++)
        {
            var ground = FindGround(reached, _step);
            IsGrounded = ground is { IsFirm: true };
            if (ground is not { } found)
                return reached;
            if (found.IsFirm || found.Height <= feet.Y)
                return reached with { Y = found.Height };
            if (tries > 1)
                return feet;
            // Along a straight edge its own normal leads; round a corner, the way from there to the feet.
            var aside = tries == 0 ? found.Normal : feet - reached + found.Normal * _radius;
            reached = Slide(feet, Along(way, aside), _step);
        }
    }

    /// <summary>Moves as far as there is room, then on along what is in the way.</summary>
    Vector3 Slide(Vector3 feet, Vector3 way, float lift)
    {
        var half = MathF.Max((_height - lift) / 2 - _radius, 0);
        var middle = new Vector3(0, lift + half + _radius, 0);
        var rest = way;
        for (var tries = 0; tries < 4 && Maths.Normalize(rest) is var direction && direction != Vector3.Zero; tries++)
        {
            var length = rest.Length();
            var free = length + Gap;
            if (!IsBlocked(feet + middle, half, direction, ref free, out var wall))
                return feet + rest;
            free = MathF.Max(free - Gap, 0);
            feet += direction * free;
            rest = Along(direction * (length - free), wall);
            if (Vector3.Dot(rest, way) <= 0)
                break;
        }
        return feet;
    }

    bool IsBlocked(Vector3 middle, float half, Vector3 direction, ref float length, out Vector3 wall)
    {
        wall = Vector3.Zero;
        var extents = new Vector3(_radius, half + _radius, _radius);
        var way = direction * length;
        var reach = new JBoundingBox(middle - extents + Vector3.Min(way, Vector3.Zero), middle + extents + Vector3.Max(way, Vector3.Zero));
        var capsule = SupportPrimitives.CreateCapsule(_radius, half);
        foreach (var shape in _near)
            if (shape.RigidBody.MotionType != MotionType.Dynamic
                && !JBoundingBox.Disjoint(shape.WorldBoundingBox, reach)
                && shape.Sweep(capsule, JQuaternion.Identity, middle, direction, out _, out _, out var towards, out var distance)
                && distance < length && (towards != JVector.Zero || LeadsDeeper(capsule, middle, direction, shape, out towards)))
                (length, wall) = (distance, -(Vector3)towards);
        var post = new Post(middle with { Y = middle.Y - extents.Y }, _radius, extents.Y * 2);
        foreach (var other in _others)
            if (other.IsInWay(post, direction, ref length, out var side))
                wall = side;
        return wall != Vector3.Zero;
    }

    /// <summary>Whoever was pressed into something can get out of it, but not further in.</summary>
    static bool LeadsDeeper(in SupportPrimitives.Capsule capsule, Vector3 middle, Vector3 direction, RigidBodyShape shape, out JVector towards) =>
        NarrowPhase.MprEpa(capsule, shape, JQuaternion.Identity, shape.RigidBody.Orientation, middle, shape.RigidBody.Position, out _, out _, out towards, out _)
        && Vector3.Dot(direction, towards) > 0.01f;

    (float Height, Vector3 Normal, bool IsFirm)? FindGround(Vector3 feet, float below)
    {
        var start = feet + new Vector3(0, _step + _radius, 0);
        var footing = new Footing(start, _radius);
        foreach (var shape in _near)
            footing.TryShape(shape);
        var height = footing.Height - _radius;
        return height < feet.Y - below
            ? null
            : (height, footing.Normal, footing.Normal.Y >= Steepest || IsEdge(start with { Y = footing.Height } - footing.Normal * _radius, footing.Normal, feet.Y + _step));
    }

    /// <summary>Whether a steep touch is only the edge of something flat that is no higher than a step.</summary>
    static bool IsEdge(Vector3 point, Vector3 normal, float highest)
    {
        var above = point - Maths.Normalize(normal with { Y = 0 }) * 0.03f + new Vector3(0, 0.05f, 0);
        foreach (var shape in _near)
            if (shape.RayCast(above, -JVector.UnitY, out var top, out var depth) && depth < 0.1f && top.Y >= Steepest && above.Y - depth < highest + Gap)
                return true;
        return false;
    }

    /// <summary>What is left of a way along a wall, level where the way is level.</summary>
    static Vector3 Along(Vector3 way, Vector3 wall)
    {
        if (way.Y == 0)
            wall = Maths.Normalize(wall with { Y = 0 });
        return way - wall * MathF.Min(Vector3.Dot(way, wall), 0);
    }

    void LookAround(Vector3 feet, float reach)
    {
        _near.Clear();
        _others.Clear();
        var around = new Around(self);
        Simulation.Tree.Query(ref around, new JBoundingBox(feet - new Vector3(reach, _step + reach, reach), feet + new Vector3(reach, _height + reach, reach)));
    }

    readonly struct Around(Body self) : ISink<IDynamicTreeProxy>
    {
        public void Add(in IDynamicTreeProxy proxy)
        {
            if (((IOwned)proxy).Owner is not { IsGhost: false, IsLive: true, Body: { } body } || body == self)
                return;
            if (!body.Walks)
                _near.Add((RigidBodyShape)proxy);
            else if (!body.Post.IsUnderfoot(self.Post))
                _others.Add(body.Post);
        }
    }
}
