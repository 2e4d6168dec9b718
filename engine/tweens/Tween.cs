namespace ENGINE.TWEENS;

/// <summary>One running change of an object.</summary>
sealed class Tween(SceneObject target, float duration, float delay, int loops, Ease ease, Func<Action<float>> begin)
{
    readonly Link<SceneObject> _target = target;
    Action<float>? _apply;
    float _time = -Math.Max(0, delay);

    /// <summary>Ends with true at the end of the last loop, with false when the tween was stopped or its object is gone.</summary>
    public Work Work { get; } = new();
    public SceneObject? Target => _target.Value;
    public bool InRealTime { get; init; }

    /// <summary>A failure ends the tween and travels on.</summary>
    public void Advance(float seconds)
    {
        try
        {
            if (Target is null)
                Freeze();
            else if (!Work.IsCompleted && (_time += seconds) >= 0)
                Change();
        }
        catch
        {
            Freeze();
            throw;
        }
    }

    void Change()
    {
        if (duration <= 0 || (loops >= 0 && _time >= duration * Math.Max(1, loops)))
        {
            Complete();
            return;
        }
        if (loops < 0)
            _time %= duration;
        (_apply ??= begin())(ease.At(_time % duration / duration));
    }

    public void Complete()
    {
        (_apply ??= begin())(1);
        Work.Finish(true);
    }

    public void Freeze()
    {
        if (!Work.IsCompleted)
            Work.Finish(false);
    }
}
