using ENGINE;

namespace GAME.UTILS;

/// <summary>Asks for another speed of game time.</summary>
public sealed class EVENT_OnTimeScaleChange : GameEvent
{
    public float value;
}

/// <summary>Gives game time the speed that others ask for.</summary>
public sealed class SetTimeScale : SceneComponent
{
    public SceneEvent<float> OnInitEvent = new();
    public SceneEvent<float> OnTimeScaleSetEvent = new();

    public void Set(float value)
    {
        Time.Scale = value;
        OnTimeScaleSetEvent.Invoke(value);
    }

    protected override void OnCreate() => OnInitEvent.Invoke(Time.Scale);
    protected override void OnEnable() => GameEventsSystem.Listen<EVENT_OnTimeScaleChange>(WhileActive, change => Set(change.value));
}

/// <summary>Asks for another speed of game time when the scene calls it.</summary>
public sealed class SetTimeScaleHandler : SceneComponent
{
    float _timeScale = 1;

    public void Invoke() => Invoke(_timeScale);
    public void Invoke(float value) => GameEventsSystem.Trigger(new EVENT_OnTimeScaleChange { value = value });
}

/// <summary>Stops game time and lets it run again.</summary>
public sealed class TimePauseHandler : SceneComponent
{
    public SceneEvent OnPauseEvent = new();
    public SceneEvent OnUnpauseEvent = new();

    public void Pause()
    {
        Invoke(true);
        OnPauseEvent.Invoke();
    }

    public void Unpause()
    {
        Invoke(false);
        OnUnpauseEvent.Invoke();
    }

    public void Invoke(bool value) => Time.Scale = value ? 0 : 1;
}
