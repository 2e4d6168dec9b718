namespace ENGINE.DRAWING;

/// <summary>
/// Looks at the scene along its object's forward axis and shows it in the window or draws it into a texture.
/// Points of the screen are pixels from the lower left.
/// </summary>
public sealed class Camera : SceneComponent
{
    static readonly List<Camera> _all = [];

    /// <summary>From the lower edge of the picture to the upper, in degrees.</summary>
    float _fieldOfView = 45;

    /// <summary>Above 0 the camera shows no perspective; from the middle of the picture it sees this far up and down.</summary>
    float _halfHeight;
    float _near = 0.2f;
    float _far = 250;

    /// <summary>Later ones are drawn over earlier ones; the last one in the window is the main camera.</summary>
    int _order;
    RenderTexture? _target;

    /// <summary>Behind everything, instead of the sky.</summary>
    Color _background = Color.Clear;

    /// <summary>Without sky and background, nothing is behind: the picture can be laid over another one.</summary>
    bool _sky = true;
    LayerMask _layers = LayerMask.All;

    /// <summary>Shows nothing but what hangs on this one, whoever else stands in the picture.</summary>
    SceneObject? _only;

    // Light of its own, so that its picture looks the same by day and by night. What gives it is switched off: nobody
    // else stands in it.
    Light? _sun;
    Atmosphere? _air;

    [NonSerialized] int _moves = -1;
    [NonSerialized] Matrix4x4 _view, _toClip;
    [NonSerialized] (float, float, float, float, float) _lens;

    /// <summary>The camera that the player sees through, or none.</summary>
    public static Camera? Main
    {
        get
        {
            Camera? main = null;
            foreach (var camera in _all)
                if (camera.IsLive && camera._target is null && (main is null || camera._order >= main._order))
                    main = camera;
            return main;
        }
    }

    /// <summary>The one whose picture is being drawn right now; none at any other time.</summary>
    public static Camera? Current { get; internal set; }

    internal static List<Camera> All => _all;

    public float FieldOfView { get => _fieldOfView; set => _fieldOfView = Math.Clamp(value, 1, 170); }
    public float HalfHeight { get => _halfHeight; set => _halfHeight = Math.Max(0, value); }
    public bool IsOrthographic => _halfHeight > 0;
    public float Near { get => _near; set => _near = value; }
    public float Far { get => _far; set => _far = value; }
    public int Order { get => _order; set => _order = value; }
    public RenderTexture? Target { get => _target; set => _target = value; }
    public bool Sky { get => _sky && _background.A <= 0; set => _sky = value; }
    public Color Background { get => _background; set => _background = value; }
    public LayerMask Layers { get => _layers; set => _layers = value; }

    internal SceneObject? Only => _only;
    internal Light? Sun => _sun ?? Light.Main;
    internal Atmosphere Air => _air ?? Atmosphere.Current;

    /// <summary>What must not be hidden from it.</summary>
    public Clearing Clearing { get; set; }

    /// <summary>The size of its picture in pixels.</summary>
    public Vector2 Size => _target?.Size ?? Window.Size;
    public float Aspect => Size.X / Math.Max(1, Size.Y);

    /// <summary>Turns world points into the camera's own frame: right, up, and depth.</summary>
    public Matrix4x4 View
    {
        get
        {
            Refresh();
            return _view;
        }
    }

    /// <summary>Turns world points into clip coordinates, -1 to 1 on each axis after the division.</summary>
    public Matrix4x4 ToClip
    {
        get
        {
            Refresh();
            return _toClip;
        }
    }

    public Frustum Frustum => new(ToClip);

    protected override void OnEnable() => _all.Add(this);
    protected override void OnDisable() => _all.Remove(this);

    /// <summary>Where a point of the world stands on the screen, and how far before the camera: 0 or less is behind it and never in sight.</summary>
    public Vector3 ToScreen(Vector3 point)
    {
        var clip = Vector4.Transform(new Vector4(point, 1), ToClip);
        var depth = Vector3.Transform(point, _view).Z;
        var place = new Vector2(clip.X, clip.Y) / Math.Max(1e-5f, MathF.Abs(clip.W));
        return new Vector3((place + Vector2.One) / 2 * Size, depth);
    }

    /// <summary>The same as an attempt that fails for whatever is behind the camera.</summary>
    public bool TryToScreen(Vector3 point, out Vector2 place)
    {
        var seen = ToScreen(point);
        place = new Vector2(seen.X, seen.Y);
        return seen.Z > 0;
    }

    /// <summary>The world's point behind a point of the screen, this far before the camera.</summary>
    public Vector3 ToWorld(Vector2 screenPoint, float depth)
    {
        var (origin, direction) = RayThrough(screenPoint);
        var forward = Vector3.Dot(direction, Object.Forward);
        return origin + direction * (depth / forward);
    }

    /// <summary>From the camera through a point of the screen, as a place and a direction of length 1.</summary>
    public (Vector3 Origin, Vector3 Direction) RayThrough(Vector2 screenPoint)
    {
        var share = screenPoint / Size * 2 - Vector2.One;
        var half = IsOrthographic ? _halfHeight : MathF.Tan(_fieldOfView * MathF.PI / 360);
        var aside = new Vector3(share.X * half * Aspect, share.Y * half, 0);
        return IsOrthographic
            ? (Object.Position + Vector3.Transform(aside, Object.Rotation), Object.Forward)
            : (Object.Position, Vector3.Normalize(Vector3.Transform(aside + Vector3.UnitZ, Object.Rotation)));
    }

    Matrix4x4 Lens()
    {
        var (lens, near, far) = (new Matrix4x4(), _near, _far);
        if (IsOrthographic)
        {
            (lens.M11, lens.M22, lens.M33) = (1 / (_halfHeight * Aspect), 1 / _halfHeight, 2 / (far - near));
            (lens.M43, lens.M44) = (-(far + near) / (far - near), 1);
            return lens;
        }
        var scale = 1 / MathF.Tan(_fieldOfView * MathF.PI / 360);
        (lens.M11, lens.M22, lens.M33) = (scale / Aspect, scale, (far + near) / (far - near));
        (lens.M43, lens.M34) = (-2 * far * near / (far - near), 1);
        return lens;
    }

    void Refresh()
    {
        var lens = (_fieldOfView, _halfHeight, _near, _far, Aspect);
        if (_moves == Object.Moves && lens == _lens)
            return;
        (_moves, _lens) = (Object.Moves, lens);
        _view = Matrix4x4.CreateTranslation(-Object.Position) * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Object.Rotation));
        _toClip = _view * Lens();
    }
}
