using ENGINE;

namespace GAME.CORE.SERVICES;

/// <summary>Sends events to the first service once it is ready; until then they are dropped.</summary>
public static class AnalyticsUtils
{
    static IAnalyticsService? _app;

    static AnalyticsUtils() => World.Resetting += () => _app = null;

    public static IAnalyticsService? App => _app;

    public static void Init(IAnalyticsService handle) => _app = handle;
    public static void SendAnalitycs(string eventName, string paramName, string value) => _app?.LogEvent(eventName, paramName, value);
    public static void SendAnalitycs(string eventName, string paramName, int value) => _app?.LogEvent(eventName, paramName, value);
    public static void SendAnalitycs(string eventName, string paramName, double value) => _app?.LogEvent(eventName, paramName, value);
}
