/*
 * Keeps one set of listeners per asset-event name in a static list, which outlasts scenes until
 * Init prunes it or a world reset clears it.
 */
using ENGINE;

namespace GAME.CORE.EVENTS;

/// <summary>Who hears which asset event.</summary>
public static class GameEventStatic
{
    sealed record GameEventsData(GameEventSO gameEventSO, HashSet<GameEventListener> listeners);

    static readonly List<GameEventsData> _gameEventsData = [];

    static GameEventStatic() => World.Resetting += _gameEventsData.Clear;

    /// <summary>Forgets everybody who no longer listens.</summary>
    public static void Init()
    {
        foreach (var data in _gameEventsData)
            data.listeners.RemoveWhere(listener => !listener.IsLive);
        // Comes after the sweep, so that entries it emptied go too, like those Get made for a mere
        // Invoke or Unregister.
        _gameEventsData.RemoveAll(data => data.listeners.Count == 0);
    }

    public static void RegisterEvent(GameEventSO asset, GameEventListener listener) => Get(asset).listeners.Add(listener);
    public static void UnregisterEvent(GameEventSO asset, GameEventListener listener) => Get(asset).listeners.Remove(listener);

    public static void Invoke(GameEventSO asset)
    {
        // Iterates a copy, since an answer may register another listener, and adding to the set
        // during the loop would throw.
        foreach (var listener in Get(asset).listeners.ToArray())
            listener.RiseEvent(asset);
    }

    static GameEventsData Get(GameEventSO asset)
    {
        // Compares names, so two assets named alike share one entry.
        if (_gameEventsData.Find(data => data.gameEventSO.ID == asset.ID) is { } known)
            return known;
        var added = new GameEventsData(asset, []);
        _gameEventsData.Add(added);
        return added;
    }
}
