using Jitter2.Collision.Shapes;

namespace ENGINE.PHYSICS;

/// <summary>A solid ball. It stays round: the greatest scale counts.</summary>
public sealed class SphereCollider : RoundCollider
{
    internal override void Build(List<RigidBodyShape> shapes, Vector3 scale, bool filled)
    {
        scale = Vector3.Abs(scale);
        shapes.Add(new OwnedSphere(this, MathF.Max(Radius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z)), Thinnest)));
    }
}
