using ENGINE;

namespace GAME.UTILS;

/// <summary>Gives a call a frame, and small movements, to code that is no part of the scene.</summary>
public static class CommonAnimation
{
    static MonoHook? _monoHook;

    static CommonAnimation() => World.Resetting += Release;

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

    /// <summary>Lets everybody go: what is updated belongs to a save that is no longer the loaded one.</summary>
    public static void Release() => OnUpdate = null;

    public static void MoveTo(
        SceneObject source, SceneObject receiver, Action? callbackAction, float duration, Curve? xCurve = null, Curve? yCurve = null, Curve? zCurve = null) =>
        Init().MoveTo(source, receiver, callbackAction, duration, xCurve, yCurve, zCurve);

    static void Relay()
    {
        if (OnUpdate is null)
            return;
        foreach (var listener in Delegate.EnumerateInvocationList(OnUpdate))
            Guard.Run(listener, listener.Target);
    }
}
