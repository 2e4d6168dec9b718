namespace ENGINE.PHYSICS;

/// <summary>A collider around a middle, as wide as its radius says.</summary>
public abstract class RoundCollider : Collider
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
}
