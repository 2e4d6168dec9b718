using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Says how a pack is to be had just now: for what, or why not. One of its events at a time.</summary>
public sealed class PackButton : SceneComponent
{
    enum Way { UNKNOWN, MONEY, FREE, ADVERT, ONCE, USED_UP, LATER, OVER }

    public SceneEvent<PriceStruct> OnMoneyEvent = new();
    public SceneEvent OnFreeEvent = new();
    public SceneEvent OnAdvertEvent = new();

    /// <summary>The player has it, and nobody needs two.</summary>
    public SceneEvent OnOnceEvent = new();
    public SceneEvent OnUsedUpEvent = new();

    /// <summary>There is more in a while, which <see cref="OnTimeEvent"/> counts.</summary>
    public SceneEvent OnLaterEvent = new();
    public SceneEvent<TimeSpan> OnTimeEvent = new();

    /// <summary>It was an offer, and its time has passed.</summary>
    public SceneEvent OnOverEvent = new();

    [NonSerialized] PremiumShopItemSO? _item;
    [NonSerialized] Way _way;

    public void Init(PremiumShopItemSO? item)
    {
        (_item, _way) = (item, Way.UNKNOWN);
        UpdateInfo();
    }

    /// <summary>Packs come back and run out while one looks at them.</summary>
    protected override void OnUpdate() => UpdateInfo();

    void UpdateInfo()
    {
        if (_item is not { } item)
            return;
        if (Find(item) is var way && way != _way)
            Tell(_way = way, item);
        if (_way == Way.LATER)
            OnTimeEvent.Invoke(item.TimeValueSO!.TimedValue.TimeLeft.Duration());
    }

    void Tell(Way way, PremiumShopItemSO item)
    {
        if (way == Way.MONEY)
            OnMoneyEvent.Invoke(PriceStruct.Of(item.InGameValueSO!, item.Price));
        else
            (way switch
            {
                Way.FREE => OnFreeEvent,
                Way.ADVERT => OnAdvertEvent,
                Way.ONCE => OnOnceEvent,
                Way.LATER => OnLaterEvent,
                Way.OVER => OnOverEvent,
                _ => OnUsedUpEvent,
            }).Invoke();
    }

    static Way Find(PremiumShopItemSO item) =>
        item.AvailabilityType != AvailableType.LIMITED_TIME && item.HasReachedLimit() ? item.AvailabilityType == AvailableType.ONETIME ? Way.ONCE : Way.USED_UP
        : item.IsOver ? Way.OVER
        : item.TimeValueSO?.TimedValue.Value < 1 ? Way.LATER
        : item.PremiumType switch
        {
            PremiumItemType.FREE => Way.FREE,
            PremiumItemType.ADS => Way.ADVERT,
            _ => item.InGameValueSO is null ? Way.USED_UP : Way.MONEY,
        };
}
