using ENGINE;
using GAME.CORE.EVENTS;
using GAME.CORE.SERVICES;

namespace TESTS.GAME.CORE;

public class AnalyticsTests : WorldTest
{
    sealed class Service : IAnalyticsService, IEventAnalyticsService
    {
        public readonly List<string> Sent = [];

        public Task<string> CheckDependencies() => Task.Run(() => ServiceSettings.Current.AnalyticsStatus);
        public void LogEvent(string eventName, string parameterName, object value) => Sent.Add($"{eventName} {parameterName} {value} {value.GetType().Name}");
        public void Initialise(string key) { }

        public void CustomEvent(string eventName, IReadOnlyDictionary<string, object> parameters)
        {
            foreach (var (name, value) in parameters)
                LogEvent(eventName, name, value);
        }

        public void RealPayment(string orderID, double price, string productID, string currency) => Sent.Add($"{orderID} {price} {productID} {currency}");

        public void VirtualPayment(string purchaseID, string purchaseType, int amount, IReadOnlyDictionary<string, int> resources) =>
            Sent.Add($"{purchaseID} {purchaseType} {amount} {string.Join(' ', resources)}");

        public void Report(string kind, string name, IReadOnlyDictionary<string, object?> parameters) => Sent.Add($"{kind} {name} {string.Join(' ', parameters)}");
    }

    readonly Service _service = new();

    public AnalyticsTests()
    {
        (AnalyticsServices.First, AnalyticsServices.Second) = (_service, _service);
        SceneObject.Create("bus").Add<GameEventsSystem>();
    }

    static void RunUntil(Func<bool> done)
    {
        for (var i = 0; i < 2000 && !done(); i++)
        {
            World.Step();
            Thread.Sleep(1);
        }
        Assert.True(done());
    }

    [Fact]
    public void Events_of_the_bus_are_sent_with_their_value_once_the_service_is_ready()
    {
        var manager = SceneObject.Create("analytics").Add<AnalyticsManager>();
        GameEventsSystem.Trigger(new EVENT_Analitycs("early", "", 1));
        manager.Init();
        RunUntil(() => AnalyticsUtils.App is not null);
        GameEventsSystem.Trigger(new EVENT_Analitycs("none", "p", 0));
        GameEventsSystem.Trigger(new EVENT_Analitycs("int", "p", 3));
        GameEventsSystem.Trigger(new EVENT_Analitycs("text", "p", "x"));
        SceneObject.Create("handler").Add<AnalyticsEventHandler>().InvokeEvent("double", "p", 2.5f);
        Assert.Equal(["int p 3 Int32", "text p x String", "double p 2.5 Double"], _service.Sent);
    }

    [Fact]
    public void A_payment_without_goods_names_its_product_and_leaves_the_data_alone()
    {
        var handler = SceneObject.Create("payments").Add<EventAnalyticsHandler>();
        var data = new Structure();
        data.Set(StructureKey.PRODUCT_ID, "SWORD");
        data.Set(StructureKey.CURRENCY, "COINS");
        var goods = new Dictionary<string, int>();
        data.Set(StructureKey.RESOURCES, goods);
        handler.InvokePaymentByType(data);
        Assert.Equal(["COINS COUNT 1 [SWORD, 1]"], _service.Sent);
        Assert.Empty(goods);
        EventAnalyticsHandler.DISABLE_ANALYTICS = true;
        handler.InvokePaymentByType(data);
        handler.InvokeCustomEvent();
        Assert.Single(_service.Sent);
    }

    [Fact]
    public void Without_a_service_events_are_kept_in_the_data_folder()
    {
        World.Reset();
        AnalyticsServices.First.LogEvent("level", "count", 3);
        EventFile.Finish();
        Assert.Contains("\"count\":3", File.ReadAllText(Path.Combine(App.DataFolder, "analytics", "events.jsonl")));
    }
}
