/*
 * Moves objects over time, calls back after a wait and slows game time. The public methods start
 * each job as async Work and return without waiting for it. The waits come from WhileExists, which
 * ties them to this component's life.
 */
using ENGINE;

namespace GAME.UTILS;

/// <summary>The part of the scene that <see cref="CommonAnimation"/> runs on; its movements and waits end with it.</summary>
public sealed class MonoHook : SceneComponent
{
    const int FreezeSteps = 10;

    /// <summary>
    /// Counts the runs of Freeze under way, so that OnDestroy knows whether one was cut short and
    /// the speed must go back to 1.
    /// </summary>
    [NonSerialized] int _freezes;

    public event Action? OnUpdateEvent;

    public void MoveTo(
        SceneObject source, SceneObject receiver, Action? callbackAction, float duration, Curve? xCurve = null, Curve? yCurve = null, Curve? zCurve = null)
    {
        var goal = new Link<SceneObject>(receiver);
        _ = Move(source, () => goal.Value?.Position, callbackAction, duration, xCurve, yCurve, zCurve);
    }

    public void MoveTo(
        SceneObject source, Vector3 receiver, Action? callbackAction, float duration, Curve? xCurve = null, Curve? yCurve = null, Curve? zCurve = null) =>
        _ = Move(source, () => receiver, callbackAction, duration, xCurve, yCurve, zCurve);

    public void AwaitForFrame(Action? callbackAction) => _ = Call(WhileExists.NextFrame(), callbackAction);
    public void AwaitForSeconds(float seconds, Action? callbackAction) => _ = Call(WhileExists.Seconds(seconds), callbackAction);

    /// <summary>Stops game time and brings it back in ten steps, each after so many real seconds.</summary>
    public void TimeFreezeSeconds(float time) => _ = Freeze(time);

    protected override void OnUpdate() => OnUpdateEvent?.Invoke();

    protected override void OnDestroy()
    {
        CommonAnimation.Forget(this);
        if (_freezes > 0)
            Time.Scale = 1;
    }

    async Work Freeze(float seconds)
    {
        _freezes++;
        for (var step = 0; step < FreezeSteps; step++)
        {
            // With seconds at 0.05 the speed goes from 0 by tenths to 0.9, and is 1 after 0.5 real
            // seconds. A wait in game time would hang at speed 0.
            Time.Scale = step / (float)FreezeSteps;
            await WhileExists.RealSeconds(seconds);
        }
        Time.Scale = 1;
        _freezes--;
    }

    async Work Move(Link<SceneObject> source, Func<Vector3?> receiver, Action? callbackAction, float duration, Curve? xCurve, Curve? yCurve, Curve? zCurve)
    {
        var start = source.Value?.Position ?? default;
        for (var time = duration; time > 0; time -= Time.Delta)
        {
            // Both are looked up anew each frame, so a moving receiver is followed; once either is
            // gone, the move ends without its callback.
            if (source.Value is not { } moved || receiver() is not { } target)
                return;
            // With 0.5 of 2 seconds left, Smooth gets 0.25. The curves are read at way, not at
            // seconds.
            var way = 1 - Maths.Smooth(Math.Clamp(time / duration, 0, 1));
            moved.Position = start + (target - start) * way
                + new Vector3(xCurve?.Evaluate(way) ?? 0, yCurve?.Evaluate(way) ?? 0, zCurve?.Evaluate(way) ?? 0);
            await WhileExists.NextFrame();
        }
        callbackAction?.Invoke();
    }

    static async Work Call(Wait wait, Action? callbackAction)
    {
        await wait;
        callbackAction?.Invoke();
    }
}
