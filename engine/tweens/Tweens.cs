namespace ENGINE.TWEENS;

/// <summary>
/// Changes that run by themselves, in game time unless told otherwise, and end with their object. A delay counts before the first loop;
/// each loop begins at the start value, and fewer than none means for ever. What has no length is done at once.
/// </summary>
public static class Tweens
{
    static readonly List<Tween> _running = [];

    static Tweens() => World.Resetting += _running.Clear;

    public static Work Scale(SceneObject part, Vector3 to, float duration, float delay = 0, int loops = 1, Ease ease = Ease.LINEAR) =>
        Run(part, duration, delay, loops, ease, () =>
        {
            var from = part.LocalScale;
            return t => part.LocalScale = from + (to - from) * t;
        });

    /// <summary>Brings an object to where another one is by then, facing the same way.</summary>
    public static Work MoveTo(SceneObject part, SceneObject target, float duration, float delay = 0, int loops = 1, Ease ease = Ease.LINEAR)
    {
        var goal = new Link<SceneObject>(target);
        return Run(part, duration, delay, loops, ease, () =>
        {
            var (position, rotation) = (part.Position, part.Rotation);
            return t =>
            {
                if (goal.Value is not { } there)
                    return;
                part.Position = position + (there.Position - position) * t;
                part.Rotation = Quaternion.Slerp(rotation, there.Rotation, t);
            };
        });
    }

    /// <summary>Changes any number; it belongs to an object and ends with it.</summary>
    public static Work Value(
        SceneObject owner, Func<float> get, Action<float> set, float to, float duration, float delay = 0, int loops = 1, Ease ease = Ease.LINEAR, bool inRealTime = false) =>
        Run(owner, duration, delay, loops, ease, () =>
        {
            var from = get();
            return t => set(from + (to - from) * t);
        }, inRealTime);

    /// <summary>Ends all tweens of an object, at their end values or where they are.</summary>
    public static void Kill(SceneObject part, bool complete = false)
    {
        foreach (var tween in _running.ToArray())
            if (tween.Target == part && !tween.Work.IsCompleted)
                Guard.Run(tween, complete ? static tween => tween.Complete() : static tween => tween.Freeze());
    }

    internal static void Step()
    {
        var count = _running.Count;
        for (var i = 0; i < count && i < _running.Count; i++)
            Guard.Run(_running[i], static tween => tween.Advance(tween.InRealTime ? Time.RealDelta : Time.Delta));
        _running.RemoveAll(static tween => tween.Work.IsCompleted);
    }

    static Work Run(SceneObject part, float duration, float delay, int loops, Ease ease, Func<Action<float>> begin, bool inRealTime = false)
    {
        var tween = new Tween(part, duration, delay, loops, ease, begin) { InRealTime = inRealTime };
        if (duration <= 0 && delay <= 0)
            tween.Advance(0);
        else
            _running.Add(tween);
        return tween.Work;
    }
}
