/*
 * Gives graphs static calls that turn a game happening into a named report with parameters. Custom
 * events and reports alike end in Send, which drops them unless EventAnalyticsManager has started
 * the service.
 */
namespace GAME.CORE.SERVICES;

/// <summary>How somebody came by money.</summary>
public enum AccrualType { EARNED, BOUGHT }

/// <summary>What graphs report to the second service. Until that is ready, nothing is sent.</summary>
public static class EventReports
{
    public static void Custom(string eventName, string parameterName, int value) => Send(service => service.CustomEvent(eventName, parameterName, value));
    public static void Custom(string eventName, string parameterName, string value) => Send(service => service.CustomEvent(eventName, parameterName, value));

    /// <summary>
    /// The type goes out as its name, such as "BOUGHT", so renaming a member of AccrualType changes
    /// the reported data.
    /// </summary>
    public static void CurrencyAccrual(string currency, int amount, string source, AccrualType type) =>
        Report("currency accrual", currency, new() { ["amount"] = amount, ["source"] = source, ["type"] = type.ToString() });

    public static void CurrencyBalance(string currency, long amount) => Report("current balance", currency, new() { ["amount"] = amount });
    public static void ProgressionStart(string eventName) => Report("progression start", eventName, []);

    /// <summary>
    /// Duration, earnings, spending and success are fixed values; only the name differs between
    /// calls.
    /// </summary>
    public static void ProgressionFinish(string eventName) => Report("progression finish", eventName, new()
    {
        ["duration"] = 0, ["earned"] = Array.Empty<string>(), ["spent"] = Array.Empty<string>(), ["successful"] = true,
    });

    public static void LevelUp(int level) => Report("level up", "", new() { ["level"] = level });

    static void Report(string kind, string name, Dictionary<string, object?> parameters) => Send(service => service.Report(kind, name, parameters));

    /// <summary>
    /// Takes an action and not a service, so that the service is looked up at the moment of
    /// sending, after the check.
    /// </summary>
    static void Send(Action<IEventAnalyticsService> send)
    {
        if (EventAnalyticsManager.IsInited)
            send(AnalyticsServices.Second);
    }
}
