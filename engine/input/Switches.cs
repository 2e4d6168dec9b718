namespace ENGINE.INPUT;

/// <summary>A row of buttons: which are held, since when, and which changed in this frame.</summary>
sealed class Switches(int count)
{
    const float RepeatsAfter = 0.4f, RepeatsEvery = 0.04f;

    readonly bool[] _down = new bool[count], _changed = new bool[count];
    readonly float[] _held = new float[count];
    float _step;

    /// <summary>Some button went down in this frame.</summary>
    public bool WasAnyPressed { get; private set; }

    public bool IsDown(int button) => _down[button];
    public bool WasPressed(int button) => _down[button] && _changed[button];
    public bool WasReleased(int button) => !_down[button] && _changed[button];

    /// <summary>Went down in this frame, or acts again because it is held.</summary>
    public bool Repeats(int button) =>
        WasPressed(button) || (_down[button] && RepeatsUntil(_held[button]) > RepeatsUntil(_held[button] - _step));

    public void BeginFrame(float seconds)
    {
        (_step, WasAnyPressed) = (seconds, false);
        Array.Clear(_changed);
        for (var i = 0; i < _held.Length; i++)
            if (_down[i])
                _held[i] += seconds;
    }

    /// <summary>False when the button has already changed in this frame, so that no press goes unseen.</summary>
    public bool TrySet(int button, bool down)
    {
        if (_down[button] == down)
            return true;
        if (_changed[button])
            return false;
        (_down[button], _changed[button], _held[button]) = (down, true, 0);
        WasAnyPressed |= down;
        return true;
    }

    public void ReleaseAll()
    {
        for (var i = 0; i < _down.Length; i++)
            if (_down[i])
                (_down[i], _changed[i]) = (false, true);
    }

    public void Reset()
    {
        Array.Clear(_down);
        Array.Clear(_changed);
    }

    static int RepeatsUntil(float held) => held < RepeatsAfter ? 0 : 1 + (int)((held - RepeatsAfter) / RepeatsEvery);
}
