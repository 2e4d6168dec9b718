using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace ENGINE.PHYSICS;

/// <summary>A shape of the physics library that knows whose it is.</summary>
interface IOwned
{
    Collider Owner { get; }
}

sealed class OwnedBox(Collider owner, Vector3 size) : BoxShape(size), IOwned
{
    public Collider Owner => owner;
}

sealed class OwnedSphere(Collider owner, float radius) : SphereShape(radius), IOwned
{
    public Collider Owner => owner;
}

sealed class OwnedCapsule(Collider owner, float radius, float length) : CapsuleShape(radius, length), IOwned
{
    public Collider Owner => owner;
}

sealed class OwnedHull(Collider owner, JVector[] corners) : PointCloudShape(corners), IOwned
{
    public Collider Owner => owner;
}

/// <summary>A piece of a surface. It reaches some way behind its face, so that what sinks in comes out again.</summary>
sealed class OwnedTriangle(Collider owner, TriangleMesh mesh, int index, float depth) : TriangleShape(mesh, index), IOwned
{
    readonly JVector _below = mesh.Indices[index].Normal * -depth;

    public Collider Owner => owner;

    public override void SupportMap(in JVector direction, out JVector result)
    {
        base.SupportMap(direction, out result);
        if (JVector.Dot(direction, _below) > 0)
            result += _below;
    }

    public override void CalculateBoundingBox(in JQuaternion orientation, in JVector position, out JBoundingBox box)
    {
        base.CalculateBoundingBox(orientation, position, out box);
        JVector.Transform(_below, orientation, out var below);
        box = new JBoundingBox(JVector.Min(box.Min, box.Min + below), JVector.Max(box.Max, box.Max + below));
    }
}

/// <summary>A shape away from the middle of its body.</summary>
sealed class OwnedOffset(Collider owner, RigidBodyShape shape, JVector offset, JMatrix turn) : TransformedShape(shape, offset, turn), IOwned
{
    public Collider Owner => owner;
}

/// <summary>Keeps zones out of contacts, and those who walk out of each other's.</summary>
sealed class ContactFilter : IBroadPhaseFilter
{
    public bool Filter(IDynamicTreeProxy a, IDynamicTreeProxy b)
    {
        var (one, other) = (((IOwned)a).Owner, ((IOwned)b).Owner);
        if (one.IsGhost || other.IsGhost)
            return false;
        if (one.Body is not { Walks: true } walker || other.Body is not { Walks: true } met)
            return true;
        Crowd.Meet(walker, met);
        return false;
    }
}
