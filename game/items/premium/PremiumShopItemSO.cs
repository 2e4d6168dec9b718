using ENGINE;
using ENGINE.CONTENT;
using ENGINE.DRAWING;

namespace GAME.ITEMS.PREMIUM;

/// <summary>How a pack is paid for.</summary>
public enum PremiumItemType { FREE = 0, INGAME_MONEY = 2, ADS = 3 }

public enum AvailableType { UNLIMITED, LIMITED, ONETIME, LIMITED_TIME }

/// <summary>A pack of the shop: what it costs, what it gives, and how often.</summary>
public sealed class PremiumShopItemSO : LocalizationSO, IKeyPointUser, IChecked
{
    /// <summary>Has prices of its own.</summary>
    const string Region = "Russia";

    List<Sprite> _icons = [];
    PremiumItemType _premiumItemType;

    /// <summary>What INGAME_MONEY is paid with.</summary>
    SavedValueSO? _InGameMoneySO;

    /// <summary>Stands by the price of whatever isn't paid in the game's money.</summary>
    Sprite? _icon;
    float _price;

    /// <summary>0 leaves the price as it is.</summary>
    float _price_RUB;
    LocalizationTextData _priceText = new();
    int _amount;

    /// <summary>Counts the purchases that are left, and grows again by itself.</summary>
    TimedValueSO? _timedValueSO;
    bool _isOffer;

    /// <summary>Minutes.</summary>
    double _offerTime;
    List<GeneratedReward> _rewardsSO = [];
    string _productID = "";
    AvailableType _availableType;

    /// <summary>For LIMITED: the purchases that are left.</summary>
    SavedValueSO? _limitValueSO;

    /// <summary>For ONETIME: set by the purchase.</summary>
    KeyPointSO? _oneTimeKeyPointSO;
    RewardsInfo.RewardAddType _rewardAddType;

    /// <summary>Carries the purchase out.</summary>
    ExecutableSO? _OnPurchaseCodeSO;

    public List<Sprite> Icons => _icons;
    public Sprite? Icon => _icons.FirstOrDefault();
    public PremiumItemType PremiumType => _premiumItemType;
    public SavedValueSO? InGameValueSO => _InGameMoneySO;
    public Sprite? PriceIcon => _premiumItemType == PremiumItemType.INGAME_MONEY ? _InGameMoneySO?.Icon : _icon;
    public float Price => IsInRegion && _price_RUB != 0 ? _price_RUB : _price;
    public string PriceText => IsInRegion && PriceIn(LanguageCode.Russian) is { Length: > 0 } regional ? regional : PriceIn(LanguageCode.English);
    public int Amount { get => _amount; set => _amount = value; }
    public TimedValueSO? TimeValueSO => _timedValueSO;
    public bool IsOffer => _isOffer;
    public double OfferTime => _offerTime;
    public List<GeneratedReward> RewardSO => _rewardsSO;
    public string ProductID => _productID;
    public AvailableType AvailabilityType => _availableType;
    public SavedValueSO? LimitValueSO => _limitValueSO;
    public KeyPointSO? OneTimeKeyPointSO => _oneTimeKeyPointSO;

    /// <summary>It is to be had for a while only, and nobody offers it now.</summary>
    public bool IsOver => _isOffer && PremiumOffers.Instance.Get(this) is not { TimeLeft: > 0 };

    static bool IsInRegion => PlayerData.Data.ServerProfile.country == Region;

    public static PremiumShopItemSO? Get(string ID) => GameResources.GetData<PremiumShopItemSO>(ID);

    /// <summary>The handler hears whether it was bought.</summary>
    public void Buy(Action<bool, Structure> handler)
    {
        var data = Purchase();
        if (_OnPurchaseCodeSO is null)
            handler(false, data);
        else
            _OnPurchaseCodeSO.Execute(data, done => handler(done.Get<bool>(StructureKey.RESULT), done));
    }

    /// <summary>The same where the purchase takes its time.</summary>
    public async Work BuyAsync(Action<bool, Structure> handler)
    {
        var data = Purchase();
        if (_OnPurchaseCodeSO is null)
            handler(false, data);
        else
            await _OnPurchaseCodeSO.ExecuteAsync(data, done => handler(done.Get<bool>(StructureKey.RESULT), done));
    }

    /// <summary>There is enough to pay with, and the time for it has come.</summary>
    public bool CanBuy() => !IsTooEarly
        && (_premiumItemType is PremiumItemType.FREE or PremiumItemType.ADS || _premiumItemType == PremiumItemType.INGAME_MONEY && _InGameMoneySO?.Value >= Price);

    public bool HasReachedLimit() => _availableType switch
    {
        AvailableType.LIMITED => _limitValueSO is null or { Value: <= 0 },
        AvailableType.ONETIME => _oneTimeKeyPointSO?.KeyPointExist() == true,
        AvailableType.LIMITED_TIME => IsTooEarly,
        _ => false,
    };

    /// <summary>How much of each reward, by its ID.</summary>
    public Dictionary<string, int> GetPaymentResources()
    {
        var resources = new Dictionary<string, int>();
        foreach (var reward in _rewardsSO)
            resources[reward.rewardSO.ID] = Maths.ToInt(reward.amount);
        return resources;
    }

    public void Check(Problems problems)
    {
        if (_availableType == AvailableType.LIMITED && _limitValueSO is null)
            problems.Add("limitValueSO is missing: it says how many are left");
        if (_availableType == AvailableType.ONETIME && _oneTimeKeyPointSO is null)
            problems.Add("oneTimeKeyPointSO is missing: it says that somebody has it");
        if (_rewardsSO.Find(reward => !reward.rewardSO.IsAlwaysTheSame) is { } reward)
            problems.Add($"{reward.rewardSO.ID} is drawn again when it is given, so the player would get something else than was shown: take one with a fixed amount");
    }

    KeyPointUse IKeyPointUser.UseOf(KeyPointSO keyPointSO) => KeyPointUse.SET | KeyPointUse.ASKED;

    bool IsTooEarly => _timedValueSO?.TimedValue.Value < 1;

    string PriceIn(LanguageCode language) => _priceText.Texts.Find(text => text.Language == language)?.Text ?? "";

    Structure Purchase()
    {
        var data = new Structure();
        data.Set(StructureKey.PREMIUMITEM, this);
        data.Set(StructureKey.RESULT, false);
        data.Set(StructureKey.REWARD_ADD_TYPE, _rewardAddType);
        return data;
    }
}

/// <summary>The packs that one shelf of the shop shows.</summary>
public sealed class PremiumItemsSO : BaseSO
{
    List<PremiumShopItemSO> _items = [];

    public List<PremiumShopItemSO> Items => _items;
}
