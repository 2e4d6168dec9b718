using ENGINE;

namespace GAME.BEHAVIOUR.GAMEFLOW;

/// <summary>The identity of one event of the game's flow.</summary>
public sealed class GameBehaviourEventSO : BaseSO;

/// <summary>Says that an event of the game's flow has happened.</summary>
public sealed class EVENT_GameBehaviourEvent(GameBehaviourEventSO? gameBehaviourEventSO) : GameEvent
{
    readonly GameBehaviourEventSO? _gameBehaviourEventSO = gameBehaviourEventSO;

    public GameBehaviourEventSO? gameBehaviourEventSO => _gameBehaviourEventSO;
}

/// <summary>Raises an event of the game's flow from the scene.</summary>
public sealed class GameBehaviourEventHandler : SceneComponent
{
    GameBehaviourEventSO? _gameBehaviourEventSO;

    public void Invoke() => GameEventsSystem.Trigger(new EVENT_GameBehaviourEvent(_gameBehaviourEventSO));
}

/// <summary>Lets the scene react to an event of the game's flow.</summary>
public sealed class GameBehaviourEventListener : SceneComponent
{
    public SceneEvent OnRiseEvent = new();

    GameBehaviourEventSO? _gameBehaviourEventSO;

    protected override void OnEnable() => GameEventsSystem.Listen<EVENT_GameBehaviourEvent>(WhileActive, OnGameBehaviourEvent);

    void OnGameBehaviourEvent(EVENT_GameBehaviourEvent gameEvent)
    {
        if (BaseSO.IsEqual(gameEvent.gameBehaviourEventSO, _gameBehaviourEventSO))
            OnRiseEvent.Invoke();
    }
}
