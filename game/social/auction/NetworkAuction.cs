using ENGINE;

namespace GAME.NET;

/// <summary>The board on which all players offer things.</summary>
public static class NetworkAuction
{
    public static async Work<bool> SetAuctionItem(AuctionItem item) => await NetworkSystem.ExecuteQuery(new() { sqlCommand = Sql.Text(
        $"INSERT INTO GameAuction (GameName, UserID, ItemID, ItemCategory, ItemGroup, ItemAmount, ItemPrice, ItemPriceType, ItemData, RegisterDate, UntilDate, IsBID, BuyoutPrice) VALUES ({item.GameName}, {item.UserID}, {item.ItemID}, {item.ItemCategory}, {item.ItemGroup}, {item.ItemAmount}, {item.ItemPrice}, {item.ItemPriceType}, {item.ItemData}, {item.RegisterDate}, {item.UntilDate}, {item.isBID}, {item.BuyoutPrice})") }) is { result: true };

    /// <summary>Everybody's, also what has run out. No list where the server doesn't answer.</summary>
    public static async Work<List<AuctionItem>?> GetAuctionList() =>
        (await NetworkSystem.GetDataTable(new() { getData = true, sqlCommand = Sql.Text($"SELECT * FROM GameAuction WHERE GameName = {App.Product}") }))
            ?.Read(static (table, row) => new AuctionItem(table, row)).ToList();
}
