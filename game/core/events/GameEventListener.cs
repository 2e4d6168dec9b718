using ENGINE;
using ENGINE.CONTENT;

namespace GAME.CORE.EVENTS;

/// <summary>Answers asset events with what the scene wires to each.</summary>
public sealed class GameEventListener : SceneComponent
{
    /// <summary>An asset event and the answer to it.</summary>
    [Row("gameEvent", "OnRiseEvent")]
    public sealed class GameEventData
    {
        public GameEventSO? gameEvent;
        public SceneEvent OnRiseEvent = new();
    }

    List<GameEventData> _gameEvents = [];
    bool _debug;

    public void Init()
    {
        SubscribeEvents(false);
        SubscribeEvents(true);
    }

    public void SubscribeEvents(bool subscribe)
    {
        foreach (var data in _gameEvents)
            if (subscribe)
                data.gameEvent?.Register(this);
            else
                data.gameEvent?.Unregister(this);
    }

    /// <summary>Raises the first answer to the event.</summary>
    public void RiseEvent(GameEventSO asset)
    {
        if (_debug)
            Log.Info($"Rised event: {asset.ID}");
        _gameEvents.Find(data => data.gameEvent?.ID == asset.ID)?.OnRiseEvent.Invoke();
    }

    protected override void OnEnable() => Init();
    protected override void OnDisable() => SubscribeEvents(false);
}
