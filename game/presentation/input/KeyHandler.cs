using ENGINE;
using ENGINE.CANVAS;
using ENGINE.INPUT;

namespace GAME.PRESENTATION.INPUT;

/// <summary>
/// Raises an event when the player presses a key, or a button of the gamepad, while it is switched on. Of several
/// with one key, the one that came last has it, but among things in the world the one that the player faces. These wait
/// while a window is open.
/// </summary>
public sealed class KeyHandler : SceneComponent
{
    /// <summary>Who has the key keeps it until another is clearly nearer.</summary>
    const float Keeps = 1.25f;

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

    /// <summary>Counts as so many times nearer than other things: people go before baskets.</summary>
    float _draw = 1;

    [NonSerialized] bool _hasKey, _isInWorld, _isInWindow;

    /// <summary>The same from a click or another event.</summary>
    public void Press()
    {
        if (_isInWorld)
            OnAnyPress?.Invoke(this);
        OnPressEvent.Invoke();
    }

    /// <summary>For whoever says something else with the key by now.</summary>
    public void TakeAnew()
    {
        if (!_hasKey)
            return;
        Take(false);
        Take(true);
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
        Take(Choose(_key) == this && (_isInWindow || !Canvas.HasKeys));
        if (hadKey && _hasKey && (Input.WasPressed(_key) || (Input.KeyboardOwner is null && Input.WasPressed(_button))))
            Press();
    }

    static KeyHandler? Choose(Key key)
    {
        KeyHandler? best = null;
        for (var i = _waiting.Count - 1; i >= 0; i--)
        {
            var other = _waiting[i];
            if (other._key != key || (best is not null && !other._isInWorld))
                continue;
            if (!other._isInWorld)
                return other;
            if (best is null || other.Distance < best.Distance)
                best = other;
        }
        return best;
    }

    /// <summary>From the player; up to three times as much for what is behind them.</summary>
    float Distance
    {
        get
        {
            if (CameraController.CurrentFollow is not { } player)
                return 0;
            var way = (Object.Position - player.Position) with { Y = 0 };
            return way.Length() * (2 - Vector3.Dot(Maths.Normalize(way), player.Forward)) / (_hasKey ? _draw * Keeps : _draw);
        }
    }

    void Take(bool hasKey)
    {
        if (_hasKey == hasKey)
            return;
        _hasKey = hasKey;
        (hasKey ? OnTakeKeyEvent : OnLoseKeyEvent).Invoke();
    }
}
