namespace ENGINE.CANVAS;

/// <summary>
/// A sheet of the interface. The outermost one covers the window, in units of a 1920 x 1080 picture; one inside
/// another can be raised above everything with a lower order.
/// </summary>
public sealed class Canvas : SceneComponent
{
    public static readonly Vector2 Reference = new(1920, 1080);

    /// <summary>Higher is drawn later. Inside another canvas, 0 means where it stands.</summary>
    int _sortingOrder;

    /// <summary>The keys go to this canvas while it is the topmost of its kind: for windows.</summary>
    bool _takesKeys;

    /// <summary>The player walks on beside it: any letter takes the keys back to the world.</summary>
    bool _sharesKeys;

    /// <summary>Where the keys begin each time that the window opens, and what Enter means at once.</summary>
    Control? _mainControl;

    /// <summary>What one does with what was chosen in it: Enter on a control that chooses leads to the first of these that is there.</summary>
    List<Control> _deeds = [];

    /// <summary>Where the keys are, or were when another window took them, and the choice that led them there.</summary>
    [NonSerialized] internal Link<Control> LastFocus, LastChoice;

    /// <summary>Where that was on the screen, for when it is gone; for a deed, where its choice was.</summary>
    [NonSerialized] internal (Vector2 Low, Vector2 High)? LastPlace;

    /// <summary>The window opened before its main control could be used, and the player has done nothing since.</summary>
    [NonSerialized] internal bool AwaitsMain;

    public int SortingOrder { get => _sortingOrder; set => _sortingOrder = value; }
    public bool TakesKeys { get => _takesKeys; set => _takesKeys = value; }
    public bool SharesKeys => _sharesKeys;
    public Control? MainControl { get => _mainControl; set => _mainControl = value; }

    public List<Control> Deeds => _deeds;

    public bool IsRoot => Object.Parent?.GetAbove<Canvas>() is null;
    public Canvas Root => IsRoot ? this : Object.Parent!.GetAbove<Canvas>()!.Root;

    /// <summary>Pixels of the picture for one interface unit.</summary>
    public float ScaleFactor => Scale;

    internal static float Scale => Math.Max(0.01f, Math.Min(Window.Size.X / Reference.X, Window.Size.Y / Reference.Y));

    /// <summary>It asks for the keys and can be seen.</summary>
    internal bool IsWindow => _takesKeys && IsLive && !CanvasGroup.Hides(Object);

    /// <summary>The order it is drawn in: its own, or that of the canvas it lies in.</summary>
    internal int ShownOrder => IsLayer ? _sortingOrder : Object.Parent!.GetAbove<Canvas>()!.ShownOrder;

    /// <summary>Drawn by itself, in the order of all such canvases.</summary>
    internal bool IsLayer => _sortingOrder != 0 || IsRoot;

    /// <summary>The canvas that decides which parts of others a part covers; none for what lies in the world.</summary>
    internal static Canvas? LayerOf(SceneObject? part)
    {
        var canvas = part?.GetAbove<Canvas>();
        while (canvas is { IsLayer: false })
            canvas = canvas.Object.Parent!.GetAbove<Canvas>();
        return canvas;
    }

    /// <summary>A point of the picture, in pixels from its lower left, in a part's own frame; false where the part has no extent.</summary>
    public static bool TryToLocal(SceneObject part, Vector2 screenPoint, out Vector2 point)
    {
        var invertible = Matrix4x4.Invert(part.World, out var inverse);
        point = invertible ? Vector2.Transform(screenPoint, inverse) : Vector2.Zero;
        return invertible;
    }

    /// <summary>Where the middle of a part lies in the picture, in pixels from its lower left.</summary>
    public static Vector2 ScreenPointOf(SceneObject part) => Vector2.Transform(part.Rect.Middle, part.World);

    /// <summary>Whether a window has the keys for itself, so that they aren't meant for the world.</summary>
    public static bool HasKeys => Canvases.Live.Exists(static canvas => canvas.IsWindow && !canvas._sharesKeys);

    /// <summary>Whether the pointer is on a part of any canvas, or a window has the keys: then the world behind isn't meant.</summary>
    public static bool IsUnderPointer => PointerRoute.IsOverInterface;

    /// <summary>Whether such a window lies above this canvas, which then neither hears keys nor can be clicked behind it.</summary>
    public bool IsBehindWindow => Canvases.Live.Exists(canvas => canvas.IsWindow && !canvas._sharesKeys && Canvases.IsAbove(canvas, this));

    protected override void OnEnable()
    {
        (LastFocus, LastChoice, LastPlace, AwaitsMain) = (default, default, null, _mainControl is not null);
        Canvases.Add(this);
        LayOut();
    }

    protected override void OnDisable() => Canvases.Remove(this);

    /// <summary>The outermost canvas takes the window's size; where nothing changed, nothing happens.</summary>
    internal void LayOut()
    {
        if (!IsRoot)
            return;
        var factor = ScaleFactor;
        (Object.Position, Object.WorldScale) = (new Vector3(Window.Size / 2, 0), new Vector3(factor));
        Object.Rect.Pivot = new Vector2(0.5f);
        Object.Rect.Arrange(Window.Size / factor);
    }
}
