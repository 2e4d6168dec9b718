using ENGINE;

namespace GAME.CORE.SCENES;

/// <summary>Asks for a pause.</summary>
public sealed class EVENT_GamePause : GameEvent;

/// <summary>Asks for the end of a pause.</summary>
public sealed class EVENT_GameUnpause : GameEvent;

/// <summary>The game is paused now.</summary>
public sealed class EVENT_PauseGameHandler : GameEvent;

/// <summary>The game runs again. It comes twice, the second time when game time has run for a moment.</summary>
public sealed class EVENT_UnpauseGameHandler : GameEvent;

/// <summary>Keeps whether the game is paused, also from scene to scene, and tells everybody.</summary>
public sealed class GamePauseManager : SceneComponent
{
    const float SecondNotice = 0.3f;

    public SceneEvent OnPauseEvent = new();
    public SceneEvent OnUnpauseEvent = new();

    static GamePauseManager() => World.Resetting += () => IsPause = false;

    public static bool IsPause { get; private set; }

    public void PauseGame()
    {
        IsPause = true;
        GameEventsSystem.Trigger(new EVENT_PauseGameHandler());
        OnPauseEvent.Invoke();
    }

    public void UnpauseGame()
    {
        IsPause = false;
        _ = TellTwice();
    }

    /// <summary>Listens for requests, which it does by itself as soon as it is switched on.</summary>
    public void Init()
    {
        GameEventsSystem.Listen<EVENT_GamePause>(WhileActive, _ => PauseGame());
        GameEventsSystem.Listen<EVENT_GameUnpause>(WhileActive, _ => UnpauseGame());
    }

    protected override void OnEnable() => Init();

    async Work TellTwice()
    {
        GameEventsSystem.Trigger(new EVENT_UnpauseGameHandler());
        await WhileActive.Seconds(SecondNotice);
        if (IsPause)
            return;
        GameEventsSystem.Trigger(new EVENT_UnpauseGameHandler());
        OnUnpauseEvent.Invoke();
    }
}

/// <summary>Stops and releases what the scene wires to it. It releases when it goes away, too.</summary>
public sealed class GamePauseHandler : SceneComponent
{
    public SceneEvent OnPauseEvent = new();
    public SceneEvent OnUnpauseEvent = new();

    public void PauseInvoke() => Ask(new EVENT_GamePause());
    public void UnpauseInvoke() => Ask(new EVENT_GameUnpause());

    protected override void OnEnable()
    {
        GameEventsSystem.Listen<EVENT_PauseGameHandler>(WhileActive, _ => OnPauseEvent.Invoke());
        GameEventsSystem.Listen<EVENT_UnpauseGameHandler>(WhileActive, _ => OnUnpauseEvent.Invoke());
        Tell();
    }

    protected override void OnStart() => Tell();
    protected override void OnDisable() => OnUnpauseEvent.Invoke();

    void Tell() => (GamePauseManager.IsPause ? OnPauseEvent : OnUnpauseEvent).Invoke();

    static void Ask(GameEvent request)
    {
        if (GameEventsSystem.instanceExists)
            GameEventsSystem.Trigger(request);
    }
}
