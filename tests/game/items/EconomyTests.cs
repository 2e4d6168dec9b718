using GAME.CORE.STATE;
using GAME.ITEMS.ECONOMY;
using GAME.ITEMS.MODEL;
using GAME.META;
using GAME.RPG.PARAMETERS;
using GAME.RPG.REWARDS;
using GAME.RPG.UNIT;
using GAME.UTILS;

namespace TESTS.GAME.ITEMS;

public class EconomyTests() : ItemTest("""
    ItemSO:
      CHEAP: {priceStruct: {currency: {COINS: 100}}}
      DEAR: {priceStruct: {currency: {COINS: 300, RUBIES: 5}, items: {PELT: 3}}}
      FREE:
    KeyPointSO: [GATE]
    StatisticsSO: [WOLVES]
    TimedValueSO: [BREAD]
    RewardSO _REWARD: {amount: 3}
    RewardSO from _REWARD:
      COINS: {rewardBonusType: SAVED_VALUE, savedValuesSO: [COINS, RUBIES]}
      DRAWN: {rewardBonusType: SAVED_VALUE, savedValuesSO: COINS, amount: 10..1000}
      BREAD: {rewardBonusType: TIMED_VALUE, timedValueSO: BREAD}
      GATE: {rewardBonusType: KEY_POINT, keyPointsSO: GATE}
      WOLVES: {rewardBonusType: STATISTICS, statisticsSO: WOLVES}
      PELTS: {generatedItems: [{itemSO: PELT, amount: 4}, {itemSO: SWORD}, {itemSO: GEM, spawnChance: 0}]}
      ONE: {generatedItems: [{itemSO: PELT, amount: 4}, {itemSO: SWORD}], isRandomOne: true}
      NONE: {isRandomOne: true}
    GatchaItemGroupSO GEAR: {title: Gear, generatedItems: [SWORD, PELT]}
    ItemSO BOX:
    GatchaSO BOX:
      itemSO: BOX
      data:
      - {gatchaType: ITEM_GROUP, itemGroupSO: GEAR, gatchaGroup: GROUP_2, chance: 0.75}
      - {gatchaType: SAVED_VALUE, savedValueSO: COINS, amount: 5..10, chance: 0.5}
      - {gatchaType: NOTHING, gatchaGroup: GROUP_2, chance: 0.25}
      - {itemSO: SWORD, gatchaGroup: GROUP_3, chance: 0}
    """)
{
    static PriceStruct Price(string ID) => Kind(ID).PriceStruct.Copy();
    static RewardSO Reward(string ID) => Asset<RewardSO>(ID);

    static float Coins { get => Asset<SavedValueSO>("COINS").Value; set => Asset<SavedValueSO>("COINS").SavedValue.Value = value; }
    static float Rubies { get => Asset<SavedValueSO>("RUBIES").Value; set => Asset<SavedValueSO>("RUBIES").SavedValue.Value = value; }

    static string Text(PriceStruct price) =>
        string.Join(' ', price.ToStructure().Select(line => line.Get<float>("VALUE")));

    [Theory]
    [InlineData("FREE", 9, 0, 0, 0, true)]
    [InlineData("CHEAP", 3, 300, 0, 0, true)]
    [InlineData("CHEAP", 3, 299, 0, 0, false)]
    [InlineData("DEAR", 2, 600, 10, 6, true)]
    [InlineData("DEAR", 2, 600, 9, 6, false)]
    [InlineData("DEAR", 2, 600, 10, 5, false)]
    public void A_price_asks_for_all_of_its_lines(string price, float pieces, float coins, float rubies, float pelts, bool isMet)
    {
        (Coins, Rubies) = (coins, rubies);
        Me.Storage.Add(Kind("PELT"), pelts);
        Assert.Equal(isMet, Price(price).CanAfford(Me.Storage, pieces));
        Assert.Equal((coins, rubies, pelts), (Coins, Rubies, Me.Storage.GetAmount(Kind("PELT"))));
    }

    [Theory]
    [InlineData("DEAR", 50, 0, "150 2 2")]
    [InlineData("DEAR", 0.5f, 0, "150 2 2")]
    [InlineData("DEAR", 1, 0, "300 5 3")]
    [InlineData("DEAR", 1.5f, 0, "4 0 1")]
    [InlineData("DEAR", 30, 1, "90 1 1")]
    [InlineData("DEAR", 2.7f, null, "600 10 8.1")]
    [InlineData("DEAR", 0.5f, null, "0 0 1.5")]
    public void A_price_is_scaled_by_the_hundred_or_by_the_piece(string ID, float factor, int? digits, string after)
    {
        var price = Price(ID);
        if (digits is { } decimals)
            price.RecalculatePercent(factor, decimals);
        else
            price.Recalculate(factor);
        Assert.Equal(after, Text(price));
        Assert.Equal("300 5 3", Text(Kind(ID).PriceStruct));
    }

    [Fact]
    public void Paying_takes_new_things_first_and_worn_ones_too()
    {
        (Coins, Rubies) = (1000, 10);
        var worn = New("PELT", 2);
        worn.Stats.SetCurrent(BaseParameterType.DURABILITY, 5);
        Me.Storage.Add(worn);
        InBag("PELT", 2);
        Price("DEAR").TransactionBuy(Me.Storage);
        Assert.Equal((700, 5, "PELT 1"), (Coins, Rubies, In(Me.Storage)));
        Assert.True(Me.Storage.Items[0].Item.HasDurability());
        Price("DEAR").TransactionSell(Me.Storage);
        Price("DEAR").TransactionCurrency(50);
        Assert.Equal((950, -40, "PELT 1, PELT 3"), (Coins, Rubies, In(Me.Storage)));
    }

    [Theory]
    [InlineData("COINS", 2, "6 6")]
    [InlineData("BREAD", 2, "6")]
    [InlineData("GATE", 5, "1")]
    [InlineData("WOLVES", 5, "1")]
    [InlineData("PELTS", 0.5f, "2 0.5")]
    [InlineData("NONE", 1, "")]
    public void What_is_shown_is_what_is_given(string ID, float times, string shown)
    {
        Assert.Equal(shown, Text(RewardsManager.GetRewardsInfo(Reward(ID), times)));
        Assert.Equal("0 0 0 0 False ", Owned());
        Assert.Equal(shown, Text(RewardsManager.AddRewards([Reward(ID)], times)));
        Assert.Equal(
            ID switch
            {
                "COINS" => "6 6 0 0 False ",
                "BREAD" => "0 0 6 0 False ",
                "GATE" => "0 0 0 0 True ",
                "WOLVES" => "0 0 0 1 False ",
                "PELTS" => "0 0 0 0 False PELT 2, SWORD 0.5",
                _ => "0 0 0 0 False ",
            },
            Owned());

        static string Text(List<RewardData> rewards) => string.Join(' ', rewards.Select(reward => reward.amount));
        static string Owned() => $"{Coins} {Rubies} {Asset<TimedValueSO>("BREAD").TimedValue.Value} {Asset<StatisticsSO>("WOLVES").Get()?.Value ?? 0} {Asset<KeyPointSO>("GATE").KeyPointExist()} {In(Me.Storage)}";
    }

    [Fact]
    public void A_drawn_reward_is_drawn_once()
    {
        Assert.Equal(RewardsManager.AddRewards([Reward("DRAWN")], 1)[0].amount, Coins);
        Assert.Single(RewardsManager.AddRewards([Reward("ONE")], 1));
        var kept = new GeneratedSerializedReward(new GeneratedReward(Reward("COINS"), 0)) { amount = RangeFloatValue.Read("10..1000")! };
        var promised = RewardsManager.GetRewardsInfo([kept])[0].amount;
        Assert.Equal(promised, RewardsManager.AddRewards([kept], invoke: true)[0].amount);
    }

    [Fact]
    public void What_has_no_room_waits_on_the_ground()
    {
        for (var i = 0; i < 9; i++)
            Me.Storage.AddSeparate(New("SWORD"));
        InBag("PELT", 8);
        Assert.Null(Storage.Get("GROUND"));
        RewardsManager.AddRewards([Reward("PELTS")], 1);
        Assert.Equal(("PELT 2, SWORD 1", 10), (In(Ground), Me.Storage.GetAmount(Kind("PELT"))));
        Units.Instance.CurrentUnit = null;
        MetaGameManager.MetaData.AddRewardToStorage(New("GEM"));
        Assert.Equal("PELT 2, SWORD 1, GEM 1", In(Ground));
    }

    [Fact]
    public void Of_each_group_one_thing_comes_out_of_a_box()
    {
        var (box, gear) = (GatchaSO.GetByItemSO(Kind("BOX"))!, 0);
        GameRandom.Init(4);
        for (var i = 0; i < 4000; i++)
        {
            var drawn = box.GetRandom();
            Assert.Equal([GatchaGroup.GROUP_2, GatchaGroup.GROUP_0, GatchaGroup.GROUP_3], drawn.Select(entry => entry.gatchaGroup));
            gear += drawn[0].gatchaType == GatchaType.ITEM_GROUP ? 1 : 0;
        }
        Assert.InRange(gear, 2900, 3100);
        Assert.Null(GatchaSO.GetByItemSO(Kind("PELT")));
        Assert.StartsWith("Gear amount 1 - 75% \r\nCoins amount 5-10 - 50% \r\n amount 1 - 25% \r\n", box.ToString());
    }
}
