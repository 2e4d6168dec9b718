using ENGINE;

namespace GAME.CORE.EVENTS;

/// <summary>Raises an asset event when the scene calls it.</summary>
public sealed class GameEventInvoker : SceneComponent
{
    GameEventSO? _gameEvent;

    public void Invoke() => _gameEvent?.Invoke();
}
