namespace GAME.CORE.EVENTS;

/// <summary>Base of what travels on the event bus. Each event is a direct subclass with its data as public fields.</summary>
public abstract class GameEvent;

/// <summary>Hears one class of events.</summary>
public delegate void GameEventDelegate<T>(T gameEvent) where T : GameEvent;
