using ENGINE;
using ENGINE.INPUT;

namespace GAME.PRESENTATION.INPUT;

/// <summary>
/// Raises an event when the player presses a key, or a button of the gamepad, while it is switched on. Of several
/// with one key, the one that came last has it.
/// </summary>
public sealed class KeyHandler : SceneComponent
{
    static readonly List<KeyHandler> _waiting = [];

    static KeyHandler() => World.Resetting += () => OnAnyPress = null;

    /// <summary>This was used.</summary>
    public static event Action<SceneObject>? OnAnyPress;

    public SceneEvent OnPressEvent = new();

    /// <summary>It has the key now, or has it no longer.</summary>
    public SceneEvent OnTakeKeyEvent = new();
    public SceneEvent OnLoseKeyEvent = new();
    Key _key = Key.E;
    GamepadButton _button = GamepadButton.WEST;

    [NonSerialized] bool _hasKey;

    /// <summary>The same from a click or another event.</summary>
    public void Press()
    {
        OnAnyPress?.Invoke(Object);
        OnPressEvent.Invoke();
    }

    protected override void OnEnable() => _waiting.Add(this);

    protected override void OnDisable()
    {
        _waiting.Remove(this);
        Take(false);
    }

    protected override void OnUpdate()
    {
        Take(IsLast());
        if (_hasKey && (Input.WasPressed(_key) || (Input.KeyboardOwner is null && Input.WasPressed(_button))))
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
