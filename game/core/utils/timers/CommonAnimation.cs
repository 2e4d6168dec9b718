using ENGINE;

namespace GAME.UTILS;

/// <summary>Gives a call a frame, and small movements, to code that is no part of the scene.</summary>
public static class CommonAnimation
{
    static readonly List<TimerBase> _timers = [], _ticking = [];
    static MonoHook? _monoHook;

    static CommonAnimation() => World.Resetting += static () =>
    {
        OnUpdate = null;
        _timers.Clear();
    };

    /// <summary>Raised every frame while a scene has its hook.</summary>
    public static event Action? OnUpdate;

    /// <summary>Makes sure that the scene has a hook.</summary>
    public static MonoHook Init()
    {
        if (_monoHook is not { IsGone: false })
        {
            _monoHook = SceneObject.Create("~CommonAnimations").Add<MonoHook>();
            _monoHook.OnUpdateEvent += Relay;
        }
        return _monoHook;
    }

    internal static void Forget(MonoHook hook) => _monoHook = _monoHook == hook ? null : _monoHook;

    public static void MoveTo(
        SceneObject source, SceneObject receiver, Action? callbackAction, float duration, Curve? xCurve = null, Curve? yCurve = null, Curve? zCurve = null) =>
        Init().MoveTo(source, receiver, callbackAction, duration, xCurve, yCurve, zCurve);

    /// <summary>Ticks a timer every frame, once, until it is stopped or the save that it may belong to is replaced.</summary>
    internal static void Add(TimerBase timer)
    {
        Init();
        PlayerData.OnSaveReplaced -= _timers.Clear;
        PlayerData.OnSaveReplaced += _timers.Clear;
        if (!_timers.Contains(timer))
            _timers.Add(timer);
    }

    internal static void Remove(TimerBase timer) => _timers.Remove(timer);

    static void Relay()
    {
        _ticking.AddRange(_timers);
        foreach (var timer in _ticking)
            if (_timers.Contains(timer))
                Guard.Run(timer, static timer => timer.Tick());
        _ticking.Clear();
        if (OnUpdate is null)
            return;
        foreach (var listener in Delegate.EnumerateInvocationList(OnUpdate))
            Guard.Run(listener, listener.Target);
    }
}
