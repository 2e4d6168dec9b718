using ENGINE;

namespace GAME.NET;

/// <summary>What the server says to all players of the game.</summary>
public static class NetworkGameControl
{
    public const string GameVersion = "GameVersion", LastUpdateTime = "LastUpdateTime", Data = "Data";

    /// <summary>The current version, since when, and what goes with it; empty where the server has none.</summary>
    public static async Work<Structure> GetGameVersion()
    {
        var version = new Structure();
        if (await NetworkSystem.GetHTTPTable(new() { getData = true, sqlCommand = Sql.Text($"SELECT * FROM GameStatistics.dbo.GameUpdateProfile WHERE GameName = {App.Product}") }) is not { Count: > 0 } table)
            return version;
        version.Set(GameVersion, table.Text(0, GameVersion));
        version.Set(LastUpdateTime, table.Time(0, LastUpdateTime));
        version.Set(Data, table.Text(0, Data));
        return version;
    }
}
