/*
 * Passes every change of the settings on to a scene event and to the game's event bus. It follows
 * one settings object at a time, and Init starts over with the new one when PlayerData replaces
 * it.
 */
using ENGINE;

namespace GAME.META;

/// <summary>The player has set something.</summary>
public sealed class EVENT_GameSettingsChange : GameEvent;

/// <summary>Tells the scene and the bus of every change to the settings.</summary>
public sealed class GameSettingsManager : SelfStarter
{
    public SceneEvent OnSettingsChangeEvent = new();

    [NonSerialized] GameSettings? _settings;

    public void Init()
    {
        Listen();
        UpdateInfo();
    }

    public void UpdateInfo()
    {
        OnSettingsChangeEvent.Invoke();
        GameEventsSystem.Trigger(new EVENT_GameSettingsChange());
    }

    protected override void Begin() => Init();

    protected override void OnEnable()
    {
        Listen();
        PlayerData.OnSettingsReplaced += Init;
    }

    protected override void OnDisable()
    {
        Leave();
        PlayerData.OnSettingsReplaced -= Init;
    }

    void Listen()
    {
        // Both OnEnable and Init come here, so leaving first keeps a single subscription. The kept
        // reference reaches the old object even after a replacement.
        Leave();
        if (!IsLive)
            return;
        _settings = PlayerData.Settings;
        _settings.OnChangeEvent += UpdateInfo;
    }

    void Leave()
    {
        if (_settings is not null)
            _settings.OnChangeEvent -= UpdateInfo;
    }
}
