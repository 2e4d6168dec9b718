namespace SERVER;

/// <summary>What players offer each other.</summary>
sealed class Auction : Thing
{
    /// <summary>The longest offer fits into one: so the newest is always seen, however many there are.</summary>
    const int Share = 80_000;

    public Auction()
    {
        Table("GameAuction", "| GameName UserID ItemID ItemCategory ItemGroup ItemAmount ItemPrice ItemPriceType ItemData RegisterDate UntilDate IsBID BuyoutPrice "
            + "LastBidderUserID LastBidderPrice SoldDate SoldPrice SoldAmount SoldUserID", "GameName UserID RegisterDate");
        // Players' clocks differ, and the list goes by this time.
        Own("INSERT INTO GameAuction (GameName, UserID, ItemID, ItemCategory, ItemGroup, ItemAmount, ItemPrice, ItemPriceType, ItemData, RegisterDate, UntilDate, IsBID, BuyoutPrice) "
            + "VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?)", """
            INSERT INTO "GameAuction" ("GameName", "UserID", "ItemID", "ItemCategory", "ItemGroup", "ItemAmount", "ItemPrice", "ItemPriceType", "ItemData", "RegisterDate", "UntilDate", "IsBID", "BuyoutPrice")
            VALUES (@GameName, @UserID, @ItemID, @ItemCategory, @ItemGroup, @ItemAmount, @ItemPrice, @ItemPriceType, @ItemData, @Now, @UntilDate, @IsBID, @BuyoutPrice)
            """);
        Player("SELECT * FROM GameAuction WHERE GameName = ?", Shared("GameAuction", "\"GameName\" = @GameName", "RegisterDate", "DESC", Share, "ItemData"), names: "UserID");
    }
}
