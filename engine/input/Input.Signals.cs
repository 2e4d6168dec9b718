using System.Text;

namespace ENGINE.INPUT;

/// <summary>
/// The way in. What happens between two frames is taken in its order; a frame ends where more would hide what
/// came before, so a quick click is seen as a press in one frame and a release in the next.
/// </summary>
public static partial class Input
{
    enum Kind { KEY, POINTER_BUTTON, GAMEPAD_BUTTON, POINTER, WHEEL, LEFT_STICK, RIGHT_STICK, TEXT, LET_GO }

    readonly record struct Signal(Kind Kind, int Code = 0, bool Down = false, Vector2 Value = default);

    static readonly Queue<Signal> _signals = new();
    static bool _pointerButtonChanged;

    /// <summary>Where the pointer would be if it were never caught.</summary>
    static Vector2 _hand;

    public static void Press(Key key) => _signals.Enqueue(new Signal(Kind.KEY, (int)key, true));
    public static void Release(Key key) => _signals.Enqueue(new Signal(Kind.KEY, (int)key));
    public static void Press(PointerButton button) => _signals.Enqueue(new Signal(Kind.POINTER_BUTTON, (int)button, true));
    public static void Release(PointerButton button) => _signals.Enqueue(new Signal(Kind.POINTER_BUTTON, (int)button));
    public static void Press(GamepadButton button) => _signals.Enqueue(new Signal(Kind.GAMEPAD_BUTTON, (int)button, true));
    public static void Release(GamepadButton button) => _signals.Enqueue(new Signal(Kind.GAMEPAD_BUTTON, (int)button));

    /// <summary>Presses and releases a key.</summary>
    public static void Tap(Key key)
    {
        Press(key);
        Release(key);
    }

    public static void MovePointer(Vector2 position) => _signals.Enqueue(new Signal(Kind.POINTER, Value: position));

    /// <summary>Presses and releases a button where the pointer is.</summary>
    internal static void Tap(PointerButton button)
    {
        Press(button);
        Release(button);
    }

    /// <summary>Moves the pointer there, presses and releases; that takes two frames.</summary>
    public static void Click(Vector2 position, PointerButton button = PointerButton.LEFT)
    {
        MovePointer(position);
        Tap(button);
    }

    public static void TurnWheel(Vector2 notches) => _signals.Enqueue(new Signal(Kind.WHEEL, Value: notches));
    public static void TiltLeftStick(Vector2 tilt) => _signals.Enqueue(new Signal(Kind.LEFT_STICK, Value: tilt));
    public static void TiltRightStick(Vector2 tilt) => _signals.Enqueue(new Signal(Kind.RIGHT_STICK, Value: tilt));

    public static void Type(string text)
    {
        foreach (var character in text.EnumerateRunes())
            _signals.Enqueue(new Signal(Kind.TEXT, character.Value));
    }

    /// <summary>Releases all that is held and cancels a touch, as when the window loses the focus.</summary>
    public static void LetGo() => _signals.Enqueue(new Signal(Kind.LET_GO));

    /// <summary>More was pressed or released than a frame may be able to show.</summary>
    internal static bool NeedsFrames
    {
        get
        {
            var changes = 0;
            foreach (var signal in _signals)
                if (signal.Kind is Kind.KEY or Kind.POINTER_BUTTON or Kind.GAMEPAD_BUTTON)
                    changes++;
            return changes > 1;
        }
    }

    /// <summary>Brings the state to this frame.</summary>
    internal static void Step()
    {
        _keys.BeginFrame(Time.RealDelta);
        _pointerButtons.BeginFrame(Time.RealDelta);
        _gamepadButtons.BeginFrame(Time.RealDelta);
        _keyboardOwner = _nextKeyboardOwner;
        _touchCancelled = _pointerButtonChanged = false;
        Wheel = Vector2.Zero;
        var (before, hand) = (PointerPosition, _hand);
        while (_signals.TryPeek(out var signal) && TryTake(signal))
            _signals.Dequeue();
        (PointerDelta, PointerPull) = (PointerPosition - before, IsPointerCaught ? _hand - hand : Vector2.Zero);
        Typed = _text.Length == 0 ? "" : _text.ToString();
        _text.Clear();
    }

    /// <summary>False where the signal has to wait for the next frame.</summary>
    static bool TryTake(Signal signal)
    {
        switch (signal.Kind)
        {
            case Kind.KEY:
                return _keys.TrySet(signal.Code, signal.Down);
            case Kind.GAMEPAD_BUTTON:
                return _gamepadButtons.TrySet(signal.Code, signal.Down);
            case Kind.POINTER_BUTTON:
                _pointerButtonChanged = true;
                return _pointerButtons.TrySet(signal.Code, signal.Down);
            case Kind.POINTER when _pointerButtonChanged:
                return false;
            case Kind.POINTER:
                _hand = signal.Value;
                if (!IsPointerCaught)
                    PointerPosition = _hand;
                return true;
            case Kind.WHEEL:
                Wheel += signal.Value;
                return true;
            case Kind.LEFT_STICK:
                _leftStick = signal.Value;
                return true;
            case Kind.RIGHT_STICK:
                _rightStick = signal.Value;
                return true;
            case Kind.TEXT:
                _text.Append(new Rune(signal.Code));
                return true;
            default:
                _touchCancelled |= IsDown(PointerButton.LEFT);
                _keys.ReleaseAll();
                _pointerButtons.ReleaseAll();
                _gamepadButtons.ReleaseAll();
                (_leftStick, _rightStick) = (Vector2.Zero, Vector2.Zero);
                return true;
        }
    }

    static void Reset()
    {
        _signals.Clear();
        _text.Clear();
        _keys.Reset();
        _pointerButtons.Reset();
        _gamepadButtons.Reset();
        (_keyboardOwner, _nextKeyboardOwner, _touchCancelled, Typed) = (default, default, false, "");
        (_leftStick, _rightStick, PointerPosition, PointerDelta, Wheel) = (default, default, default, default, default);
        (IsPointerCaught, PointerPull, _hand) = (false, default, default);
    }
}
