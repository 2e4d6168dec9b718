using ENGINE;
using GAME.CORE.EVENTS;

namespace TESTS.GAME.CORE;

public class EventBusTests : WorldTest
{
    class Hit : GameEvent;

    sealed class HardHit : Hit;

    readonly List<string> _calls = [];

    public EventBusTests() => SceneObject.Create("bus").Add<GameEventsSystem>();

    void A(Hit hit) => _calls.Add("A");
    void B(Hit hit) => _calls.Add("B");

    [Fact]
    public void Delivers_in_order_to_the_exact_class_and_once_a_listener()
    {
        GameEventsSystem.AddListener<Hit>(A);
        GameEventsSystem.AddListener<Hit>(B);
        GameEventsSystem.AddListener<Hit>(A);
        GameEventsSystem.Trigger(new HardHit());
        Assert.Empty(_calls);
        GameEventsSystem.Trigger(new Hit());
        Assert.Equal(["A", "B"], _calls);
        GameEventsSystem.RemoveListener<Hit>(A);
        GameEventsSystem.RemoveListener<Hit>(B);
        Assert.False(GameEventsSystem.HasListeners<Hit>());
    }

    [Fact]
    public void Changes_during_a_delivery_count_from_the_next_event_on()
    {
        void Change(Hit hit)
        {
            GameEventsSystem.RemoveListener<Hit>(B);
            GameEventsSystem.AddListener<Hit>(A);
        }
        GameEventsSystem.AddListener<Hit>(Change);
        GameEventsSystem.AddListener<Hit>(B);
        GameEventsSystem.Trigger(new Hit());
        Assert.Equal(["B"], _calls);
        GameEventsSystem.Trigger(new Hit());
        Assert.Equal(["B", "A"], _calls);
    }

    [Fact]
    public void Everybody_hears_an_event_before_the_first_failure_reaches_who_raised_it()
    {
        GameEventsSystem.AddListener<Hit>(_ => throw new InvalidOperationException("first"));
        GameEventsSystem.AddListener<Hit>(A);
        GameEventsSystem.AddListener<Hit>(_ => throw new InvalidOperationException("second"));
        GameEventsSystem.AddListener<Hit>(B);
        Assert.Equal("first", Assert.Throws<InvalidOperationException>(() => GameEventsSystem.Trigger(new Hit())).Message);
        Assert.Equal(["A", "B"], _calls);
        Assert.Contains("second", Assert.Single(Errors));
    }

    [Fact]
    public void Raising_an_event_makes_no_garbage()
    {
        var heard = 0;
        GameEventsSystem.AddListener<Hit>(_ => heard++);
        var hit = new Hit();
        GameEventsSystem.Trigger(hit);
        Assert.Equal(0, GarbageOf(() =>
        {
            for (var i = 0; i < 100; i++)
                GameEventsSystem.Trigger(hit);
        }));
        Assert.True(heard > 100);
    }

    [Fact]
    public void Listening_ends_with_its_life_and_a_second_bus_goes_with_its_object()
    {
        var life = new Lifetime();
        GameEventsSystem.Listen<Hit>(life, A);
        var second = SceneObject.Create("second");
        second.Add<GameEventsSystem>();
        World.Step();
        Assert.True(second.IsGone);
        GameEventsSystem.Trigger(new Hit());
        life.End();
        GameEventsSystem.Trigger(new Hit());
        Assert.Equal(["A"], _calls);
    }

    [Fact]
    public void Without_a_bus_an_event_is_dropped()
    {
        World.Reset();
        GameEventsSystem.Trigger(new Hit());
        Assert.False(GameEventsSystem.HasListeners<Hit>());
    }
}
