/*
 * Connects the first analytics service and carries events to it. AnalyticsEventHandler puts an
 * EVENT_Analitycs on the bus, AnalyticsManager takes it while active, picks one of its three
 * values and passes that to AnalyticsUtils. AnalyticsUtils drops it until Init has led to a
 * successful Connect, so events sent earlier are lost and not queued.
 */
using ENGINE;

namespace GAME.CORE.SERVICES;

/// <summary>An event for the first analytics service, with one value.</summary>
public sealed class EVENT_Analitycs : GameEvent
{
    public string eventName;
    public string parameterName;
    public string valueString = "";
    public int valueInt;
    public double valueDouble;

    /// <summary>
    /// Each public constructor fills one value and leaves the other two empty or zero, which is how
    /// SendAnalitycs tells them apart.
    /// </summary>
    public EVENT_Analitycs(string eventName, string parameterName, string value) : this(eventName, parameterName) => valueString = value;
    public EVENT_Analitycs(string eventName, string parameterName, int value) : this(eventName, parameterName) => valueInt = value;
    public EVENT_Analitycs(string eventName, string parameterName, double value) : this(eventName, parameterName) => valueDouble = value;

    EVENT_Analitycs(string eventName, string parameterName) => (this.eventName, this.parameterName) = (eventName, parameterName);
}

/// <summary>Starts the first analytics service and hands it the events of the bus.</summary>
public sealed class AnalyticsManager : SceneComponent
{
    public SceneEvent OnInitEvent = new();

    public void Init()
    {
        GameLog.Log("AnalyticsManager: Init begin");
        // A service connected before, perhaps by an earlier scene, is announced at once. Connect
        // still runs, so OnInitEvent can come a second time.
        if (AnalyticsUtils.App is not null)
            OnInitEvent.Invoke();
        _ = Connect(AnalyticsServices.First);
    }

    /// <summary>Sends the first value that says something; without one nothing is sent.</summary>
    public void SendAnalitycs(string eventName, string parameterName, string valueString, int valueInt, double valueDouble)
    {
        // Text goes before the whole number, and that before the fraction: ("", 0, 2.5) sends 2.5,
        // while ("a", 3, 0) sends only "a". A genuine zero counts as no value.
        if (!string.IsNullOrEmpty(valueString))
            AnalyticsUtils.SendAnalitycs(eventName, parameterName, valueString);
        else if (valueInt != 0)
            AnalyticsUtils.SendAnalitycs(eventName, parameterName, valueInt);
        else if (valueDouble != 0)
            AnalyticsUtils.SendAnalitycs(eventName, parameterName, valueDouble);
    }

    protected override void OnEnable() =>
        GameEventsSystem.Listen<EVENT_Analitycs>(WhileActive, e => SendAnalitycs(e.eventName, e.parameterName, e.valueString, e.valueInt, e.valueDouble));

    /// <summary>The service answers in its own time, perhaps when the scene that asked is gone.</summary>
    async Work Connect(IAnalyticsService service)
    {
        string? status;
        try
        {
            // Waits on the life of the world and not of this component, so that the service is
            // connected even if the scene has been left meanwhile.
            status = await World.Life.For(service.CheckDependencies());
        }
        catch (Exception failure) when (failure is not OperationCanceledException)
        {
            // Nobody awaits Connect, so a failure has to be reported here. Cancellation is let
            // through by the filter.
            GameLog.LogError(failure.Message);
            return;
        }
        if (status is null)
            return;
        if (status != "Available")
        {
            GameLog.LogError($"AnalyticsManager: Could not resolve all dependencies: {status}");
            return;
        }
        // Comes before OnInitEvent, so that listeners can send events straight away.
        AnalyticsUtils.Init(service);
        GameLog.Log("AnalyticsManager: Connected");
        // Only the scene event depends on the component still being there; the connection holds
        // without it.
        if (!IsGone)
            OnInitEvent.Invoke();
    }
}

/// <summary>Reports an event when the scene calls it; what isn't given is taken from the fields.</summary>
public sealed class AnalyticsEventHandler : SceneComponent
{
    string _eventName = "";
    string _parameterName = "";
    float _value;

    public void InvokeEvent() => _Invoke(_eventName, _parameterName, _value);
    public void InvokeEvent(string eventName) => _Invoke(eventName, _parameterName, _value);
    public void InvokeEvent(string eventName, string parameterName) => _Invoke(eventName, parameterName, _value);
    public void InvokeEvent(string eventName, string parameterName, float value) => _Invoke(eventName, parameterName, value);
    public void InvokeEvent(float value) => _Invoke(_eventName, _parameterName, value);
    public void InvokeEvent(string eventName, float value) => _Invoke(eventName, _parameterName, value);

    /// <summary>
    /// The value travels as a double, so 0.1f arrives as about 0.100000001. With 0, which is what
    /// _value starts as, AnalyticsManager sends nothing.
    /// </summary>
    static void _Invoke(string eventName, string parameterName, float value) =>
        GameEventsSystem.Trigger(new EVENT_Analitycs(eventName, parameterName, (double)value));
}
