namespace ENGINE.PHYSICS;

/// <summary>A collider around a middle, as wide as its radius says.</summary>
public abstract class RoundCollider : Collider
{
    Vector3 _center;
    float _radius = 0.5f;

    public Vector3 Center { get => _center; set => Set(ref _center, value); }
    public float Radius { get => _radius; set => Set(ref _radius, value); }

    internal override Vector3 Middle => _center;
}
