namespace SERVER;

/// <summary>What players offer each other.</summary>
sealed class Auction : Thing
{
    public Auction()
    {
        Table("GameAuction", "| GameName UserID ItemID ItemCategory ItemGroup ItemAmount ItemPrice ItemPriceType ItemData RegisterDate UntilDate IsBID BuyoutPrice "
            + "LastBidderUserID LastBidderPrice SoldDate SoldPrice SoldAmount SoldUserID", "GameName RegisterDate");
        // Players' clocks differ, and the list goes by this time.
        Own("INSERT INTO GameAuction (GameName, UserID, ItemID, ItemCategory, ItemGroup, ItemAmount, ItemPrice, ItemPriceType, ItemData, RegisterDate, UntilDate, IsBID, BuyoutPrice) "
            + "VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?)", """
            INSERT INTO "GameAuction" ("GameName", "UserID", "ItemID", "ItemCategory", "ItemGroup", "ItemAmount", "ItemPrice", "ItemPriceType", "ItemData", "RegisterDate", "UntilDate", "IsBID", "BuyoutPrice")
            VALUES (@GameName, @UserID, @ItemID, @ItemCategory, @ItemGroup, @ItemAmount, @ItemPrice, @ItemPriceType, @ItemData, @Now, @UntilDate, @IsBID, @BuyoutPrice)
            """);
        // The newest first: an answer doesn't hold any number of them.
        Player("SELECT * FROM GameAuction WHERE GameName = ?", "SELECT * FROM \"GameAuction\" WHERE \"GameName\" = @GameName ORDER BY \"RegisterDate\" DESC", names: "UserID");
    }
}
