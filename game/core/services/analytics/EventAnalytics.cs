/*
 * Starts the second analytics service and sends it the scene's custom events and payments.
 * EventAnalyticsManager records in IsInited whether the start succeeded, which EventReports asks
 * before it sends. EventAnalyticsHandler heeds its own switch, DISABLE_ANALYTICS, instead. For
 * payments, InitPremiumItem has to come before InvokePaymentByType, because the event name it
 * stores decides which kind of payment is reported.
 */
using ENGINE;

namespace GAME.CORE.SERVICES;

/// <summary>Starts the second analytics service; stays from scene to scene.</summary>
public sealed class EventAnalyticsManager : SceneComponent
{
    static EventAnalyticsManager() => World.Resetting += () => IsInited = false;

    public static bool IsInited { get; private set; }

    public void Init()
    {
        // Lowered first, so that a repeated start that fails doesn't leave the earlier success
        // standing.
        IsInited = false;
        try
        {
            AnalyticsServices.Second.Initialise(ServiceSettings.Current.AnalyticsKey);
            IsInited = true;
        }
        catch (Exception failure)
        {
            // A failed start is logged and goes no further; the game runs on with IsInited false.
            GameLog.LogError($"Error EventAnalytics: {failure.Message}");
        }
    }

    protected override void OnCreate() => Object.OutlivesScenes = true;
}

/// <summary>Sends custom events and payments to the second service when the scene calls it.</summary>
public sealed class EventAnalyticsHandler : SceneComponent
{
    const string Payments = "Payments";

    /// <summary>
    /// InitPremiumItem overwrites this and _stringValue, so a later InvokeCustomEvent without
    /// arguments goes out under the payment's name.
    /// </summary>
    string _eventName = "EVENT_NAME";
    string _paramName = "COUNT";
    int _value = 1;
    string _stringValue = "";

    /// <summary>
    /// A static switch outlives the scenes, so it has to be put back when the world is reset.
    /// </summary>
    static EventAnalyticsHandler() => World.Resetting += () => DISABLE_ANALYTICS = false;

    /// <summary>While set, nothing is sent.</summary>
    public static bool DISABLE_ANALYTICS { get; set; }

    public void InvokeCustomEvent() => InvokeCustomEvent(_eventName, _paramName, _value);
    public void InvokeCustomEvent(string eventName, int value) => InvokeCustomEvent(eventName, _paramName, value);
    public void InvokeCustomEvent(string eventName, string paramName, int value) => Send(eventName, paramName, value);
    public void InvokeCustomEvent(string eventName, string paramName, string value) => Send(eventName, paramName, value);
    public void InvokeCustomEventStringValue() => InvokeCustomEventStringValue(_stringValue);
    public void InvokeCustomEventStringValue(string value) => InvokeCustomEvent(_eventName, _paramName, value);

    /// <summary>The next payment is about this pack.</summary>
    public void InitPremiumItem(PremiumShopItemSO premiumShopItemSO) =>
        (_eventName, _stringValue) = (premiumShopItemSO.PremiumType == PremiumItemType.INGAME_MONEY ? "Virtual payments" : Payments, premiumShopItemSO.ID);

    /// <summary>Reports a payment, in money or in what the game has for money.</summary>
    public void InvokePaymentByType(Structure data)
    {
        if (DISABLE_ANALYTICS)
            return;
        var (product, currency) = (data.Get<string>(StructureKey.PRODUCT_ID) ?? "", data.Get<string>(StructureKey.CURRENCY) ?? "");
        // Anything but the exact name "Payments" is reported as a virtual payment, including the
        // name the field starts with.
        if (_eventName == Payments)
        {
            var order = data.Get<string>(StructureKey.TRANSACTION_ID) ?? "";
            AnalyticsServices.Second.RealPayment(order, (double)data.Get<decimal>(StructureKey.PRICE), product, currency);
            return;
        }
        var resources = data.Get<Dictionary<string, int>>(StructureKey.RESOURCES);
        // Missing or empty resources are replaced by one piece of the product: for the product
        // "gems" the report carries { gems: 1 }.
        if (resources is not { Count: > 0 })
            resources = new() { [product] = 1 };
        AnalyticsServices.Second.VirtualPayment(currency, _paramName, 1, resources);
    }

    /// <summary>
    /// Takes an object so that numbers and texts pass through the same check of the switch.
    /// </summary>
    static void Send(string eventName, string paramName, object value)
    {
        if (!DISABLE_ANALYTICS)
            AnalyticsServices.Second.CustomEvent(eventName, paramName, value);
    }
}
