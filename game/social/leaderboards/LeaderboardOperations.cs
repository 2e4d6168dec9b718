using ENGINE;

namespace GAME.NET;

/// <summary>Boards on which players are ranked.</summary>
public static partial class NetworkSystem
{
    /// <summary>Opens a board for its time, or changes it. Only an administrator may.</summary>
    public static async Work<bool> SetLeaderboard(LeaderboardTable leaderboardTable) => await Command("SET_LEADERBOARD", OwnID, leaderboardTable) is not null;

    /// <summary>The board of that name that runs now.</summary>
    public static async Work<LeaderboardTable?> GetLeaderboard(string tableID) =>
        _serverType == ServerType.TCP ? (await Command("GET_LEADERBOARD", OwnID, tableID))?.Read<LeaderboardTable>() : await LeaderboardTable.GetLeaderboard(tableID);

    /// <summary>Adds to what the player has reached.</summary>
    public static async Work<bool> SetLeaderboardEvent(LeaderboardEvent leaderboardEvent) =>
        PlayerData.Data.ServerProfile.role != UserRole.Cheater
        && (_serverType == ServerType.TCP ? await Command("SET_LEADERBOARD_EVENT", OwnID, leaderboardEvent) is not null : await LeaderboardEvent.Send(leaderboardEvent));

    /// <summary>The first ten.</summary>
    public static async Work<LeaderboardUsers?> GetLeaderboardUsers(LeaderboardTable leaderboardTable) => _serverType == ServerType.TCP
        ? (await Command("GET_LEADERBOARD_USERS", OwnID, leaderboardTable))?.ReadJson<LeaderboardUsers>()
        : await LeaderboardTable.GetUserRatingsEvents(leaderboardTable);

    /// <summary>The place of the given player on the board of the given times; an empty one for whoever has reached nothing.</summary>
    public static async Work<LeaderboardUser?> GetLeaderboardUser(string tableID, LeaderboardUser leaderboardUser) => _serverType == ServerType.TCP
        ? (await Command("GET_LEADERBOARD_USER", tableID, leaderboardUser))?.ReadJson<LeaderboardUser>()
        : await LeaderboardTable.GetLeaderboardUser(tableID, leaderboardUser);

    /// <summary>0 also where the server doesn't answer.</summary>
    public static async Work<int> GetLeaderboardUserValue(string tableID, LeaderboardUser leaderboardUser) =>
        await Command("GET_LEADERBOARD_USER_VALUE", tableID, leaderboardUser) is { } answer && int.TryParse(answer.base64data, out var value) ? value : 0;
}
