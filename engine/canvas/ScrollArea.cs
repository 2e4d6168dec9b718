namespace ENGINE.CANVAS;

/// <summary>Shows a part of a larger content, which is moved by dragging, by the wheel and by its own momentum.</summary>
public sealed class ScrollArea : SceneComponent, IDragBegin, IDrag, IDragEnd, IPointerPress, IPointerWheel
{
    /// <summary>Units a second that one notch of the wheel gives, and the share of the speed that a second takes.</summary>
    const float WheelSpeed = 900, Friction = 7;

    /// <summary>How near to its edge, in units, a list scrolls for what is carried over it, and how fast at the edge itself.</summary>
    const float Edge = 40, EdgeSpeed = 900;

    /// <summary>Raised with the new <see cref="Value"/> at every move.</summary>
    public SceneEvent<Vector2> OnValueChangedEvent = new();

    SceneObject? _content;
    public bool horizontal;
    public bool vertical = true;

    /// <summary>While its end shows, what is added there comes into view, as in a chat.</summary>
    public bool staysAtEnd;

    [NonSerialized] Vector2 _speed, _way, _lastExcess;
    [NonSerialized] bool _isDragged;

    public SceneObject? Content { get => _content; set => _content = value; }

    /// <summary>How far the content is scrolled, from 0 0 at its upper left to 1 1 at its lower right.</summary>
    public Vector2 Value
    {
        get => _content is null ? Vector2.Zero : new Vector2(Share(Scrolled.X, Excess.X), Share(Scrolled.Y, Excess.Y));
        set => Move(Vector2.Clamp(value, Vector2.Zero, Vector2.One) * Excess - Scrolled);
    }

    /// <summary>How much of the content fits into view, 0 to 1 on each axis.</summary>
    internal Vector2 InView
    {
        get
        {
            var (view, content) = (Object.Rect.Laid, _content?.Rect.Laid ?? Vector2.Zero);
            return new Vector2(content.X > view.X ? view.X / content.X : 1, content.Y > view.Y ? view.Y / content.Y : 1);
        }
    }

    /// <summary>What doesn't fit.</summary>
    Vector2 Excess => Vector2.Max(Vector2.Zero, _content!.Rect.Laid - Object.Rect.Laid);

    /// <summary>The way of the content from its upper left rest, to the left and up.</summary>
    Vector2 Scrolled
    {
        get
        {
            var (view, content) = (Object.Rect, _content!.Rect);
            var corner = new Vector2(_content.LocalPosition.X, _content.LocalPosition.Y) + content.Corner;
            return new Vector2(view.Corner.X - corner.X, corner.Y + content.Laid.Y - view.Corner.Y - view.Laid.Y);
        }
    }

    /// <summary>Goes back to where one begins to read: to its upper left, or to the end where it stays there.</summary>
    public void Rewind()
    {
        (_speed, _lastExcess) = (Vector2.Zero, Vector2.Zero);
        _content?.Rect.AnchoredPosition = Vector2.Zero;
    }

    /// <summary>Scrolls as little as needed to bring a part of the content into view.</summary>
    public void Reveal(SceneObject part)
    {
        if (_content is null || !part.IsBelow(_content))
            return;
        var (view, rect) = (Object.Rect, part.Rect);
        var from = Object.ToLocal(part.ToWorld(new Vector3(rect.Corner, 0)));
        var to = Object.ToLocal(part.ToWorld(new Vector3(rect.Corner + rect.Laid, 0)));
        var (low, high) = (view.Corner, view.Corner + view.Laid);
        _speed = Vector2.Zero;
        Move(new Vector2(
            from.X < low.X ? from.X - low.X : Math.Max(0, to.X - high.X),
            to.Y > high.Y ? high.Y - to.Y : Math.Max(0, low.Y - from.Y)));
    }

