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

sealed class OwnedTriangle(Collider owner, TriangleMesh mesh, int index) : TriangleShape(mesh, index), IOwned
{
    public Collider Owner => owner;
}

/// <summary>A shape away from the middle of its body.</summary>
sealed class OwnedOffset(Collider owner, RigidBodyShape shape, JVector offset, JMatrix turn) : TransformedShape(shape, offset, turn), IOwned
{
    public Collider Owner => owner;
}

/// <summary>Keeps zones out of contacts.</summary>
sealed class ContactFilter : IBroadPhaseFilter
{
    public bool Filter(IDynamicTreeProxy a, IDynamicTreeProxy b) => !(((IOwned)a).Owner.IsGhost || ((IOwned)b).Owner.IsGhost);
}
