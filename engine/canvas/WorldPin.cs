using ENGINE.DRAWING;

namespace ENGINE.CANVAS;

/// <summary>
/// Keeps a part of the interface over something: an object or a place of the world as the main camera sees it, or
/// another part. Out of sight while that is behind the camera or too far away.
/// </summary>
public sealed class WorldPin : SceneComponent
{
    static readonly List<WorldPin> _all = [];

    /// <summary>In interface units.</summary>
    Vector2 _offset;

    /// <summary>How far from the camera it is still seen; 0 is from anywhere.</summary>
    float _reach;

    /// <summary>Never leaves the window; where there is no room above what it follows, it hangs below. What is behind the camera lies at the lower edge.</summary>
    bool _staysInside;

    /// <summary>How far it ducks below the window's upper edge, when only a head is above that. At the sides it is seen whole while its place is in the picture, and then not at all.</summary>
    float _ducks;

    [NonSerialized] Link<SceneObject> _target;
    [NonSerialized] bool _isSet, _isOnCanvas;

    public Vector2 Offset { get => _offset; set => _offset = value; }

    /// <summary>What is followed. When it is gone, the part stays over its last place.</summary>
    public SceneObject? Target
    {
        get => _target.Value;
        set
        {
            _target = value;
            if (value is not null)
                Follow(value);
        }
    }

    /// <summary>The place in the world, or in the picture's pixels where another part is followed.</summary>
    [field: NonSerialized] public Vector3 Point { get; private set; }

    /// <summary>Whether the place lies before the camera, and near enough.</summary>
    [field: NonSerialized] public bool IsInSight { get; private set; } = true;

    /// <summary>Holds on to a place of the world instead of an object.</summary>
    public void PinTo(Vector3 point)
    {
        (_target, _isOnCanvas, Point, _isSet) = (default, false, point, true);
        Place();
    }

    protected override void OnEnable() => _all.Add(this);
    protected override void OnDisable() => _all.Remove(this);

    /// <summary>After the cameras, so that nothing trembles.</summary>
    internal static void PlaceAll()
    {
        foreach (var pin in _all)
            if (pin.Target is { } target)
                pin.Follow(target);
            else if (pin._isSet)
                pin.Place();
    }

    void Follow(SceneObject target)
    {
        (_isOnCanvas, _isSet) = (target.IsOnCanvas, true);
        Point = _isOnCanvas ? new Vector3(Canvas.ScreenPointOf(target), 0) : target.Position;
        Place();
    }

    void Place()
    {
        var place = new Vector2(Point.X, Point.Y);
        IsInSight = _isOnCanvas || (Camera.Main is { } camera && (camera.TryToScreen(Point, out place) || _staysInside) && IsNear(camera));
        if (_staysInside && !_isOnCanvas && Camera.Main?.ToScreen(Point).Z <= 0)
            place.Y = 0;
        if (IsInSight && Object.Parent is { } parent && Canvas.TryToLocal(parent, place, out var local))
            Object.LocalPosition = new Vector3(_staysInside ? Inside(parent, local) : Ducked(parent, local + _offset), 0);
    }

    Vector2 Ducked(SceneObject parent, Vector2 point)
    {
        if (_ducks <= 0 || !Canvas.TryToLocal(parent, Vector2.Zero, out var low) || !Canvas.TryToLocal(parent, Window.Size, out var high))
            return point;
        var (size, pivot) = (Object.Rect.Size, Object.Rect.Pivot);
        var above = point.Y + (1 - pivot.Y) * size.Y - high.Y;
        if (above > 0 && above <= _ducks)
            point.Y -= above;
        var (left, right) = (pivot.X * size.X, (1 - pivot.X) * size.X);
        point.X = point.X <= low.X ? point.X - right
            : point.X >= high.X ? point.X + left
            : Math.Max(low.X + left, Math.Min(high.X - right, point.X));
        return point;
    }

    Vector2 Inside(SceneObject parent, Vector2 point)
    {
        var (size, pivot) = (Object.Rect.Size, Object.Rect.Pivot);
        Canvas.TryToLocal(parent, Vector2.Zero, out var low);
        Canvas.TryToLocal(parent, Window.Size, out var high);
        var corner = point + _offset - pivot * size;
        if (corner.Y + size.Y > high.Y)
            corner.Y = point.Y - _offset.Y - size.Y;
        return Vector2.Max(low, Vector2.Min(high - size, corner)) + pivot * size;
    }

    bool IsNear(Camera camera) => _reach <= 0 || (Point - camera.Object.Position).LengthSquared() < _reach * _reach;
}
