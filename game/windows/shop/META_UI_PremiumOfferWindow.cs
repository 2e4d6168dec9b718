using ENGINE;
using ENGINE.CANVAS;

namespace GAME.WINDOWS;

/// <summary>A pack that is to be had for a while only.</summary>
public sealed class META_UI_PremiumOfferWindow : SceneComponent
{
    public SceneEvent<PremiumShopItemSO?> OnInitEvent = new();

    [NonSerialized] PremiumShopItemSO? _premiumShopItemSO;

    public void Init(Structure? data)
    {
        _premiumShopItemSO = data?.Get(StructureKey.PREMIUM_ITEM) as PremiumShopItemSO;
        OnInitEvent.Invoke(_premiumShopItemSO);
    }
}

/// <summary>What is in it.</summary>
public sealed class META_UI_PANEL_PremiumOfferRewards : SceneComponent
{
    public SceneEvent OnInitEvent = new();

    // Whether it is more than one thing.
    public SceneEvent OnShowRewardsEvent = new();
    public SceneEvent OnHideRewardsEvent = new();
    ScrollView _scrollView = null!;

    [NonSerialized] PremiumShopItemSO? _premiumShopItemSO;

    public void Init(PremiumShopItemSO? item)
    {
        _premiumShopItemSO = item;
        OnInitEvent.Invoke();
    }

    public void UpdateInfo()
    {
        var rewards = _premiumShopItemSO?.RewardSO ?? [];
        (rewards.Count > 1 ? OnShowRewardsEvent : OnHideRewardsEvent).Invoke();
        _scrollView.CreateNodes(rewards, null);
    }
}

/// <summary>One thing of it.</summary>
public sealed class META_UI_NODE_PremiumOfferRewardNode : SceneComponent
{
    Image? _icon;
    LocalizationText? _text_Amount;

    public void Init(object? data)
    {
        if (data is not GeneratedReward reward)
            return;
        _icon?.Sprite = reward.rewardSO.Icon;
        _text_Amount?.Set(0, ItemData.TextOf(reward.amount), false);
    }
}

/// <summary>How long it is still to be had.</summary>
public sealed class META_UI_PANEL_PremiumOfferTimer : SceneComponent
{
    /// <summary>Below zero once it is over.</summary>
    public SceneEvent<TimeSpan> OnUpdateEvent = new();

    [NonSerialized] PremiumOffer? _premiumOffer;

    public void Init(PremiumShopItemSO? item) => _premiumOffer = item is null ? null : PremiumOffers.Instance.Get(item);

    protected override void OnUpdate()
    {
        if (_premiumOffer is { } offer)
            OnUpdateEvent.Invoke(new(offer.TimeLeft));
    }
}
