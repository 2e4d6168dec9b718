/*
 * Counts down by the frame's game time at each tick; with _globalUpdate set, Start also hands the
 * timer to CommonAnimation, and Stop takes it out.
 */
using ENGINE;

namespace GAME.UTILS;

/// <summary>Counts seconds of game time, from its start on.</summary>
[Serializable]
public sealed class Timer : CountdownTimer
{
    protected override float Step => Time.Delta;

    public override void Init(Action? callbackAction, float maxTime, bool globalUpdate)
    {
        base.Init(callbackAction, maxTime, globalUpdate);
        // Until Start is called, Tick returns without counting.
        Stop();
    }

    public override void Start()
    {
        base.Start();
        if (_globalUpdate)
            CommonAnimation.Add(this);
    }

    public override void Stop()
    {
        base.Stop();
        CommonAnimation.Remove(this);
    }
}
