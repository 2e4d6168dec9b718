/*
 * Holds one auction offer, made either from a stack that the player puts up or from a row of a
 * result table. The stack itself travels as text in ItemData, beside plain fields that repeat its
 * ID, category, group and amount. GetData turns the text back into a stack.
 */
using ENGINE;

namespace GAME.NET;

/// <summary>A stack that somebody offers to all.</summary>
public sealed class AuctionItem
{
    public string GameName;
    public string UserID;
    public string NickName = "";
    public string ItemID;
    public string ItemCategory;
    public string ItemGroup;
    public int ItemAmount;
    public int ItemPrice;

    /// <summary>The currency: a SavedValueSO.</summary>
    public string ItemPriceType = "";

    /// <summary>The stack as text, with all that it has of its own.</summary>
    public string ItemData;
    public DateTime RegisterDate;
    public DateTime UntilDate;
    public bool isBID;
    public int BuyoutPrice;

    // The server's own.
    public string LastBidderUserID = "";
    public int LastBidderPrice;
    public DateTime SoldDate;
    public int SoldPrice;
    public int SoldAmount;
    public string SoldUserID = "";

    /// <summary>
    /// Leaves the prices, the currency, UntilDate and isBID at their defaults, so they have to be
    /// set afterwards. A stack without category or group gets empty text for it.
    /// </summary>
    public AuctionItem(ItemContainer stack)
    {
        (GameName, UserID, RegisterDate) = (App.Product, PlayerData.Data.ServerProfile.email ?? "", NetworkSystem.ServerTime);
        (ItemID, ItemCategory, ItemGroup) = (stack.SOID, stack.ItemSO?.CategorySO?.ID ?? "", stack.ItemSO?.GroupSO?.ID ?? "");
        (ItemAmount, ItemData) = ((int)stack.Amount, BinarySerializator.SerializeData(stack));
    }

    public AuctionItem(ResultTable table, int row)
    {
        (GameName, UserID, NickName) = (table.Text(row, "GameName"), table.Text(row, "UserID"), table.NickName(row));
        (ItemID, ItemCategory, ItemGroup) = (table.Text(row, "ItemID"), table.Text(row, "ItemCategory"), table.Text(row, "ItemGroup"));
        (ItemAmount, ItemPrice, ItemPriceType) = (table.Number(row, "ItemAmount"), table.Number(row, "ItemPrice"), table.Text(row, "ItemPriceType"));
        (ItemData, RegisterDate, UntilDate) = (table.Text(row, "ItemData"), table.Time(row, "RegisterDate"), table.Time(row, "UntilDate"));
        (LastBidderUserID, SoldUserID) = (table.Text(row, "LastBidderUserID"), table.Text(row, "SoldUserID"));
        (BuyoutPrice, LastBidderPrice, SoldPrice, SoldAmount) = (Number("BuyoutPrice"), Number("LastBidderPrice"), Number("SoldPrice"), Number("SoldAmount"));
        // An empty column means no bidding, and is never read as a flag.
        isBID = Has("IsBID") && table.Flag(row, "IsBID");
        SoldDate = Has("SoldDate") ? table.Time(row, "SoldDate") : default;

        bool Has(string column) => table.Text(row, column).Length > 0;
        // An empty column gives 0, so a missing BuyoutPrice can't be told from one of zero.
        int Number(string column) => Has(column) ? table.Number(row, column) : 0;
    }

    /// <summary>
    /// Replaces only the text. ItemID, ItemAmount and the other fields keep their values, so they
    /// must be changed too if the stack differs.
    /// </summary>
    public void ToData(object data) => ItemData = BinarySerializator.SerializeData(data);

    /// <summary>None where it could be no thing of this game.</summary>
    public ItemContainer? GetData() => BinarySerializator.DeserializeData<ItemContainer>(ItemData) is { ItemSO: not null, IsEmpty: false } stack ? stack : null;
}
