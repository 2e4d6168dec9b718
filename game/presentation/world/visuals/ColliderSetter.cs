/*
 * Copies the shape of a tagged object in this one's hierarchy to the collider that the chosen type
 * names, at Begin and on each later call. Where the tag, the source or the target collider is
 * missing, the target keeps the shape it had.
 */
using ENGINE;
using ENGINE.PHYSICS;

namespace GAME.UTILS;

public enum ColliderType { MESH, BOX, SPEHERE }

/// <summary>Gives a body the shape of what it looks like.</summary>
public sealed class ColliderSetter : SelfStarter
{
    /// <summary>Marks the part of the looks whose shape counts.</summary>
    TagSO? _realMeshTagSO;
    ColliderType _colliderType;
    MeshCollider? _meshCollider;
    BoxCollider? _boxCollider;
    SphereCollider? _sphereCollider;

    public void Init() => SetColliderByType();

    public void SetColliderByType()
    {
        if (_colliderType == ColliderType.MESH)
            SetMeshCollider();
        else if (_colliderType == ColliderType.BOX)
            SetBoxCollider();
        else if (_colliderType == ColliderType.SPEHERE)
            SetSphereCollider();
    }

    public void SetMeshCollider()
    {
        if (_meshCollider is not null && Find<ISurfaceHolder>() is { } shown)
            _meshCollider.SharedMesh = shown.Surface;
    }

    public void SetBoxCollider()
    {
        if (_boxCollider is not null && Find<BoxCollider>() is { } box)
            (_boxCollider.Center, _boxCollider.Size) = (box.Center, box.Size);
    }

    public void SetSphereCollider()
    {
        // Only the radius is taken over; unlike with the box, the centre stays.
        if (_sphereCollider is not null && Find<SphereCollider>() is { } sphere)
            _sphereCollider.Radius = sphere.Radius;
    }

    protected override void Begin() => Init();

    /// <summary>
    /// Asks only the first object whose tag matches, and not what lies below it: if that one has no
    /// T, later matches aren't tried.
    /// </summary>
    T? Find<T>() where T : class => _realMeshTagSO?.GetComponent<T>(Object);
}