    /// <summary>Scrolls on where something is held near the edge, to bring what lies beyond into reach.</summary>
    internal void ScrollAt(Vector2 screenPoint)
    {
        if (_content is null || !Canvas.TryToLocal(Object, screenPoint, out var point))
            return;
        var (low, high) = (point - Object.Rect.Corner, Object.Rect.Corner + Object.Rect.Laid - point);
        Move(new Vector2(Pull(high.X) - Pull(low.X), Pull(low.Y) - Pull(high.Y)) * EdgeSpeed * Time.RealDelta);

        static float Pull(float distance) => Math.Clamp(1 - distance / Edge, 0, 1);
    }

    protected override void OnUpdate()
    {
        if (_content is null)
            return;
        if (staysAtEnd)
            StayAtEnd();
        if (_isDragged)
        {
            _speed = Vector2.Lerp(_speed, _way / Math.Max(0.001f, Time.RealDelta), 0.5f);
            _way = Vector2.Zero;
            return;
        }
        if (_speed.LengthSquared() < 25)
            _speed = Vector2.Zero;
        Move(_speed * Time.RealDelta);
        _speed *= MathF.Exp(-Friction * Time.RealDelta);
    }

    protected override void OnDisable() => (_speed, _way, _isDragged) = (Vector2.Zero, Vector2.Zero, false);

    void IPointerPress.OnPointerPress(PointerEvent pointer) => _speed = Vector2.Zero;

    /// <summary>Goes along in any case; the one above does too where this one can't move that way.</summary>
    void IDragBegin.OnDragBegin(PointerEvent pointer)
    {
        _isDragged = true;
        var way = Vector2.Abs(pointer.Position - pointer.PressPosition);
        var axis = way.X > way.Y ? Vector2.UnitX : Vector2.UnitY;
        if (!CanScroll(axis) && !CanScroll(-axis))
            pointer.PassOn();
    }

    void IDragEnd.OnDragEnd(PointerEvent pointer) => _isDragged = false;

    void IDrag.OnDrag(PointerEvent pointer)
    {
        if (_content is null)
            return;
        var scale = Object.WorldScale;
        var way = new Vector2(-pointer.Delta.X / scale.X, pointer.Delta.Y / scale.Y);
        _way += way;
        Move(way);
    }

    void IPointerWheel.OnPointerWheel(PointerEvent pointer)
    {
        var wheel = vertical ? new Vector2(-pointer.Wheel.X, -pointer.Wheel.Y) : new Vector2(-pointer.Wheel.Y - pointer.Wheel.X, 0);
        if (CanScroll(wheel))
            Turn(wheel);
        else
            pointer.PassOn();
    }

    /// <summary>Scrolls on as the wheel does.</summary>
    internal void Turn(Vector2 notches) => _speed += notches * WheelSpeed;

    void StayAtEnd()
    {
        var (axis, excess) = (vertical ? 1 : 0, Excess);
        if (excess[axis] != _lastExcess[axis] && Scrolled[axis] > _lastExcess[axis] - 1)
            Move(excess - Scrolled);
        _lastExcess = excess;
    }

    /// <summary>Whether there is more to see that way; right and down count as positive.</summary>
    internal bool CanScroll(Vector2 way)
    {
        if (_content is null)
            return false;
        var (scrolled, excess) = (Scrolled, Excess);
        return (horizontal && IsFree(0)) || (vertical && IsFree(1));

        bool IsFree(int axis) => way[axis] > 0 ? scrolled[axis] < excess[axis] - 0.5f : way[axis] < 0 && scrolled[axis] > 0.5f;
    }

    /// <summary>Scrolls on, and back inside where the content has become shorter.</summary>
    void Move(Vector2 way)
    {
        if (Object.Rect.Laid == Vector2.Zero)
            return;
        var (scrolled, excess) = (Scrolled, Excess);
        var target = Vector2.Clamp(scrolled + way, Vector2.Zero, excess);
        way = new Vector2(horizontal ? target.X - scrolled.X : 0, vertical ? target.Y - scrolled.Y : 0);
        if (MathF.Abs(way.X) + MathF.Abs(way.Y) < 0.01f)
            return;
        _content!.Rect.AnchoredPosition += new Vector2(-way.X, way.Y);
        OnValueChangedEvent.Invoke(Value);
    }

    static float Share(float scrolled, float excess) => excess > 0 ? Math.Clamp(scrolled / excess, 0, 1) : 0;
}
