using Jitter2.Collision.Shapes;

namespace ENGINE.PHYSICS;

/// <summary>An upright post with round ends: the outline of whoever walks.</summary>
public sealed class CapsuleCollider : RoundCollider
{
    /// <summary>From end to end, the round ends included.</summary>
    float _height = 2;

    public float Height { get => _height; set => Set(ref _height, value); }

    internal override void Build(List<RigidBodyShape> shapes, Vector3 scale, bool filled)
    {
        scale = Vector3.Abs(scale);
        var radius = MathF.Max(Radius * MathF.Max(scale.X, scale.Z), Thinnest);
        shapes.Add(new OwnedCapsule(this, radius, MathF.Max(0, _height * scale.Y - 2 * radius)));
    }
}
