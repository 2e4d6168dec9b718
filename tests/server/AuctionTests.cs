using ENGINE.CANVAS;
using ENGINE;
using GAME.ITEMS.MODEL;
using GAME.META.UI.AUCTION_SET_ITEM_WINDOW;
using GAME.NET;
using GAME.RPG.UNIT;

namespace TESTS.ONLINE;

/// <summary>The board on which players offer things, through its own window.</summary>
public class AuctionTests : PlayTest
{
    /// <summary>What somebody offers, as the window leaves it on the server.</summary>
    AuctionItem Offered() => Answer(NetworkAuction.GetAuctionList())!.MaxBy(static item => item.UntilDate)!;

    static void Offer(ItemContainer stack)
    {
        The<META_UI_PANEL_AuctionSelectItemPanel>().OnItemSelected(stack);
        World.Run(0.1f);
    }

    static Toggle Toggle(string part) => Scenes.FindAll<Toggle>().Find(toggle => toggle.IsLive && toggle.Object.Name == part)!;

    [Theory]
    [InlineData(ServerType.TCP)]
    [InlineData(ServerType.HTTP)]
    public void What_one_offers_the_others_see(ServerType door)
    {
        Open(door);
        Be("ada");
        var bag = (Units.Instance.CurrentUnit = new Unit(UnitSO.Get("PLAYER")!, "PLAYER", register: true)).Storage;
        bag.Clear();
        bag.Add(ItemSO.Get("HERB")!, 2.7f);
        bag.Add(ItemSO.Get("SWORD")!, 1);
        var (herbs, sword, price) = (bag.Items[0], bag.Items[1], (int)ItemSO.Get("HERB")!.PriceStruct.Price);
        Show("AUCTION");
        Await("Nobody offers anything. Be the first.");

        Offer(herbs);
        Click("Hang it up");
        Await("Everybody can see it now.");
        var item = Offered();
        Assert.Equal(("HERB", 2, price, price, "PLAYER_SOFT_MONEY", false), (item.ItemID, item.ItemAmount, item.ItemPrice, item.BuyoutPrice, item.ItemPriceType, item.isBID));
        Assert.Equal(3, (item.UntilDate - item.RegisterDate).TotalDays, 0.001);

        // Whoever changed their mind about the money sells for the last that they chose; what is no price changes none.
        Offer(sword);
        Toggle("Crystals").IsOn = true;
        Toggle("Coins").IsOn = true;
        Toggle("Crystals").IsOn = true;
        Toggle("On").IsOn = true;
        foreach (var text in new[] { "77", "7x", "-3" })
            Scenes.FindAll<InputField>().FindAll(static field => field.IsLive && field.Object.Name == "Field")[0].Text = text;
        The<META_UI_PANEL_AuctionItemParameterPanel>().OnDaysDropdown(2);
        Click("Hang it up");
        Await("Everybody can see it now.");
        item = Offered();
        Assert.Equal(("SWORD", 77, "PLAYER_HARD_MONEY", true), (item.ItemID, item.ItemPrice, item.ItemPriceType, item.isBID));
        Assert.Equal(14, (item.UntilDate - item.RegisterDate).TotalDays, 0.001);
        Assert.Equal(2, bag.Count);

        // The next choice begins with coins again.
        Offer(herbs);
        Assert.Equal((true, false, false), (Toggle("Coins").IsOn, Toggle("Crystals").IsOn, Toggle("On").IsOn));

        Be("bo");
        Show("AUCTION");
        Await("77");
        Await("from ada");
    }

    [Fact]
    public void Without_a_server_the_board_says_so()
    {
        Open(ServerType.TCP);
        Be("ada");
        LocalServer.Port = 1;
        NetworkSystem.Init(ENGINE.CONTENT.Content.Get<ServerSO>("GAME_SERVER"));
        Show("AUCTION");
        Await("Nobody answers. The road may be blocked.");
        Offer(new(ItemSO.Get("HERB")!, 1));
        Click("Hang it up");
        Await("No answer. Does it hang there already?");
        Await("Nobody answers. The road may be blocked.");
    }
}
