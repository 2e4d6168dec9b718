/*
 * Takes a pack from the window's data and lists its rewards through RewardsManager, one node for
 * each reward. The window's Init only stores and announces the pack; UpdateInfo builds the list,
 * and does so again when the language changes. A node fills its picture and texts from a
 * RewardData.
 */
using ENGINE;
using ENGINE.CANVAS;

namespace GAME.WINDOWS;

/// <summary>A pack at length: each thing in it, with its numbers.</summary>
public sealed class META_UI_PremiumItemInfoWindow : SceneComponent
{
    public SceneEvent OnInitEvent = new();

    /// <summary>For whatever sells it.</summary>
    public SceneEvent<PremiumShopItemSO> OnItemEvent = new();
    ScrollView _scrollView = null!;

    [NonSerialized] PremiumShopItemSO? _premiumShopItemSO;

    public void Init(Structure? data)
    {
        _premiumShopItemSO = data?.Get(StructureKey.PREMIUM_ITEM) as PremiumShopItemSO;
        // Raised after the pack is stored, so a listener that calls UpdateInfo gets the new one.
        // It comes without a pack too, while OnItemEvent needs one.
        OnInitEvent.Invoke();
        if (_premiumShopItemSO is { } item)
            OnItemEvent.Invoke(item);
    }

    /// <summary>
    /// Without a pack or rewards the list is made from an empty collection.
    /// </summary>
    public void UpdateInfo() => _scrollView.CreateNodes(RewardsManager.GetRewardsInfo(_premiumShopItemSO?.RewardSO ?? []), null);

    protected override void OnEnable() => GameEventsSystem.Listen<EVENT_LocalizationUpdate>(WhileActive, _ => UpdateInfo());
}

/// <summary>One thing of it.</summary>
public sealed class META_UI_NODE_RewardInfoNode : SceneComponent
{
    public SceneEvent<Stats> OnStatsTrueEvent = new();
    public SceneEvent OnStatsFalseEvent = new();
    Image? _icon;
    LocalizationText? _text_Header;
    LocalizationText? _text_Description;
    LocalizationText? _text_Amount;

    public void Init(object? data)
    {
        // Other data leaves the node as it was, and neither stats event is raised.
        if (data is not RewardData reward)
            return;
        _icon?.Sprite = reward.icon;
        _text_Header?.Set(0, reward.title, false);
        _text_Description?.Set(0, reward.description, false);
        _text_Amount?.Set(0, TextUtils.Number(reward.amount, "N0"), false);
        if (reward.stats is { } stats)
            OnStatsTrueEvent.Invoke(stats);
        else
            OnStatsFalseEvent.Invoke();
    }
}
