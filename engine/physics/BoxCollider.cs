/*
 * Builds one box about its own middle; Body.Rebuild shifts it by Middle, so the shape itself
 * leaves the centre out.
 */
using Jitter2.Collision.Shapes;

namespace ENGINE.PHYSICS;

/// <summary>A solid box.</summary>
public sealed class BoxCollider : Collider
{
    Vector3 _center;
    Vector3 _size = Vector3.One;

    public Vector3 Center { get => _center; set => Set(ref _center, value); }
    public Vector3 Size { get => _size; set => Set(ref _size, value); }

    public Bounds Bounds => Bounds.Of(_center, _size / 2, Object.World);

    internal override Vector3 Middle => _center;

    /// <summary>
    /// Abs undoes a mirroring scale, and a side of 0 becomes Thinnest.
    /// </summary>
    internal override void Build(List<RigidBodyShape> shapes, Vector3 scale, bool filled) =>
        shapes.Add(new OwnedBox(this, Vector3.Max(Vector3.Abs(_size * scale), new Vector3(Thinnest))));
}
