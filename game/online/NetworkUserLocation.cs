using ENGINE;

namespace GAME.NET;

/// <summary>Where the player is, as the server knows it. Whoever has no account is nowhere.</summary>
public static class NetworkUserLocation
{
    static string? OwnID => PlayerData.Data.ServerProfile.email;

    public static async Work<bool> SetLocation(string locationID, bool firstTime)
    {
        if (string.IsNullOrEmpty(OwnID))
            return false;
        return await NetworkSystem.SetHTTPTable(new()
        {
            sqlCommand = firstTime
                ? Sql.Text($"INSERT INTO GameStatistics.dbo.GameUserLocation (GameName, UserID, LocationID, UpdateDate) VALUES ({App.Product}, {OwnID}, {locationID}, {Time.LocalNow})")
                : Sql.Text($"UPDATE GameStatistics.dbo.GameUserLocation SET LocationID = {locationID}, UpdateDate = {Time.LocalNow} WHERE GameName = {App.Product} AND UserID = {OwnID}"),
        });
    }

    /// <summary>Empty where the server knows of none, and where it doesn't answer.</summary>
    public static async Work<string> GetLocation()
    {
        if (string.IsNullOrEmpty(OwnID))
            return "";
        var found = await NetworkSystem.GetHTTPTable(new()
        {
            getData = true,
            sqlCommand = Sql.Text($"SELECT LocationID FROM GameStatistics.dbo.GameUserLocation WHERE GameName = {App.Product} AND UserID = {OwnID}"),
        });
        return found is { Count: > 0 } ? found.Text(0, "LocationID") : "";
    }
}
