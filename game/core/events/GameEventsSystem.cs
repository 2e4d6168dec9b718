using System.Runtime.ExceptionServices;
using ENGINE;

namespace GAME.CORE.EVENTS;

/// <summary>
/// The event bus of a scene. An event reaches the listeners of its exact class, in the order in which they
/// came, before the call returns. All of them hear it, whoever fails: the first failure then reaches the caller,
/// the others the log. The registrations end with the scene.
/// </summary>
public sealed class GameEventsSystem : Singleton<GameEventsSystem>
{
    public enum GameEventSetupListener { Add, Remove }

    delegate void EventDelegate(GameEvent gameEvent);

    /// <summary>Who hears a class of events. While one is delivered, changes go to a new list.</summary>
    sealed class Listeners
    {
        List<EventDelegate> _all = [];
        int _deliveries;

        public bool IsEmpty => _all.Count == 0;

        public void Add(EventDelegate listener) => Changeable().Add(listener);
        public void Remove(EventDelegate listener) => Changeable().Remove(listener);

        public void Deliver(GameEvent gameEvent)
        {
            ExceptionDispatchInfo? first = null;
            _deliveries++;
            try
            {
                foreach (var listener in _all)
                    try
                    {
                        listener(gameEvent);
                    }
                    catch (Exception failure) when (failure is not InsufficientExecutionStackException)
                    {
                        if (first is null)
                            first = ExceptionDispatchInfo.Capture(failure);
                        else
                            Log.Failure(failure, gameEvent);
                    }
            }
            finally
            {
                _deliveries--;
            }
            first?.Throw();
        }

        List<EventDelegate> Changeable() => _deliveries > 0 ? _all = [.. _all] : _all;
    }

    [NonSerialized] readonly Dictionary<Type, Listeners> typeDelegatesDict = [];
    [NonSerialized] readonly Dictionary<Delegate, (Type Type, EventDelegate Wrapper)> eventDeleagtesDict = [];

    /// <summary>Events that come all the time, to be filled anew. They go with the scene, like those whom they told of.</summary>
    [NonSerialized] readonly Dictionary<Type, Stack<GameEvent>> _blanks = [];

    static GameEventsSystem Bus => instance ?? throw new InvalidOperationException("The scene has no GameEventsSystem");

    /// <summary>Hears events until the life ends; nothing in a scene without a bus.</summary>
    public static void Listen<T>(Lifetime life, GameEventDelegate<T> listener) where T : GameEvent
    {
        if (life.IsOver || !instanceExists)
            return;
        AddListener(listener);
        life.OnEnd(() => RemoveListener(listener));
    }

    public static void AddListener<T>(GameEventDelegate<T> listener) where T : GameEvent =>
        Bus.AddListenerInternal(typeof(T), listener, gameEvent => listener((T)gameEvent));

    public static void RemoveListener<T>(GameEventDelegate<T>? listener) where T : GameEvent =>
        instance?.RemoveListenerInternal(listener);

    public static void SetupListener<T>(GameEventDelegate<T> listener, GameEventSetupListener setup) where T : GameEvent
    {
        if (setup == GameEventSetupListener.Add)
            AddListener(listener);
        else
            RemoveListener(listener);
    }

    public static bool HasListeners<T>() where T : GameEvent => HasListeners(typeof(T));

    public static void AddListener(GameEventDelegate<GameEvent> listener, Type type) =>
        Bus.AddListenerInternal(type, listener, gameEvent => listener(gameEvent));

    public static void RemoveListener(GameEventDelegate<GameEvent>? listener, Type type) =>
        instance?.RemoveListenerInternal(listener);

    public static bool HasListeners(Type type) => instance?.HasListenersInternal(type) ?? false;

    /// <summary>Delivers an event; without a bus it is dropped with a warning.</summary>
    public static void Trigger(GameEvent gameEvent)
    {
        if (instance is { } bus)
            bus.TriggerInternal(gameEvent);
        else
            GameLog.LogWarning($"GameEventsSystem: no bus in the scene for {gameEvent.GetType().Name}");
    }

    /// <summary>An event to be filled and sent, for those that come all the time.</summary>
    public static T Blank<T>() where T : GameEvent, new() =>
        instance?._blanks.GetValueOrDefault(typeof(T)) is { Count: > 0 } blanks ? (T)blanks.Pop() : new();

    /// <summary>Delivers what was a blank, and takes it back: whoever hears it doesn't keep it.</summary>
    public static void Send(GameEvent filled)
    {
        Trigger(filled);
        if (instance is not { } bus)
            return;
        if (!bus._blanks.TryGetValue(filled.GetType(), out var blanks))
            bus._blanks[filled.GetType()] = blanks = [];
        blanks.Push(filled);
    }

    void AddListenerInternal(Type type, Delegate listener, EventDelegate wrapper)
    {
        if (!eventDeleagtesDict.TryAdd(listener, (type, wrapper)))
            return;
        if (!typeDelegatesDict.TryGetValue(type, out var listeners))
            typeDelegatesDict[type] = listeners = new();
        listeners.Add(wrapper);
    }

    void RemoveListenerInternal(Delegate? listener)
    {
        if (listener is not null && eventDeleagtesDict.Remove(listener, out var entry))
            typeDelegatesDict[entry.Type].Remove(entry.Wrapper);
    }

    bool HasListenersInternal(Type type) => typeDelegatesDict.TryGetValue(type, out var listeners) && !listeners.IsEmpty;

    void TriggerInternal(GameEvent gameEvent)
    {
        if (typeDelegatesDict.TryGetValue(gameEvent.GetType(), out var listeners))
            listeners.Deliver(gameEvent);
    }
}
