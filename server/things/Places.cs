namespace SERVER;

/// <summary>Where each player is.</summary>
sealed class Places : Thing
{
    const string Locations = "GameStatistics.dbo.GameUserLocation";

    public Places()
    {
        var table = Table("GameUserLocation", "GameName UserID | LocationID UpdateDate");
        Own($"INSERT INTO {Locations} (GameName, UserID, LocationID, UpdateDate) VALUES (?, ?, ?, ?)", table.Put);
        Own($"UPDATE {Locations} SET LocationID = ?, UpdateDate = ? WHERE GameName = ? AND UserID = ?");
        Own($"SELECT LocationID FROM {Locations} WHERE GameName = ? AND UserID = ?");
    }
}
