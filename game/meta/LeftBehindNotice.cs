using ENGINE;

namespace GAME.META;

/// <summary>Something waits in the ground storage now: there was no room for it, or somebody put it there.</summary>
public sealed class EVENT_LeftBehind(ItemContainer itemContainer, float amount) : GameEvent
{
    public readonly ItemContainer itemContainer = itemContainer;
    public readonly float amount = amount;
}

/// <summary>What was asked for needs a free place in the bag.</summary>
public sealed class EVENT_BagIsFull : GameEvent;

/// <summary>Lets the scene say what was left behind, by name, and when the bag is too full for something.</summary>
public sealed class LeftBehindNotice : SceneComponent
{
    /// <summary>For a text with a place for all the names.</summary>
    public SceneEvent<int, string> OnNamesEvent = new();
    public SceneEvent OnLeftEvent = new();
    public SceneEvent OnFullEvent = new();

    [NonSerialized] readonly List<string> _names = [];

    protected override void OnEnable()
    {
        GameEventsSystem.Listen<EVENT_LeftBehind>(WhileActive, left => _names.Add(NameOf(left)));
        GameEventsSystem.Listen<EVENT_BagIsFull>(WhileActive, _ => OnFullEvent.Invoke());
    }

    /// <summary>All of a frame is said at once.</summary>
    protected override void OnLateUpdate()
    {
        if (_names.Count == 0)
            return;
        OnNamesEvent.Invoke(0, string.Join(", ", _names));
        _names.Clear();
        OnLeftEvent.Invoke();
    }

    static string NameOf(EVENT_LeftBehind left) =>
        left.itemContainer.ItemSO?.Title + (left.amount > 1 ? $" ({Utils.FormatBigValueToString(left.amount, 0, "K")})" : "");
}
