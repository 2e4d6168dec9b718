using ENGINE;
using ENGINE.TWEENS;

namespace GAME.PRESENTATION.UI;

public enum TweenRepeatType { SINGLE, REPEAT_TIME, REPEAT_ALWAYS }

public enum TweenInvokeType { AWAIT, NOT_AWAIT }

/// <summary>One step of a <see cref="TweenAnimation"/>.</summary>
public sealed class Tween
{
    public SceneEvent OnBeginEvent = new();
    public SceneEvent OnEndEvent = new();

    /// <summary>Whether the next step waits for this one.</summary>
    public TweenInvokeType invokeType;
    public TweenAnimationSO? animationSO;
}

/// <summary>Plays steps on an object, each pass from the pose it had at the beginning.</summary>
public sealed class TweenAnimation : SceneComponent
{
    /// <summary>At the start of every pass.</summary>
    public SceneEvent OnBeginEvent = new();
    public SceneEvent OnEndEvent = new();

    /// <summary>By itself, the component's own object.</summary>
    SceneObject? _source;
    TweenRepeatType _repeatType;
    int _repeatCount = 1;

    /// <summary>What is stopped jumps to its end instead of staying where it is.</summary>
    bool _completeOnKill;
    List<Tween> _animations = [];

    [NonSerialized] TransformData _initData;
    [NonSerialized] int _repeatCountCurrent;
    [NonSerialized] bool _isRunning, _isHalting;

    /// <summary>Counts the stops: a pass ends as soon as there was one since it began.</summary>
    [NonSerialized] int _stops;

    SceneObject Source => _source ?? Object;

    /// <summary>Plays from the beginning, if asked from the pose that the object has now.</summary>
    public void Invoke(bool reinitData)
    {
        if (reinitData)
            ResetTransformData();
        _repeatCountCurrent = _repeatCount;
        _ = Play(_stops);
    }

    public void InvokeIfNotRuning(bool reinitData)
    {
        if (!_isRunning)
            Invoke(reinitData);
    }

    /// <summary>Stops what plays, and plays again after some seconds.</summary>
    public void InvokeWithDelay(float delay)
    {
        Halt();
        _ = PlayLater(delay, _stops);
    }

    /// <summary>Ends without a word if it is to be silent.</summary>
    public void Stop(bool silance)
    {
        Halt();
        if (!silance)
            OnEndEvent.Invoke();
    }

    public void ResetTransformData() => _initData.UpdateData(Source);
    public void ResetSourceData() => _initData.Reset(Source);

    protected override void OnCreate() => ResetTransformData();
    protected override void OnDisable() => Halt();

    void Halt()
    {
        _stops++;
        (_isRunning, _isHalting) = (false, true);
        Tweens.Kill(Source, _completeOnKill);
        _isHalting = false;
    }

    async Work PlayLater(float delay, int stops)
    {
        await WhileActive.Seconds(delay);
        if (stops != _stops)
            return;
        _repeatCountCurrent = _repeatCount;
        await Play(stops);
    }

    async Work Play(int stops)
    {
        do
        {
            var began = Time.Frame;
            ResetSourceData();
            _isRunning = true;
            _repeatCountCurrent--;
            OnBeginEvent.Invoke();
            foreach (var step in _animations)
            {
                if (stops != _stops)
                    return;
                step.OnBeginEvent.Invoke();
                var work = step.animationSO?.Invoke(Source) ?? Work.Done;
                if (step.invokeType == TweenInvokeType.AWAIT)
                    await work;
                // A step that is stopped ends there and then; a delay that goes on may end in somebody else's time.
                if (Scenes.Life.IsOver || (stops != _stops && !_isHalting))
                    return;
                step.OnEndEvent.Invoke();
            }
            if (stops != _stops)
                return;
            // A pass without any wait would come back in this very frame for ever.
            if (GoesOn && Time.Frame == began)
                await WhileActive.NextFrame();
        }
        while (stops == _stops && GoesOn);
        if (stops == _stops)
            Stop(false);
    }

    bool GoesOn => _repeatType == TweenRepeatType.REPEAT_ALWAYS || (_repeatType == TweenRepeatType.REPEAT_TIME && _repeatCountCurrent > 0);
}
