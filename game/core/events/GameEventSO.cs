using ENGINE.CONTENT;

namespace GAME.CORE.EVENTS;

/// <summary>An event that content raises and hears by its name alone.</summary>
public sealed class GameEventSO : Asset
{
    public string ID => Name;

    public void Invoke() => GameEventStatic.Invoke(this);
    public void Register(GameEventListener listener) => GameEventStatic.RegisterEvent(this, listener);
    public void Unregister(GameEventListener listener) => GameEventStatic.UnregisterEvent(this, listener);
}
