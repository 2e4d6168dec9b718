using ENGINE;
using GAME.NET;

namespace GAME;

/// <summary>Boards, the times of events, gift codes, files, and where the player is.</summary>
public sealed partial class NETWORK_ServerPanel
{
    public async Work SetLeaderboard(LeaderboardSO leaderboardSO)
    {
        var table = new LeaderboardTable(leaderboardSO.ID, _startTime.ToDateTime(), _endTime.ToDateTime());
        table.SetRewards(_leaderboardRewards);
        Log.Info($"Set leaderboard {await NetworkSystem.SetLeaderboard(table)}");
    }

    public async Work GetLeaderboard(LeaderboardSO leaderboardSO) =>
        Tell(await LeaderboardTable.GetLeaderboard(leaderboardSO.ID, _startTime.ToDateTime(), _endTime.ToDateTime()));

    public async Work GetAllLeaderboards(LeaderboardSO leaderboardSO)
    {
        foreach (var table in await LeaderboardTable.GetAllLeaderboards(leaderboardSO.ID) ?? [])
            Tell(table);
    }

    public async Work SetLeaderboardEvent(LeaderboardSO leaderboardSO, string userID, int value, bool recieved) => Log.Info(
        $"Leaderboard event: {await NetworkSystem.SetLeaderboardEvent(new(leaderboardSO.ID, userID, value, _startTime.ToDateTime(), _endTime.ToDateTime(), recieved))}");

    /// <summary>The first of the board that runs now.</summary>
    public async Work GetLeaderboardEventUsers(LeaderboardSO leaderboardSO)
    {
        if (await GameQuestEventSO.Board(leaderboardSO.ID) is not { } table)
            Log.Info("No leaderboard detected on current date");
        else if (await NetworkSystem.GetLeaderboardUsers(table) is not { } users)
            Log.Info("Null!!!");
        else
            foreach (var user in users.Items)
                Log.Info($"{user.index}: {user.userID} ({user.userName}) - {user.value}");
    }

    public async Work GetLeaderboardEventUserValue(LeaderboardSO leaderboardSO, string userID) =>
        Log.Info($"Leaderboard value: {await NetworkSystem.GetLeaderboardUserValue(leaderboardSO.ID, Asked(userID))}");

    public async Work GetLeaderboardUser(LeaderboardSO leaderboardSO, string userID)
    {
        var user = await NetworkSystem.GetLeaderboardUser(leaderboardSO.ID, Asked(userID));
        Log.Info($"Leaderboard user: {user}");
        if (user is not null)
            Log.Info($"Leaderboard user: ({user.index}) {user.userID} - {user.value}");
    }

    public async Work GetLeaderboardUserEvent(LeaderboardSO leaderboardSO, string userID)
    {
        foreach (var reached in await LeaderboardTable.GetAllLeaderboardsUserEvents(leaderboardSO.ID, userID) ?? [])
            Log.Info($"{reached}");
    }

    public async Work SetGameEventDateTime(GameQuestEventSO gameQuestEventSO) => Log.Info(
        $"Game date time event send result: {await NetworkGameEventsDateTime.SetEventDateTime(new(gameQuestEventSO.ID, _startTime.ToDateTime(), _endTime.ToDateTime()))}");

    public async Work GetGameEventDateTime(GameQuestEventSO gameQuestEventSO) =>
        Log.Info($"Game date time event get result: {await NetworkGameEventsDateTime.GetEventDateTime(gameQuestEventSO.ID)}");

    public async Work SetGameAcivationCode(string codeID)
    {
        if (await NetworkSystem.SendGameActivateCode(new(App.Product, codeID, Pack(_generatedRewards), _startTime.ToDateTime(), _endTime.ToDateTime())))
            Log.Info("Activatione code set!");
    }

    public async Work SendNetworkResource() =>
        Log.Info($"Result: {await NetworkSystem.SetGameResource(new(_resourceID, Convert.ToBase64String(File.ReadAllBytes(_filePath)), _fileExtension))}");

    public async Work GetNetworkResource()
    {
        if (await NetworkSystem.GetGameResource(_resourceID) is not { } resource)
            return;
        File.WriteAllBytes(_filePath, Convert.FromBase64String(resource.base64data));
        Log.Info($"Result: {resource}");
    }

    public async Work SendUserLocation(string locationID, bool firstTime) =>
        Log.Info($"User location send result: {await NetworkUserLocation.SetLocation(locationID, firstTime)}");

    public async Work GetUserLocation() => Log.Info($"User location result: {await NetworkUserLocation.GetLocation()}");

    LeaderboardUser Asked(string userID) => new(0, userID, "", 0, _startTime.ToDateTime(), _endTime.ToDateTime());

    static void Tell(LeaderboardTable? table)
    {
        Log.Info($"Leaderboard: {table}");
        foreach (var place in table?.GetRewards()?.Items ?? [])
        {
            Log.Info($"Reward: {place.index}");
            foreach (var reward in place.rewards)
                Log.Info($"reward: {reward.rewardID}");
        }
    }
}
