using ENGINE.INPUT;

namespace ENGINE.CANVAS;

/// <summary>
/// Something to use with the pointer or, once it has the focus, with keys. It shows in a moment's change of
/// light whether it is pointed at, pressed or out of use.
/// </summary>
public abstract class Control : Graphic, IPointerEnter, IPointerExit, IPointerPress, IPointerRelease
{
    bool _interactable = true;

    /// <summary>Keys come here after everything else: for what closes a window, throws something away or is only there to be read.</summary>
    bool _comesLast;

    /// <summary>It picks one of several: keys go on from it to what the window does with the chosen one.</summary>
    bool _chooses;

    [NonSerialized] bool _isPointedAt, _isPressed, _wasShown;
    [NonSerialized] float _pointedAt, _pressed, _used = 1;

    public bool Interactable { get => _interactable; set => _interactable = value; }

    /// <summary>In use: by its own switch and those of all groups above, none of which hides it.</summary>
    public bool IsUsable
    {
        get
        {
            if (!_interactable || !IsLive)
                return false;
            for (var part = Object; part is not null; part = part.Parent)
                if (part.Get<CanvasGroup>() is { IsLive: true } group && (!group.Interactable || group.Alpha <= 0))
                    return false;
            return true;
        }
    }

    public bool ComesLast { get => _comesLast; set => _comesLast = value; }
    public bool Chooses { get => _chooses; set => _chooses = value; }

    public bool HasFocus => Focus.Current == this;

    internal bool IsPressed => _isPressed;
    internal float Alpha => Maths.Blend(Theme.Current.outOfUse, 1, _used);
    internal float Light => (_pointedAt * Theme.Current.pointedAt - _pressed * Theme.Current.pressed) * _used;

    /// <summary>Whether the arrows may bring the focus here.</summary>
    internal virtual bool TakesFocus => IsUsable;

    /// <summary>Whether the focus shows itself as a ring around the part.</summary>
    internal virtual bool ShowsRing => true;

    /// <summary>Enter, Space or the gamepad's lower button.</summary>
    internal virtual void Activate() { }

    /// <summary>An arrow while it has the focus; false where the focus should move on.</summary>
    internal virtual bool Steer(Vector2 direction) => false;

    /// <summary>Keys of its own while it has the focus; true keeps the focus keys from acting.</summary>
    internal virtual bool ReadKeys(object reader) => false;

    internal virtual void FocusCame() { }
    internal virtual void FocusLeft() { }

    protected virtual void Press(PointerEvent pointer) { }

    /// <summary>The hand that pressed it has let go, wherever it is by now.</summary>
    protected virtual void Release() { }

    /// <summary>Looks pressed for a moment, for who uses it with keys.</summary>
    internal void Flash() => _pressed = 1;

    /// <summary>Moves a step towards the present state; a part that was out of sight starts in it.</summary>
    internal void Animate()
    {
        var usable = IsUsable;
        var step = _wasShown ? Time.RealDelta / Math.Max(0.001f, Theme.Current.quick) : 1;
        _wasShown = true;
        _pointedAt = Maths.Approach(_pointedAt, _isPointedAt && usable ? 1 : 0, step);
        _pressed = Maths.Approach(_pressed, _isPressed && usable ? 1 : 0, step * 2);
        _used = Maths.Approach(_used, usable ? 1 : 0, step);
    }

    void IPointerEnter.OnPointerEnter(PointerEvent pointer) => _isPointedAt = true;
    void IPointerExit.OnPointerExit(PointerEvent pointer) => _isPointedAt = false;

    void IPointerRelease.OnPointerRelease(PointerEvent pointer)
    {
        if (!_isPressed)
            return;
        _isPressed = false;
        Release();
    }

    void IPointerPress.OnPointerPress(PointerEvent pointer)
    {
        if (pointer.Button != PointerButton.LEFT || !IsUsable)
            return;
        _isPressed = true;
        Press(pointer);
    }

    protected override void OnDisable()
    {
        (_isPointedAt, _isPressed, _wasShown) = (false, false, false);
        Focus.Leave(this);
    }
}
