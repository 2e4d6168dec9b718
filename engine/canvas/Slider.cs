namespace ENGINE.CANVAS;

/// <summary>A number between two bounds, set by dragging along the part or with the arrows.</summary>
public sealed class Slider : Control, IDragBegin, IDrag
{
    public SceneEvent<float> OnValueChangedEvent = new();

    /// <summary>It stays as it is now: the hand has let go of it, or an arrow has moved it.</summary>
    public SceneEvent OnSetEvent = new();

    float _min;
    float _max = 1;
    float _value;
    public bool wholeNumbers;

    /// <summary>An image that shows the share that is set.</summary>
    public Image? fill;

    /// <summary>Moves along the part.</summary>
    public SceneObject? handle;

    public float Min { get => _min; set => (_min, Value) = (value, _value); }
    public float Max { get => _max; set => (_max, Value) = (value, _value); }

    public float Value
    {
        get => _value;
        set
        {
            var before = _value;
            SetWithoutEvent(value);
            if (_value != before)
                OnValueChangedEvent.Invoke(_value);
        }
    }

    float Share => _max > _min ? (_value - _min) / (_max - _min) : 0;
    float ArrowStep => wholeNumbers ? 1 : (_max - _min) / 20;

    public void SetWithoutEvent(float value)
    {
        if (float.IsNaN(value))
            return;
        value = Math.Max(_min, Math.Min(_max, value));
        _value = wholeNumbers ? MathF.Round(value) : value;
        Show();
    }

    protected override void OnEnable() => SetWithoutEvent(_value);

    internal override bool Steer(Vector2 direction)
    {
        if (direction.X == 0)
            return false;
        Value += direction.X * ArrowStep;
        OnSetEvent.Invoke();
        return true;
    }

    protected override void Press(PointerEvent pointer) => Follow(pointer);
    protected override void Release() => OnSetEvent.Invoke();

    void IDragBegin.OnDragBegin(PointerEvent pointer) { }

    void IDrag.OnDrag(PointerEvent pointer)
    {
        if (IsPressed)
            Follow(pointer);
    }

    void Follow(PointerEvent pointer)
    {
        var rect = Object.Rect;
        if (!Canvas.TryToLocal(Object, pointer.Position, out var point) || rect.Size.X <= 0)
            return;
        Value = _min + (_max - _min) * Math.Clamp(point.X / rect.Size.X + rect.Pivot.X, 0, 1);
    }

    void Show()
    {
        if (fill is not null)
            fill.FillAmount = Share;
        if (handle is null)
            return;
        var side = new Vector2(Share, 0.5f);
        handle.Rect.Anchor = new Anchor(side, side);
        handle.Rect.Pivot = new Vector2(0.5f);
    }
}
