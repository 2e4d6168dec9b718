using ENGINE;
using ENGINE.CANVAS;
using ENGINE.INPUT;

namespace GAME.PRESENTATION.INPUT;

/// <summary>
/// Raises an event when the player presses a key, or a button of the gamepad, while it is switched on. Of several
/// with one key, the one that came last has it. Things in the world wait while a window is open.
/// </summary>
public sealed class KeyHandler : SceneComponent
{
    static readonly List<KeyHandler> _waiting = [];

    static KeyHandler() => World.Resetting += () => OnAnyPress = null;

    /// <summary>This thing in the world was used.</summary>
    public static event Action<KeyHandler>? OnAnyPress;

    public SceneEvent OnPressEvent = new();

    /// <summary>It has the key now, or has it no longer.</summary>
    public SceneEvent OnTakeKeyEvent = new();
    public SceneEvent OnLoseKeyEvent = new();
    Key _key = Key.E;
    GamepadButton _button = GamepadButton.WEST;

    [NonSerialized] bool _hasKey, _isInWorld, _isInWindow;

    /// <summary>The same from a click or another event.</summary>
    public void Press()
    {
        if (_isInWorld)
            OnAnyPress?.Invoke(this);
        OnPressEvent.Invoke();
    }

    protected override void OnCreate()
    {
        _isInWorld = Object.GetAbove<Canvas>() is null;
        for (var canvas = Object.GetAbove<Canvas>(); canvas is not null; canvas = canvas.Object.Parent?.GetAbove<Canvas>())
            _isInWindow |= canvas.TakesKeys;
    }

    protected override void OnEnable() => _waiting.Add(this);

    protected override void OnDisable()
    {
        _waiting.Remove(this);
        Take(false);
    }

    protected override void OnUpdate()
    {
        // The press that closes a window means nothing behind it.
        var hadKey = _hasKey;
        Take(IsLast() && (_isInWindow || !Canvas.HasKeys));
        if (hadKey && _hasKey && (Input.WasPressed(_key) || (Input.KeyboardOwner is null && Input.WasPressed(_button))))
            Press();
    }

    bool IsLast()
    {
        for (var i = _waiting.Count - 1; _waiting[i] != this; i--)
            if (_waiting[i]._key == _key)
                return false;
        return true;
    }

    void Take(bool hasKey)
    {
        if (_hasKey == hasKey)
            return;
        _hasKey = hasKey;
        (hasKey ? OnTakeKeyEvent : OnLoseKeyEvent).Invoke();
    }
}
