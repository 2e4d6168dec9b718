using Jitter2.Collision.Shapes;

namespace ENGINE.PHYSICS;

/// <summary>An upright post with round ends: the outline of whoever walks.</summary>
public sealed class CapsuleCollider : Collider
{
    Vector3 _center;
    float _radius = 0.5f;

    /// <summary>From end to end, the round ends included.</summary>
    float _height = 2;

    public Vector3 Center
    {
        get => _center;
        set
        {
            _center = value;
            Change();
        }
    }

    public float Radius
    {
        get => _radius;
        set
        {
            _radius = value;
            Change();
        }
    }

    public float Height
    {
        get => _height;
        set
        {
            _height = value;
            Change();
        }
    }

    internal override Vector3 Middle => _center;

    internal override void Build(List<RigidBodyShape> shapes, Vector3 scale, bool filled)
    {
        scale = Vector3.Abs(scale);
        var radius = MathF.Max(_radius * MathF.Max(scale.X, scale.Z), Thinnest);
        shapes.Add(new OwnedCapsule(this, radius, MathF.Max(0, _height * scale.Y - 2 * radius)));
    }
}
