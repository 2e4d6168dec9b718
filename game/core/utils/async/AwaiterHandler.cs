using ENGINE;

namespace GAME.UTILS.ASYNC;

/// <summary>Waits for game time or frames, then tells the scene. Several waits run side by side until it is switched off.</summary>
public sealed class AwaiterHandler : SelfStarter
{
    public enum AwaiterType { TIME, FRAME }

    public SceneEvent OnAwaitCompleteEvent = new();
    AwaiterType _awaiterType;
    float _duration;

    /// <summary>Draws a whole duration between the two.</summary>
    bool _random;
    float _durationMax;

    /// <summary>Milliseconds to a unit of duration.</summary>
    int _timeStep = 1000;

    [NonSerialized] Lifetime? _waits;

    public void Init(int duration) => _duration = duration;
    public void Invoke() => Invoke(Maths.ToInt(_random ? GameRandom.GetFloat(_duration, _durationMax) : _duration));
    public void Invoke(int duration) => Invoke((float)duration);
    public void Invoke(float duration) => _ = Wait(duration);

    protected override void Begin() => Invoke();

    protected override void OnDisable()
    {
        _waits?.End();
        _waits = null;
    }

    async Work Wait(float duration)
    {
        _waits ??= WhileExists.Child();
        if (_awaiterType == AwaiterType.FRAME)
            await _waits.Frames(Maths.ToInt(duration));
        else
            await _waits.Milliseconds(Maths.ToInt(duration * _timeStep));
        OnAwaitCompleteEvent.Invoke();
    }
}
