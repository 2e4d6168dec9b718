using ENGINE;

namespace GAME.CORE.SERVICES;

/// <summary>The service that takes named events with one parameter.</summary>
public interface IAnalyticsService
{
    /// <summary>Answers on a thread of its own; anything but "Available" means that it can't be used.</summary>
    Task<string> CheckDependencies();
    void LogEvent(string eventName, string parameterName, object value);
}

/// <summary>The service that takes events with any parameters, and payments.</summary>
public interface IEventAnalyticsService
{
    /// <summary>Fails with an exception.</summary>
    void Initialise(string key);
    void CustomEvent(string eventName, IReadOnlyDictionary<string, object> parameters);
    void CustomEvent(string eventName, string parameterName, object value) => CustomEvent(eventName, new Dictionary<string, object> { [parameterName] = value });
    void RealPayment(string orderID, double price, string productID, string currency);
    void VirtualPayment(string purchaseID, string purchaseType, int amount, IReadOnlyDictionary<string, int> resources);

    /// <summary>Whatever else the service has a kind of event for: money that came in, a level reached.</summary>
    void Report(string kind, string name, IReadOnlyDictionary<string, object?> parameters);
}

/// <summary>The analytics services in use. By default nothing leaves the device.</summary>
public static class AnalyticsServices
{
    static AnalyticsServices() => World.Resetting += () => (First, Second) = (new LocalAnalytics(), new LocalEventAnalytics());

    public static IAnalyticsService First { get; set; } = new LocalAnalytics();
    public static IEventAnalyticsService Second { get; set; } = new LocalEventAnalytics();
}

sealed class LocalAnalytics : IAnalyticsService
{
    readonly EventFile _file = new("events");

    public Task<string> CheckDependencies()
    {
        var status = ServiceSettings.Current.AnalyticsStatus;
        return Task.Run(() => status);
    }

    public void LogEvent(string eventName, string parameterName, object value) =>
        _file.Write("event", eventName, new Dictionary<string, object?> { [parameterName] = value });
}

sealed class LocalEventAnalytics : IEventAnalyticsService
{
    readonly EventFile _file = new("custom-events");

    public void Initialise(string key)
    {
        if (ServiceSettings.Current.AnalyticsFails)
            throw new InvalidOperationException("the service is set to fail");
    }

    public void CustomEvent(string eventName, IReadOnlyDictionary<string, object> parameters) =>
        _file.Write("event", eventName, parameters.ToDictionary(static parameter => parameter.Key, static parameter => (object?)parameter.Value));

    public void RealPayment(string orderID, double price, string productID, string currency) =>
        _file.Write("payment", productID, new Dictionary<string, object?> { ["order"] = orderID, ["price"] = price, ["currency"] = currency });

    public void VirtualPayment(string purchaseID, string purchaseType, int amount, IReadOnlyDictionary<string, int> resources) =>
        _file.Write("virtual payment", purchaseID, new Dictionary<string, object?> { ["type"] = purchaseType, ["amount"] = amount, ["resources"] = resources.ToDictionary() });

    public void Report(string kind, string name, IReadOnlyDictionary<string, object?> parameters) => _file.Write(kind, name, parameters);
}
