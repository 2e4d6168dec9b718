using ENGINE.CONTENT;

namespace ENGINE.CANVAS;

/// <summary>
/// The rectangle of a part on a canvas, in interface units with y up. The object's own position is the point
/// of its pivot, so whatever moves, turns or scales the object does so with its picture.
/// </summary>
public sealed class Rect : SceneComponent
{
    /// <summary>Without one a part fills its parent, or lies in its middle if it has a size.</summary>
    Anchor _anchor = Anchor.None;

    /// <summary>The point of the rectangle, 0 to 1, that its position means; by itself, the side it is anchored to.</summary>
    Vector2 _pivot = -Vector2.One;

    /// <summary>
    /// On a stretched axis what is added to the stretch, on another the length itself, where 0 means as long as
    /// what is inside.
    /// </summary>
    Vector2 _size;

    /// <summary>Kept free inside the anchored area: left, top, right, bottom.</summary>
    Vector4 _margin;

    [Unwritten] Vector2 _offset, _placed;
    [Unwritten] bool _isPlaced, _isArranged;
    [NonSerialized] Vector2 _laid;
    [NonSerialized] bool _isStale = true;
    [NonSerialized] readonly Wanted _wanted = new();

    public Anchor Anchor
    {
        get => _anchor != Anchor.None ? _anchor : _size == Vector2.Zero ? Anchor.Fill : Anchor.Center;
        set => Set(ref _anchor, value);
    }

    public Vector2 Pivot
    {
        get => _pivot.X >= 0 ? _pivot : (Anchor.Min + Anchor.Max) / 2;
        set => Set(ref _pivot, value);
    }

    public Vector4 Margin { get => _margin; set => Set(ref _margin, value); }

    /// <summary>From the anchor to the pivot.</summary>
    public Vector2 AnchoredPosition
    {
        get
        {
            Adopt();
            return _isArranged ? Local - Home(ParentSize) : _offset;
        }
        set
        {
            Adopt();
            _offset = value;
            Local = _isPlaced ? Home(ParentSize) + value : value;
            _placed = Local;
        }
    }

    /// <summary>The size that results from anchors, margins, layout and content.</summary>
    public Vector2 Size
    {
        get => _isArranged || IsTop ? _laid : Resolve(ParentSize);
        set => OwnSize = new Vector2(OwnLength(value.X, 0), OwnLength(value.Y, 1));
    }

    public float Width { get => Size.X; set => OwnSize = _size with { X = OwnLength(value, 0) }; }
    public float Height { get => Size.Y; set => OwnSize = _size with { Y = OwnLength(value, 1) }; }

    /// <summary>The size as the content writes it.</summary>
    public Vector2 OwnSize { get => _size; set => Set(ref _size, value); }

    /// <summary>The size at the last layout.</summary>
    internal Vector2 Laid => _laid;

    /// <summary>The lower left corner in the object's own frame.</summary>
    internal Vector2 Corner => -Pivot * _laid;
    internal Vector2 Middle => Corner + _laid / 2;
    internal Vector2 MarginSize => new(_margin.X + _margin.Z, _margin.Y + _margin.W);

    /// <summary>Placed by a container, which keeps its parts inside.</summary>
    internal bool IsArranged => _isArranged;

    /// <summary>The length that the part would like to have, from its own size or from what is inside.</summary>
    internal float WantedWidth => Anchor.Span.X == 0 && _size.X > 0 && !Fits(Fit.WIDTH) ? _size.X : _wanted.WidthOf(Object);

    internal float WantedHeight(float width) =>
        Anchor.Span.Y == 0 && _size.Y > 0 && !Fits(Fit.HEIGHT) ? _size.Y : _wanted.HeightOf(Object, width);

    /// <summary>Whether a stack should give this part what is left over.</summary>
    internal bool Grows(int axis) => _anchor != Anchor.None && _anchor.Span[axis] > 0;

    Rect? Parent => Object.Parent?.Rect;
    Vector2 ParentSize => Parent?.Size ?? Vector2.Zero;
    bool IsTop => Object.Parent is null || Object.Get<Canvas>() is { IsRoot: true };
    bool Fits(Fit axis) => Object.Get<Container>() is { } container && container.Fits(axis);

    Vector2 Local
    {
        get => new(Object.LocalPosition.X, Object.LocalPosition.Y);
        set => Object.LocalPosition = new Vector3(value, Object.LocalPosition.Z);
    }

