using ENGINE;
using ENGINE.CANVAS;
using ENGINE.INPUT;
using ENGINE.PHYSICS;

namespace GAME.PRESENTATION.INPUT;

/// <summary>
/// Raises an event when the player presses a key, or a button of the gamepad, while it is switched on. Of several
/// with one key, the one that came last has it, of things in the world the nearest that the player
/// faces. They wait while a window is open, and what lies on the screen while one covers it.
/// </summary>
public sealed class KeyHandler : SceneComponent
{
    /// <summary>What had the key last keeps it, past windows too, until another is clearly nearer.</summary>
    const float Keeps = 1.25f;

    static Link<KeyHandler> _last;

    static readonly Vector3 Knee = new(0, 0.5f, 0);

    static readonly List<KeyHandler> _waiting = [];

    static KeyHandler() => World.Resetting += static () => (OnAnyPress, _last) = (null, default);

    /// <summary>This thing in the world was used.</summary>
    public static event Action<KeyHandler>? OnAnyPress;

    public SceneEvent OnPressEvent = new();

    /// <summary>It has the key now, or has it no longer.</summary>
    public SceneEvent OnTakeKeyEvent = new();
    public SceneEvent OnLoseKeyEvent = new();
    Key _key = Key.E;
    GamepadButton _button = GamepadButton.WEST;

    /// <summary>Taken off the distance: people go before the things beside them.</summary>
    float _nearer;

    [NonSerialized] bool _hasKey, _isInWorld, _isInWindow;
    [NonSerialized] Canvas? _canvas;

    /// <summary>What the player runs into: that of the thing over which this hangs.</summary>
    [NonSerialized] List<Collider> _outline = [];

    /// <summary>From the player; what lies ahead counts as nearer, and what lies behind as farther.</summary>
    float Distance
    {
        get
        {
            if (CameraController.CurrentFollow is not { } player)
                return 0;
            var nearest = float.MaxValue;
            foreach (var part in _outline)
                if (part.IsLive)
                    nearest = MathF.Min(nearest, DistanceTo(part.ClosestPoint(player.Position + Knee)));
            return (nearest < float.MaxValue ? nearest : DistanceTo(Object.Position)) / (_last.Value == this ? Keeps : 1) - _nearer;

            float DistanceTo(Vector3 place)
            {
                var way = (place - player.Position) with { Y = 0 };
                return way.Length() - Vector3.Dot(way, player.Forward) * 0.75f;
            }
        }
    }

    public float Nearer { get => _nearer; set => _nearer = value; }

    bool IsBehindWindow => _isInWorld ? Canvas.HasKeys : !_isInWindow && _canvas!.IsBehindWindow;

    /// <summary>Whoever walks through a window by keys can still use its letters and numbers, unless they write.</summary>
    bool WasKeyPressed => Input.WasPressed(_key)
        || (!_isInWorld && _key is >= Key.DIGIT_0 and <= Key.Z && Focus.Current is not InputField && Input.WasPressed(_key, Input.KeyboardOwner));

    /// <summary>The same from a click or another event. A click past a window opens no second one behind it.</summary>
    public void Press()
    {
        if (_isInWorld && Canvas.HasKeys)
            return;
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
        _canvas = Object.GetAbove<Canvas>();
        _isInWorld = _canvas is null;
        for (var canvas = _canvas; canvas is not null; canvas = canvas.Object.Parent?.GetAbove<Canvas>())
            _isInWindow |= canvas.TakesKeys;
    }

    protected override void OnEnable()
    {
        _waiting.Add(this);
        if (_isInWorld && Object.Parent is { } thing)
            _outline = [.. thing.Children.Prepend(thing).SelectMany(static part => part.Components).OfType<Collider>().Where(static part => !part.Trigger)];
    }

    protected override void OnDisable()
    {
        _waiting.Remove(this);
        Take(false);
    }

    protected override void OnUpdate()
    {
        // The press that closes a window means nothing behind it.
        var hadKey = _hasKey;
        Take(IsFirst() && !IsBehindWindow);
        if (hadKey && _hasKey && (WasKeyPressed || (Input.KeyboardOwner is null && Input.WasPressed(_button))))
            Press();
    }

    bool IsFirst()
    {
        foreach (var other in _waiting)
            if (other != this && other._key == _key && other.GoesBefore(this))
                return false;
        return true;
    }

    bool GoesBefore(KeyHandler other) =>
        _isInWorld != other._isInWorld ? other._isInWorld
        : _isInWindow != other._isInWindow ? _isInWindow
        : _isInWorld && Distance != other.Distance ? Distance < other.Distance
        : _waiting.IndexOf(this) > _waiting.IndexOf(other);

    void Take(bool hasKey)
    {
        if (_hasKey == hasKey)
            return;
        _hasKey = hasKey;
        if (hasKey && _isInWorld)
            _last = this;
        (hasKey ? OnTakeKeyEvent : OnLoseKeyEvent).Invoke();
    }
}
