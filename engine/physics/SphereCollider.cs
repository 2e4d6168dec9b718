using Jitter2.Collision.Shapes;

namespace ENGINE.PHYSICS;

/// <summary>A solid ball. It stays round: the greatest scale counts.</summary>
public sealed class SphereCollider : Collider
{
    Vector3 _center;
    float _radius = 0.5f;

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

    internal override Vector3 Middle => _center;

    internal override void Build(List<RigidBodyShape> shapes, Vector3 scale, bool filled)
    {
        scale = Vector3.Abs(scale);
        shapes.Add(new OwnedSphere(this, MathF.Max(_radius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z)), Thinnest)));
    }
}
