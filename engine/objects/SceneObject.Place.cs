/*
 * Keeps an object's place relative to its parent and derives its place in the world from that on
 * demand. Local setters go through Set, which calls MarkMoved to flag this object and everything
 * below it as stale. World getters call Refresh first, which pulls the parent's values and so
 * refreshes stale ancestors on the way. World setters only convert into the parent's space and
 * store a local value.
 */
namespace ENGINE;

public sealed partial class SceneObject
{
    Vector3 _localPosition, _localScale = Vector3.One;
    Quaternion _localRotation = Quaternion.Identity;
    /// <summary>
    /// This and the next two fields are a cache: read them only after Refresh.
    /// </summary>
    Matrix4x4 _world;
    Vector3 _position;
    Quaternion _rotation;
    bool _worldIsStale = true;

    /// <summary>Counts every change of the object's place in the world.</summary>
    public int Moves { get; private set; }

    /// <summary>Raised at every change of the object's place, for what keeps a likeness of it.</summary>
    internal event Action? Moved;

    public Vector3 LocalPosition { get => _localPosition; set => Set(ref _localPosition, value); }

    /// <summary>Four zeros mean no rotation.</summary>
    public Quaternion LocalRotation
    {
        get => _localRotation;
        // Normalizing four zeros would divide by zero, so they are caught first.
        set => Set(ref _localRotation, value == default ? Quaternion.Identity : Quaternion.Normalize(value));
    }

    public Vector3 LocalScale { get => _localScale; set => Set(ref _localScale, value); }

    public Vector3 LocalAngles { get => Maths.Angles(_localRotation); set => LocalRotation = Maths.Euler(value); }

    public Matrix4x4 World
    {
        get
        {
            Refresh();
            return _world;
        }
    }

    public Vector3 Position
    {
        get
        {
            Refresh();
            return _position;
        }
        set => LocalPosition = _parent is null ? value : _parent.ToLocal(value);
    }

    public Quaternion Rotation
    {
        get
        {
            Refresh();
            return _rotation;
        }
        // Four zeros pass through unconverted and become the local identity, so the object then
        // takes on its parent's rotation.
        set => LocalRotation = _parent is null || value == default ? value : Quaternion.Conjugate(_parent.Rotation) * value;
    }

    public Vector3 Angles { get => Maths.Angles(Rotation); set => Rotation = Maths.Euler(value); }

    /// <summary>The product of all scales above; exact only where nothing in between is both turned and stretched.</summary>
    public Vector3 WorldScale
    {
        get => _parent is null ? _localScale : _localScale * _parent.WorldScale;
        set
        {
            if (_parent is null)
            {
                LocalScale = value;
                return;
            }
            var above = _parent.WorldScale;
            LocalScale = new Vector3(Ratio(value.X, above.X), Ratio(value.Y, above.Y), Ratio(value.Z, above.Z));

            // Wanting 6 under a parent scale of 2 stores 3; under a scale of 0 no local scale can
            // help, so 0 is stored instead of infinity.
            static float Ratio(float wanted, float given) => given == 0 ? 0 : wanted / given;
        }
    }

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);
    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    public Vector3 ToWorld(Vector3 localPoint) => Vector3.Transform(localPoint, World);

    /// <summary>
    /// A scale of 0 on some axis leaves no inverse; then only the position is subtracted, without
    /// rotation or scale.
    /// </summary>
    public Vector3 ToLocal(Vector3 worldPoint) =>
        Matrix4x4.Invert(World, out var inverse) ? Vector3.Transform(worldPoint, inverse) : worldPoint - Position;

    /// <summary>Turns a world direction into the object's own axes, without its scale.</summary>
    public Vector3 ToLocalDirection(Vector3 direction) => Vector3.Transform(direction, Quaternion.Conjugate(Rotation));

    /// <summary>
    /// The step is in world units either way: ownAxes turns it but does not scale it.
    /// </summary>
    public void Translate(Vector3 step, bool ownAxes = true) =>
        Position += ownAxes ? Vector3.Transform(step, Rotation) : step;

    /// <summary>Turns by Euler degrees about the object's own axes.</summary>
    public void Rotate(Vector3 angles) => LocalRotation *= Maths.Euler(angles);

    public void LookAt(Vector3 point)
    {
        var direction = point - Position;
        // A point at the object's own position gives no direction, and the rotation stays.
        if (Maths.Normalize(direction) != Vector3.Zero)
            Rotation = Maths.Look(direction);
    }

    void Set<T>(ref T field, T value) where T : struct, IEquatable<T>
    {
        if (field.Equals(value))
            return;
        field = value;
        MarkMoved();
    }

    void MarkMoved()
    {
        Moves++;
        // Set before Moved is raised, so that a handler reading this object's place gets the new
        // one.
        _worldIsStale = true;
        Moved?.Invoke();
        foreach (var child in ChildList)
            child.MarkMoved();
    }

    void Refresh()
    {
        if (!_worldIsStale)
            return;
        _worldIsStale = false;
        var local = Matrix4x4.CreateScale(_localScale) * Matrix4x4.CreateFromQuaternion(_localRotation);
        local.Translation = _localPosition;
        // Row vectors apply the left matrix first: local x 1 under an unturned parent at x 5 with
        // scale 2 lands at 1 * 2 + 5 = 7.
        _world = _parent is null ? local : local * _parent.World;
        // Multiplied separately, since uneven scales in the matrix would distort a rotation read
        // from it.
        _rotation = _parent is null ? _localRotation : Quaternion.Normalize(_parent.Rotation * _localRotation);
        _position = _world.Translation;
    }
}
