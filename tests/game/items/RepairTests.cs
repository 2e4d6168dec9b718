/*
 * Tests mending of worn gear: the price a smith asks, the window that repairs for coins and the
 * window that uses up a repair kit. The content passed to ItemTest defines the things and both
 * window templates. Worn puts a damaged thing into the bag, and the tests then drive the windows
 * by the calls their buttons would make.
 */
using ENGINE.CONTENT;
using GAME.CORE.STATE;
using GAME.ITEMS.EQUIPMENT;
using GAME.ITEMS.MODEL;
using GAME.ITEMS.USE;
using GAME.WINDOWS;

namespace TESTS.GAME.ITEMS;

public class RepairTests() : ItemTest("""
    BaseParameterSO: [REPAIRAMOUNT]
    ItemSO _BLADE: {maxStack: 1, individualParameters: {DURABILITY: 100}, priceStruct: {currency: {COINS: 100}}}
    ItemSO from _BLADE: {AXE: , KNIFE: {priceStruct: {currency: {COINS: 20}}}}
    ItemSO HEIRLOOM: {maxStack: 1, individualParameters: {DURABILITY: 100}}
    ItemSO STONE: {maxStack: 5, individualParameters: {REPAIRAMOUNT: 25}}
    EquipmentItemSO AXE: {itemSO: AXE, equipmentSlotSO: HAND}
    Template REPAIR: {META_UI_RepairWindow: {scrollView: ScrollView}, ScrollView: {container: this, templateNode: ROW}}
    Template KIT: {META_UI_RepairKitWindow: {scrollView: ScrollView}, ScrollView: {container: this, templateNode: ROW}}
    Template ROW: {UI_SCROLLNODE_CommonNodeUI: }
    """)
{
    /// <summary>
    /// Damage is dealt as the difference from 100, so it gives the wanted durability just for kinds
    /// that start at 100, as the blades and the heirloom do.
    /// </summary>
    static ItemContainer Worn(string kind, float durability)
    {
        var stack = InBag(kind);
        stack.Item.BrokeDurability(100 - durability);
        return stack;
    }

    static SavedValueSO Coins => Asset<SavedValueSO>("COINS");

    /// <summary>
    /// The price is half the full price times the missing share: an axe of 100 coins at 30 costs
    /// 100 / 2 * 0.7 = 35. At 75 and 25 the results 12.5 and 37.5 become 12 and 38. The heirloom
    /// has no price, so it costs 0.
    /// </summary>
    [Theory]
    [InlineData("AXE", 30, 35)]
    [InlineData("AXE", 75, 12)]        // a half goes to the even number
    [InlineData("AXE", 25, 38)]
    [InlineData("AXE", 100, 0)]
    [InlineData("HEIRLOOM", 30, 0)]
    public void A_smith_asks_half_the_price_for_what_is_missing(string kind, float durability, float price) =>
        Assert.Equal(price, Repairs.PriceOf(Worn(kind, durability)));

    [Fact]
    public void All_is_mended_as_far_as_the_money_goes_what_lies_in_the_bag_first()
    {
        var (knife, axe) = (Worn("KNIFE", 0), Worn("AXE", 30));
        // The third axe is made in the bag, set into the hand and then taken out of the bag, so
        // that it counts once, as equipment.
        Me.Equipment.Get(Asset<EquipmentSlotSO>("HAND"))!.Set(Worn("AXE", 0), silent: false);
        Me.Storage.Subtract(Me.Storage.Items[2]);
        Assert.Equal("KNIFE AXE AXE", string.Join(" ", Repairs.WornThingsOf(Me).Select(stack => stack.SOID)));

        // The knife costs 20 / 2 = 10 and leaves 34, one coin too few for the axe at 35, so that
        // axe stays at 30.
        Coins.SavedValue.Value = 44;
        var window = Content.Get<Template>("REPAIR")!.Create().Get<META_UI_RepairWindow>()!;
        window.OnMendedEvent.Raised += () => _told.Add("mended");
        window.OnRepairEvent.Raised += () => _told.Add("done");
        window.Init(null);
        window.UpdateInfo();
        window.RepairAll();
        Assert.Equal((34, 100, 30, "mended done"), (Coins.Value, knife.Item.CurrentDurability, axe.Item.CurrentDurability, string.Join(" ", _told)));

        // The second call finds no coins and nothing to mend, and must not push the balance below
        // 0. The axe still listed afterwards is the one in the hand.
        Coins.SavedValue.Value = 35;
        window.RepaitItem(axe, 35, silent: false);
        window.RepaitItem(axe, 35, silent: false);
        Assert.Equal((0, 100), (Coins.Value, axe.Item.CurrentDurability));
        Assert.Equal("AXE", string.Join(" ", Repairs.WornThingsOf(Me).Select(stack => stack.SOID)));
    }

    [Fact]
    public void A_stone_mends_so_much_and_is_used_up()
    {
        var (axe, stones) = (Worn("AXE", 60), InBag("STONE", 2));
        var window = Content.Get<Template>("KIT")!.Create().Get<META_UI_RepairKitWindow>()!;
        var data = new Structure();
        data.Set(StructureKey.ITEM_CONTAINER, stones);
        data.Set(StructureKey.UNIT, Me);
        // Starts as true so that the false expected below can come from nowhere but the event.
        var isWorn = true;
        window.OnWornEvent.Raised += worn => isWorn = worn;
        window.Init(data);
        window.UpdateInfo();
        window.OnRepairButtonClick();
        Assert.Equal((2, false), (stones.Amount, isWorn));
        // Inside the namespace TESTS.GAME.ITEMS a plain GAME would mean TESTS.GAME, hence
        // global::. Pressing the row selects the axe; before that, the repair button uses up no
        // stone.
        window.Object.GetAllBelow<global::GAME.PRESENTATION.UI.UI_SCROLLNODE_CommonNodeUI>()[0].OnAction();
        window.OnRepairButtonClick();
        Assert.Equal((85, 1, true), (axe.Item.CurrentDurability, stones.Amount, isWorn));
        // The second stone lifts 85 to 100, not 110, which is why 50 damage then leaves 50. With
        // no stone left the last click changes nothing.
        window.OnRepairButtonClick();
        axe.Item.BrokeDurability(50);
        window.OnRepairButtonClick();
        Assert.Equal((50, 0), (axe.Item.CurrentDurability, Me.Storage.GetAmount(Kind("STONE"))));
    }
}
