using System.Text;

namespace ENGINE.INPUT;

/// <summary>
/// What the player does, as it stands in this frame. The devices of the window and a test's hand feed the same
/// state. Points are pixels from the lower left corner of the picture.
/// </summary>
public static partial class Input
{
    const float StickRest = 0.2f;

    static readonly Switches _keys = new(512), _pointerButtons = new(8), _gamepadButtons = new(32);
    static readonly StringBuilder _text = new();
    static Vector2 _leftStick, _rightStick;
    static Link<object> _keyboardOwner, _nextKeyboardOwner;
    static bool _touchCancelled;

    static Input() => World.Resetting += Reset;

    public static Vector2 PointerPosition { get; private set; }
    public static Vector2 PointerDelta { get; private set; }

    /// <summary>
    /// A caught pointer is hidden and stays where it is, so that no edge of the window ends its way;
    /// <see cref="PointerPull"/> tells how the player moves it.
    /// </summary>
    public static bool IsPointerCaught { get; set => (field, _hand) = (value, PointerPosition); }

    /// <summary>The way in this frame that a caught pointer would have gone, in pixels.</summary>
    public static Vector2 PointerPull { get; private set; }

    /// <summary>Notches turned in this frame; y is positive away from the player.</summary>
    public static Vector2 Wheel { get; private set; }

    /// <summary>The characters typed in this frame.</summary>
    public static string Typed { get; private set; } = "";

    public static Vector2 LeftStick => PastRest(_leftStick);
    public static Vector2 RightStick => PastRest(_rightStick);

    /// <summary>The first finger on the screen. The left button of the pointer counts as one.</summary>
    public static Touch? FirstTouch
    {
        get
        {
            if (_touchCancelled)
                return At(TouchPhase.CANCELLED);
            if (WasPressed(PointerButton.LEFT))
                return At(TouchPhase.BEGAN);
            if (WasReleased(PointerButton.LEFT))
                return At(TouchPhase.ENDED);
            if (!IsDown(PointerButton.LEFT))
                return null;
            return At(PointerDelta == Vector2.Zero ? TouchPhase.STATIONARY : TouchPhase.MOVED);

            static Touch At(TouchPhase phase) => new(PointerPosition, PointerDelta, phase);
        }
    }

    /// <summary>
    /// Who alone reads the keyboard, such as a focused input field; for everybody else no key is down.
    /// A change counts from the next frame, so that the key that ends the typing does nothing more.
    /// </summary>
    public static object? KeyboardOwner { get => _nextKeyboardOwner.Value; set => _nextKeyboardOwner = new Link<object>(value); }

    /// <summary>Everybody reads the keyboard at once, so that the key that did this does more.</summary>
    internal static void FreeKeyboard() => (_keyboardOwner, _nextKeyboardOwner) = (default, default);

    public static bool IsDown(Key key, object? reader = null) => CanRead(reader) && _keys.IsDown((int)key);
    public static bool WasPressed(Key key, object? reader = null) => CanRead(reader) && _keys.WasPressed((int)key);
    public static bool WasReleased(Key key, object? reader = null) => CanRead(reader) && _keys.WasReleased((int)key);

    /// <summary>Went down in this frame or acts again because it is held, as keys do in a text.</summary>
    public static bool Repeats(Key key, object? reader = null) => CanRead(reader) && _keys.Repeats((int)key);

    public static bool IsDown(PointerButton button) => _pointerButtons.IsDown((int)button);
    public static bool WasPressed(PointerButton button) => _pointerButtons.WasPressed((int)button);
    public static bool WasReleased(PointerButton button) => _pointerButtons.WasReleased((int)button);

    public static bool IsDown(GamepadButton button) => _gamepadButtons.IsDown((int)button);
    public static bool WasPressed(GamepadButton button) => _gamepadButtons.WasPressed((int)button);
    public static bool WasReleased(GamepadButton button) => _gamepadButtons.WasReleased((int)button);

    /// <summary>Any key or button went down in this frame, whoever has the keyboard.</summary>
    public static bool WasAnythingPressed => _keys.WasAnyPressed || _pointerButtons.WasAnyPressed || _gamepadButtons.WasAnyPressed;

    /// <summary>"Horizontal" or "Vertical", -1 to 1, from W, A, S and D or else from the gamepad; 0 while somebody has the keyboard.</summary>
    public static float Axis(string name) => name switch
    {
        "Horizontal" => Axis(Key.A, Key.D, GamepadButton.PAD_LEFT, GamepadButton.PAD_RIGHT, LeftStick.X),
        "Vertical" => Axis(Key.S, Key.W, GamepadButton.PAD_DOWN, GamepadButton.PAD_UP, LeftStick.Y),
        _ => throw new ArgumentException($"There is no axis \"{name}\"; there are \"Horizontal\" and \"Vertical\"."),
    };

    static float Axis(Key less, Key more, GamepadButton padLess, GamepadButton padMore, float stick)
    {
        if (!CanRead(null))
            return 0;
        var keys = Way(IsDown(less), IsDown(more));
        if (keys != 0)
            return keys;
        var pad = Way(IsDown(padLess), IsDown(padMore));
        return pad != 0 ? pad : stick;

        static int Way(bool less, bool more) => (more ? 1 : 0) - (less ? 1 : 0);
    }

    static bool CanRead(object? reader) => _keyboardOwner.Value is not { } owner || owner == reader;

    /// <summary>A stick never rests exactly in its middle; past the rest it grows from 0 to 1.</summary>
    static Vector2 PastRest(Vector2 stick)
    {
        var length = stick.Length();
        return length <= StickRest ? Vector2.Zero : stick / length * Math.Min(1, (length - StickRest) / (1 - StickRest));
    }
}
