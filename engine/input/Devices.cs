using System.Text;
using Raylib_cs;

namespace ENGINE.INPUT;

/// <summary>Tells the input what changed at the window's keyboard, mouse and first gamepad.</summary>
static class Devices
{
    /// <summary>How far the pointer moves, in pixels, without dragging anything.</summary>
    const float ClickReach = 12;

    static readonly List<Key> _heldKeys = [];

    /// <summary>The presses of the first mouse buttons that are dealt with, and those that the system knew of at the last look.</summary>
    static readonly int[] _taken = new int[3], _known = new int[3];
    static Vector2 _pointer, _pressedAt, _leftStick, _rightStick;

    /// <summary>Where on the window the pointer was caught, to be given back there, and where the player would have it now.</summary>
    static Vector2? _caughtAt;
    static Vector2 _pulledTo;
    static bool _focused = true, _hasGamepad;

    public static void Read()
    {
        Catch();
        ReadFocus();
        ReadKeyboard();
        ReadPointer();
        ReadGamepad();
    }

    /// <summary>The window moves a pointer that it catches or lets go. That is not the player's doing.</summary>
    static void Catch()
    {
        if (Input.IsPointerCaught == _caughtAt.HasValue)
            return;
        if (_caughtAt is { } place)
        {
            Raylib.EnableCursor();
            Raylib.SetMousePosition((int)place.X, (int)place.Y);
            _caughtAt = null;
        }
        else
        {
            (_caughtAt, _pulledTo) = (Raylib.GetMousePosition(), Input.PointerPosition);
            Raylib.DisableCursor();
        }
        _pointer = Pointer;
    }

    /// <summary>In pixels of the picture, from below.</summary>
    static Vector2 Pointer
    {
        get
        {
            var scale = Window.Size / new Vector2(Math.Max(1, Raylib.GetScreenWidth()), Math.Max(1, Raylib.GetScreenHeight()));
            var place = Raylib.GetMousePosition() * scale;
            return place with { Y = Window.Size.Y - place.Y };
        }
    }

    static void ReadFocus()
    {
        if (_focused == Raylib.IsWindowFocused())
            return;
        _focused = !_focused;
        if (!_focused)
            Input.LetGo();
    }

    /// <summary>
    /// The queue of pressed keys also holds those that are up again already: they are let go before the next one is
    /// pressed, so that this finds the window that they opened. One that is held was let go and pressed anew between two looks.
    /// </summary>
    static void ReadKeyboard()
    {
        for (var key = Raylib.GetKeyPressed(); key != 0; key = Raylib.GetKeyPressed())
        {
            if (!Enum.IsDefined((Key)key))
                continue;
            if (_heldKeys.Contains((Key)key))
                Input.Release((Key)key);
            else
                _heldKeys.Add((Key)key);
            Input.Press((Key)key);
            // With its key: what that opens is not written to by the same press.
            if ((Key)key < Key.ESCAPE)
                ReadCharacter();
            LetGoIfUp((Key)key);
        }
        while (ReadCharacter())
        {
        }
        for (var i = _heldKeys.Count - 1; i >= 0; i--)
            LetGoIfUp(_heldKeys[i]);

        static bool ReadCharacter()
        {
            var character = Raylib.GetCharPressed();
            if (Rune.IsValid(character) && character != 0)
                Input.Type(new Rune(character).ToString());
            return character != 0;
        }

        static void LetGoIfUp(Key key)
        {
            if (Raylib.IsKeyDown((KeyboardKey)key))
                return;
            Input.Release(key);
            _heldKeys.Remove(key);
        }
    }

    /// <summary>
    /// A button goes down where the pointer came to. After a click it was let go before the pointer moved on; whoever
    /// has dragged something lets go of it where they came to.
    /// </summary>
    static void ReadPointer()
    {
        var (pointer, hasDragged) = (Pointer, Vector2.Distance(_pointer, _pressedAt) > ClickReach);
        if (!hasDragged)
            ReadReleases();
        if (pointer != _pointer)
            Input.MovePointer(_caughtAt is null ? pointer : _pulledTo += pointer - _pointer);
        _pointer = pointer;
        if (hasDragged)
            ReadReleases();
        for (var button = PointerButton.LEFT; button <= PointerButton.BACK; button++)
            if (Raylib.IsMouseButtonPressed((MouseButton)button))
            {
                Input.Press(button);
                _pressedAt = pointer;
            }
        FindQuickClicks();
        if (Raylib.GetMouseWheelMoveV() is var wheel && wheel != Vector2.Zero)
            Input.TurnWheel(wheel);
    }

    static void ReadReleases()
    {
        for (var button = PointerButton.LEFT; button <= PointerButton.BACK; button++)
            if (Raylib.IsMouseButtonReleased((MouseButton)button))
                Input.Release(button);
    }

    /// <summary>
    /// What changed twice between two looks is missing in the window's state. The system may know of a press shortly
    /// before the window does: only one that it knew of at the last look is missing for good.
    /// </summary>
    static void FindQuickClicks()
    {
        var counts = Presses.Count();
        var isOurs = _focused && Raylib.IsCursorOnScreen();
        for (var button = 0; button < counts.Length; button++)
        {
            if (!isOurs)
                _taken[button] = counts[button];
            else if (Raylib.IsMouseButtonPressed((MouseButton)button))
                _taken[button]++;
            for (; _known[button] > _taken[button]; _taken[button]++)
                if (Raylib.IsMouseButtonDown((MouseButton)button))
                {
                    Input.Release((PointerButton)button);
                    Input.Press((PointerButton)button);
                }
                else
                    Input.Tap((PointerButton)button);
            _known[button] = counts[button];
        }
    }

    /// <summary>It is read in other windows too, and may be unplugged with its stick held.</summary>
    static void ReadGamepad()
    {
        var isOurs = _focused && Raylib.IsGamepadAvailable(0);
        if (_hasGamepad && !isOurs)
        {
            (_leftStick, _rightStick) = (Vector2.Zero, Vector2.Zero);
            Input.LetGo();
        }
        _hasGamepad = isOurs;
        if (!isOurs)
            return;
        for (var button = GamepadButton.PAD_UP; button <= GamepadButton.RIGHT_STICK; button++)
        {
            if (Raylib.IsGamepadButtonPressed(0, (Raylib_cs.GamepadButton)button))
                Input.Press(button);
            if (Raylib.IsGamepadButtonReleased(0, (Raylib_cs.GamepadButton)button))
                Input.Release(button);
        }
        if (Stick(GamepadAxis.LeftX, GamepadAxis.LeftY) is var left && left != _leftStick)
            Input.TiltLeftStick(_leftStick = left);
        if (Stick(GamepadAxis.RightX, GamepadAxis.RightY) is var right && right != _rightStick)
            Input.TiltRightStick(_rightStick = right);

        static Vector2 Stick(GamepadAxis x, GamepadAxis y) =>
            new(Raylib.GetGamepadAxisMovement(0, x), -Raylib.GetGamepadAxisMovement(0, y));
    }
}