    /// <summary>Whether a point of the object's own frame lies inside.</summary>
    public bool Contains(Vector2 point)
    {
        point -= Corner;
        return point.X >= 0 && point.Y >= 0 && point.X <= _laid.X && point.Y <= _laid.Y;
    }

    /// <summary>Lays out the whole canvas at once, for code that can't wait for the end of the frame.</summary>
    public void LayOutNow()
    {
        var top = this;
        while (!top.IsTop)
            top = top.Parent!;
        top.Arrange(top.Size);
    }

    /// <summary>Something that sizes depend on has changed here or below.</summary>
    public void MarkStale()
    {
        for (var rect = this; rect is not null && (!rect._isStale || rect._wanted.IsKnown); rect = rect.Object.Parent?.KnownRect)
        {
            rect._isStale = true;
            rect._wanted.Forget();
        }
    }

    /// <summary>Gives the part its size and lays out what is below, if anything there has changed.</summary>
    internal void Arrange(Vector2 size)
    {
        if (size == _laid && !_isStale)
            return;
        (_laid, _isStale) = (size, false);
        if (Object.Get<Container>() is { } container)
        {
            container.Arrange(this);
            return;
        }
        foreach (var child in Object.ChildList)
            if (child.ActiveSelf)
                child.Rect.Settle(size);
    }

    /// <summary>Takes the place that the anchors give inside a parent of this size.</summary>
    internal void Settle(Vector2 parentSize)
    {
        if (IsTop)
            return;
        _isArranged = false;
        Place(parentSize);
        Arrange(Resolve(parentSize));
    }

    /// <summary>Takes the place that a container gives; the corner is the lower left one, in the container's frame.</summary>
    internal void Settle(Vector2 corner, Vector2 size)
    {
        (_isArranged, _isPlaced) = (true, true);
        _placed = Local = corner + Pivot * size;
        Arrange(size);
    }

    /// <summary>The part came to another parent, and keeps either its place on the screen or its anchored position.</summary>
    internal void Rehang(bool keepPlace)
    {
        _isArranged = false;
        if (keepPlace)
        {
            (_isPlaced, _placed) = (true, Local);
            _offset = Local - Home(ParentSize);
        }
        // A container places it anyway; to ask for its size now would measure all that is in it.
        else if (Object.Parent?.Get<Container>() is null)
            Place(ParentSize);
    }

    /// <summary>What has to be written for a length to result.</summary>
    float OwnLength(float length, int axis) =>
        Grows(axis) ? length - _anchor.Span[axis] * ParentSize[axis] + MarginSize[axis] : length;

    /// <summary>Changes something that the place and the size depend on.</summary>
    void Set<T>(ref T field, T value) where T : struct, IEquatable<T>
    {
        if (field.Equals(value))
            return;
        Adopt();
        field = value;
        if (_isPlaced && !_isArranged)
            Place(ParentSize);
        MarkStale();
    }

    void Place(Vector2 parentSize)
    {
        Adopt();
        _placed = Local = Home(parentSize) + _offset;
        _isPlaced = true;
    }

    /// <summary>Before its first placing, the object's position is its anchored position; later, what others moved counts.</summary>
    void Adopt()
    {
        var local = Local;
        if (!_isPlaced)
            _offset = local;
        else if (local != _placed && !_isArranged)
            (_offset, _placed) = (_offset + local - _placed, local);
    }

    /// <summary>Where the pivot lies in the parent's frame while the anchored position is zero.</summary>
    Vector2 Home(Vector2 parentSize)
    {
        var (anchor, pivot) = (Anchor, Pivot);
        var margins = new Vector2(
            _margin.X * (1 - pivot.X) - _margin.Z * pivot.X,
            _margin.W * (1 - pivot.Y) - _margin.Y * pivot.Y);
        return (anchor.Min + anchor.Span * pivot - (Parent?.Pivot ?? Vector2.Zero)) * parentSize + margins;
    }

    Vector2 Resolve(Vector2 parentSize)
    {
        var (span, stretch) = (Anchor.Span, Anchor.Span * parentSize - Stretched(MarginSize) + _size);
        var width = span.X > 0 && !Fits(Fit.WIDTH) ? Math.Max(0, stretch.X) : WantedWidth;
        return new Vector2(width, span.Y > 0 && !Fits(Fit.HEIGHT) ? Math.Max(0, stretch.Y) : WantedHeight(width));
    }

    /// <summary>The lengths of the stretched axes alone.</summary>
    Vector2 Stretched(Vector2 lengths) => new(Anchor.Span.X > 0 ? lengths.X : 0, Anchor.Span.Y > 0 ? lengths.Y : 0);
}
