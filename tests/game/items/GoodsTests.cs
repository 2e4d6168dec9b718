/*
 * Loads the real content and looks for a way to get money out of nothing. Each combination of
 * learned trade and production steps makes a Market, in which the selling price of a thing must
 * stay below the cheapest way to get it, and the worth of a box's contents below the price of the
 * box. What breaks this is gathered in a list, so that one run names all of it.
 */
using ENGINE.CONTENT;
using GAME.CORE.SAVES;
using GAME.ITEMS.CRAFTING;
using GAME.ITEMS.ECONOMY;
using GAME.ITEMS.MODEL;
using GAME.RPG.PARAMETERS;
using GAME.RPG.PROGRESSION;

namespace TESTS.GAME.ITEMS;

/// <summary>The prices of the real content.</summary>
public class GoodsTests : WorldTest
{
    /// <summary>What a thing costs and brings for somebody who has learned so much.</summary>
    sealed class Market(float buyPercent, float sellPercent, float feePercent)
    {
        public float Buy(ItemSO thing) => Scaled(thing, buyPercent);
        public float Sell(ItemSO thing) => Scaled(thing, sellPercent);

        /// <summary>The cheapest way to have it: bought, or made.</summary>
        public float Get(ItemSO thing) => Math.Min(Buy(thing), Made(thing));

        /// <summary>
        /// The cost of a recipe is shared among what it yields: 12 for 4 pieces is 3 each. Without
        /// a recipe the result is float.MaxValue, so buying wins. Made, Cost and Get call each
        /// other down to the raw materials, which ends only if no recipe needs its own product.
        /// </summary>
        float Made(ItemSO thing) => Content.All<CraftSchemeSO>().Where(recipe => recipe.OutputItems[0].ItemSO == thing)
            .Select(recipe => Cost(recipe) / recipe.OutputItems[0].Amount.Value).DefaultIfEmpty(float.MaxValue).Min();

        float Cost(CraftSchemeSO recipe) => recipe.InputItems.Sum(input => input.Amount.Value * Get(input.ItemSO))
            + new CraftScheme(recipe).ProductionPrice * feePercent / 100;

        static float Scaled(ItemSO thing, float percent)
        {
            // RecalculatePercent changes the price it is called on, so it works on a copy.
            var price = thing.PriceStruct.Copy();
            price.RecalculatePercent(percent, 0);
            return price.Price;
        }
    }

    public GoodsTests()
    {
        Assert.Empty(Content.Load(Content.FindFolder()));
        PlayerData.ReinitSaveData(new());
    }

    [Fact]
    public void Nobody_earns_by_buying_making_and_selling_whatever_they_have_learned()
    {
        var rounds = new List<string>();
        foreach (var discount in Steps("TRADER", BaseParameterType.TRADE_BUY_REDUCE))
            foreach (var allowance in Steps("TRADER", BaseParameterType.TRADE_SELL_ALLOWANCE))
                foreach (var reduce in Steps("MAKER", BaseParameterType.PRODUCTION_COST_REDUCE))
                {
                    // With steps of 10, 20 and 30 one buys at 90 percent, sells at 120 and pays 70
                    // percent of the production price.
                    var market = new Market(100 - discount, 100 + allowance, 100 - reduce);
                    // Things without a price are left out, as selling at 0 for a cost of 0 would
                    // count as a round.
                    foreach (var thing in Content.All<ItemSO>().Where(static thing => thing.PriceStruct.Price > 0))
                        if (market.Sell(thing) >= market.Get(thing))
                            rounds.Add($"{thing.ID} for {market.Get(thing)}, sold for {market.Sell(thing)}, with {discount} {allowance} {reduce}");
                        else if (Inside(thing, market) >= market.Buy(thing))
                            rounds.Add($"{thing.ID} for {market.Buy(thing)} holds {Inside(thing, market)}");
                }
        Assert.Empty(rounds);
    }

    /// <summary>The most that a box can hold, or what one of chance holds in the long run.</summary>
    static float Inside(ItemSO box, Market market)
    {
        // Each reward counts with its largest amount; of the saved values only COINS are worth
        // money.
        var rewards = box.Rewards.Sum(reward => reward.GeneratedItems.Sum(item => item.Amount.Ends.Most * market.Sell(item.ItemSO))
            + (reward.SavedValues.Exists(static value => value.ID == "COINS") ? reward.Amount.Ends.Most : 0));
        // Each draw counts by its chance: 10 to 30 coins at 0.5 add 10. From a group the average
        // item is taken, with its largest amount. A thing that is no such box adds 0.
        var chance = GatchaSO.GetByItemSO(box)?.Data.Sum(drawn => drawn.chance * (drawn.gatchaType switch
        {
            GatchaType.SAVED_VALUE => (drawn.amount.Ends.Least + drawn.amount.Ends.Most) / 2,
            GatchaType.ITEM_GROUP => drawn.itemGroupSO!.Items.Average(item => item.Amount.Ends.Most * market.Sell(item.ItemSO)),
            _ => 0,
        })) ?? 0;
        return rewards + chance;
    }

    /// <summary>What a calling begins with, and after each step that one can buy.</summary>
    static List<float> Steps(string calling, BaseParameterType type)
    {
        var specializationSO = Asset<SpecializationSO>(calling);
        var steps = new List<float> { new Specialization(specializationSO).ResultStats.GetCurrentResultValue(type) };
        foreach (var step in specializationSO.Levels.SelectMany(static row => row.parameters).Where(table => table.parameterSO.Type == type).SelectMany(static table => table.levels))
            steps.Add(steps[^1] + step.value);
        return steps;
    }
}
