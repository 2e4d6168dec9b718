using ENGINE;

namespace GAME.NET;

/// <summary>Boards on which players are ranked.</summary>
public static partial class NetworkSystem
{
    /// <summary>A role that the server gives. Nobody who has it reaches anything on a board.</summary>
    const string Cheater = "CHEATER";

    /// <summary>The board's window that runs now.</summary>
    public static async Work<LeaderboardTable?> GetLeaderboard(string tableID) =>
        _serverType == ServerType.TCP ? (await Command("GET_LEADERBOARD", OwnID, tableID))?.Read<LeaderboardTable>() : await LeaderboardTable.GetLeaderboard(tableID);

    /// <summary>Adds to what the player has reached.</summary>
    public static async Work<bool> SetLeaderboardEvent(LeaderboardEvent leaderboardEvent) =>
        PlayerData.Data.ServerProfile.role != Cheater
        && (_serverType == ServerType.TCP ? await Command("SET_LEADERBOARD_EVENT", OwnID, leaderboardEvent) is not null : await LeaderboardEvent.Send(leaderboardEvent));
}
