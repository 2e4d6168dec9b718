/*
 * Tests what a press on a premium shop item does to coins, rewards and purchase records. Shop
 * holds the content the tests share; Offer adds one pack to it and returns a handler bound to that
 * pack. The outcome of a press arrives through the handler's events, so a test subscribes before
 * it calls Invoke. The last test goes round the handler and calls Buy on the asset itself.
 */
using ENGINE;
using GAME.CORE.SAVES;
using GAME.CORE.STATE;
using GAME.ITEMS.ECONOMY;
using GAME.ITEMS.PREMIUM;

namespace TESTS.GAME;

/// <summary>Packs are paid, given and counted together, or not at all.</summary>
public class PackTests : FlowTest
{
    /// <summary>
    /// Ends with an empty line, so the text has a closing line break and the PACK entry can be
    /// appended as a new top-level key. COINS starts at 100 and LEFT at 2, which the expected
    /// numbers below rest on.
    /// </summary>
    const string Shop = """
        BaseParameterSO: [HEALTH]
        SavedValueSO: {COINS: {initValue: 100}, SALTS: , LEFT: {initValue: 2}}
        TimedValueSO: {DAY: {initValue: 1, maxValue: 1, addValue: 1, secondsToNext: 60}}
        KeyPointSO: {HAD: {index: 7}}
        RewardSO: {SALT: {rewardBonusType: SAVED_VALUE, savedValuesSO: SALTS}}
        EXECUTABLE_OnShop_Buy SELL:
        GameBehaviourSO FLOW: {rootNode: [LOGIC_Wait: ]}

        """;

    static float Salts => Asset<SavedValueSO>("SALTS").Value;
    static float Coins => Asset<SavedValueSO>("COINS").Value;

    PremiumItemHandler Offer(string pack)
    {
        // Doubled braces are literal ones in an interpolated string; the caller's settings are
        // spliced in among the pack's own.
        Fill($"{Shop}PremiumShopItemSO PACK: {{OnPurchaseCodeSO: SELL, rewardAddType: ADD, rewardsSO: {{SALT: 3}}, {pack}}}");
        var handler = SceneObject.Create("Shelf").Add<PremiumItemHandler>();
        handler.Init(Asset<PremiumShopItemSO>("PACK"));
        return handler;
    }

    /// <summary>Whoever presses five times gets as much as there is, and pays for no more.</summary>
    [Theory]
    [InlineData("premiumItemType: INGAME_MONEY, InGameMoneySO: COINS, price: 50", 2, 0, 2)]
    [InlineData("premiumItemType: INGAME_MONEY, InGameMoneySO: COINS, price: 101", 0, 100, 0)]
    [InlineData("premiumItemType: INGAME_MONEY, InGameMoneySO: COINS, price: 10, availableType: ONETIME, oneTimeKeyPointSO: HAD", 1, 90, 1)]
    [InlineData("premiumItemType: INGAME_MONEY, InGameMoneySO: COINS, price: 10, availableType: LIMITED, limitValueSO: LEFT", 2, 80, 2)]
    [InlineData("availableType: LIMITED_TIME, timedValueSO: DAY", 1, 100, 0)]
    [InlineData("premiumItemType: ADS, timedValueSO: DAY", 1, 100, 0)]
    [InlineData("premiumItemType: INGAME_MONEY, price: 10", 0, 100, 0)]
    [InlineData("premiumItemType: INGAME_MONEY, InGameMoneySO: COINS, price: 10, isOffer: true, offerTime: -1", 0, 100, 0)]
    public void A_pack_is_had_as_often_as_it_may_be(string pack, int times, float coins, int records)
    {
        var handler = Offer(pack);
        var (bought, refused) = (0, 0);
        handler.OnResultTrueEvent.Raised += _ => bought++;
        handler.OnResultFalseEvent.Raised += () => refused++;
        if (Asset<PremiumShopItemSO>("PACK").IsOffer)
            PremiumOffers.Instance.Add(Asset<PremiumShopItemSO>("PACK"));
        for (var press = 0; press < 5; press++)
            handler.Invoke();
        // Each press must raise one of the two events, hence 5 - times refusals. At price 50, 100
        // coins pay for two packs: 2 bought, 3 refused, 6 salts, 0 coins.
        Assert.Equal((times, 5 - times, 3f * times, coins, records), (bought, refused, Salts, Coins, PremiumItems.Instance.Items.Count));
    }

    /// <summary>What was paid for lies on the disk when the player hears of it.</summary>
    [Fact]
    public void Nobody_pays_twice_after_a_crash()
    {
        var handler = Offer("premiumItemType: INGAME_MONEY, InGameMoneySO: COINS, price: 10, availableType: ONETIME, oneTimeKeyPointSO: HAD");
        // Loading in the middle of the purchase throws away whatever was not yet saved. Had the
        // payment come after the event, the coins would read 100 again instead of 90.
        handler.OnRewardsInfoEvent.Raised += _ => PlayerData.LoadData();
        handler.Invoke();
        Assert.Equal((90f, 3f, true), (Coins, Salts, Asset<PremiumShopItemSO>("PACK").HasReachedLimit()));
    }

    [Fact]
    public void What_is_only_listed_is_not_given()
    {
        Fill($"{Shop}PremiumShopItemSO PACK: {{OnPurchaseCodeSO: SELL, rewardsSO: {{SALT: 3}}}}");
        var shown = 0f;
        // The callback gets the listed reward of 3, or -1 on a refusal, while SALTS itself stays
        // at 0.
        Asset<PremiumShopItemSO>("PACK").Buy((result, data) => shown = result ? data.Get<RewardsInfo>("REWARDINFO")!.Items.Single().amount : -1);
        Assert.Equal((3f, 0f), (shown, Salts));
    }
}
