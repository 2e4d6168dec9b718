using ENGINE;
using ENGINE.CANVAS;

namespace GAME.WINDOWS;

/// <summary>What a festival sells. One may buy as often as one can pay.</summary>
public sealed class META_UI_EventShopWindow : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    ScrollView _scrollView = null!;
    GameQuestEventShopSO _gameQuestEventShopSO = null!;

    public void Init(Structure? data) => OnInitEvent.Invoke();
    public void UpdateInfo() => _scrollView.CreateNodes(_gameQuestEventShopSO.ShopItems, null);

    protected override void OnEnable() => GameEventsSystem.Listen<EVENT_LocalizationUpdate>(WhileActive, _ => UpdateInfo());
}

/// <summary>One of its wares.</summary>
public sealed class META_UI_NODE_EventShopNode : SceneComponent
{
    public SceneEvent<GameQuestEventShopSO.GameQuestEventShopData> OnSelectEvent = new();

    /// <summary>For whatever shows the price.</summary>
    public SceneEvent<PriceStruct> OnPriceEvent = new();
    Image? _icon_Item;
    LocalizationText? _text_Name;
    LocalizationText? _text_Price;

    [NonSerialized] GameQuestEventShopSO.GameQuestEventShopData? _gameQuestEventShopData;

    public void Init(object? data)
    {
        if (data is not GameQuestEventShopSO.GameQuestEventShopData ware)
            return;
        _gameQuestEventShopData = ware;
        var shown = RewardsManager.GetRewardsInfo(ware.rewardSO, 1).FirstOrDefault();
        _icon_Item?.Sprite = shown?.icon;
        _text_Name?.Set(0, shown?.title, false);
        _text_Price?.Set(0, $"{ware.price.Price}", false);
        OnPriceEvent.Invoke(ware.price);
    }

    public void OnSelectButtonClick()
    {
        if (_gameQuestEventShopData is { } ware)
            OnSelectEvent.Invoke(ware);
    }

    /// <summary>All of the price, or nothing. What was bought is told to whoever shows it.</summary>
    public void OnBuyButtonClick()
    {
        if (_gameQuestEventShopData is not { } ware || Units.Instance.CurrentUnit?.Storage is not { } purse || !ware.price.CanAfford(purse, 1))
            return;
        ware.price.TransactionBuy(purse);
        GameEventsSystem.Trigger(new EVENT_OnRewardData(RewardsManager.AddReward(new GeneratedReward(ware.rewardSO, 1))));
        PlayerData.IsWorthSaving = true;
    }
}

/// <summary>The chosen one, with its numbers.</summary>
public sealed class META_UI_PANEL_EventShopItemInfo : SceneComponent
{
    public SceneEvent OnInitEvent = new();

    /// <summary>None for what has no numbers.</summary>
    public SceneEvent<Stats?> OnStatsInit = new();
    public SceneEvent<string> OnDescriptionEvent = new();
    Image? _icon_Item;
    LocalizationText? _text_Name;

    [NonSerialized] GameQuestEventShopSO.GameQuestEventShopData? _gameQuestEventShopData;

    public void Init(GameQuestEventShopSO.GameQuestEventShopData ware)
    {
        _gameQuestEventShopData = ware;
        var shown = RewardsManager.GetRewardsInfo(ware.rewardSO, 1).FirstOrDefault();
        _icon_Item?.Sprite = shown?.icon;
        _text_Name?.Set(0, shown?.title, false);
        OnDescriptionEvent.Invoke(shown?.description ?? "");
        OnStatsInit.Invoke(shown?.stats);
        OnInitEvent.Invoke();
    }
    protected override void OnEnable() => GameEventsSystem.Listen<EVENT_LocalizationUpdate>(WhileActive, _ =>
    {
        if (_gameQuestEventShopData is { } ware)
            Init(ware);
    });
}
