using ENGINE;
using ENGINE.CONTENT;
using GAME.CORE.SAVES;
using GAME.NET;
using SERVER;
using TESTS.CONTENT;
using LeaderboardEvent = GAME.NET.LeaderboardEvent;
using LeaderboardTable = GAME.NET.LeaderboardTable;
using LeaderboardUser = GAME.NET.LeaderboardUser;
using PlayerProfile = GAME.NET.PlayerProfile;

namespace TESTS.ONLINE;

/// <summary>Boards as the game asks for them, through both doors.</summary>
public class BoardTests : ServerTest
{
    const string Board = "WOLVES";

    static void Be(string name)
    {
        PlayerData.ReinitSaveData(new());
        var profile = new PlayerProfile($"{name}@far.camp", name, "secret", null);
        Assert.True(Answer(NetworkSystem.RegisterPlayerProfile(profile)));
        PlayerData.Data.ServerProfile.SetFromProfile(profile);
    }

    static bool Reach(int value, DateTime start, DateTime end) =>
        Answer(NetworkSystem.SetLeaderboardEvent(new(Board, PlayerData.Data.ServerProfile.email!, value, start, end, recieved: false)));

    static LeaderboardUser Asked(string name, LeaderboardTable board) => new(-1, $"{name}@far.camp", name, 0, board.start, board.end);

    [Theory]
    [InlineData(ServerType.TCP)]
    [InlineData(ServerType.HTTP)]
    public void A_board_ranks_its_players_and_pays_each_once_and_for_its_own_time(ServerType door)
    {
        Enter(door);
        Written.Load("RewardSO: [PURSE]");
        var today = Time.LocalNow.Date;
        var (day, week) = (new LeaderboardTable(Board, today, today.AddDays(1)), new LeaderboardTable(Board, today.AddDays(-3), today.AddDays(-1)));
        var rewards = new GAME.NET.LeaderboardRewards();
        rewards.Items.Add(new() { index = 1, rewards = { new(new GAME.ITEMS.ECONOMY.GeneratedReward(Content.Get<GAME.ITEMS.ECONOMY.RewardSO>("PURSE")!, 2)) } });
        day.SetRewards(rewards);

        Be("root");
        Assert.False(Answer(NetworkSystem.SetLeaderboard(day)));
        Appoint("root@far.camp", Rules.Administrator);
        Assert.True(Answer(NetworkSystem.SetLeaderboard(day)) && Answer(NetworkSystem.SetLeaderboard(week)));
        for (var i = 0; i < 11; i++)
        {
            Be($"p{i}");
            Assert.True(Reach(100 - i, day.start, day.end));
        }
        Assert.True(Reach(0, day.start, day.end) && Reach(-1, day.start, day.end) && Reach(7, week.start, week.end));

        var running = Answer(NetworkSystem.GetLeaderboard(Board))!;
        Assert.True(running.IsEqual(day));
        Assert.Equal(("PURSE", 2f, true), (running.GetRewards()!.Get(1)!.rewards[0].rewardID, running.GetRewards()!.Get(1)!.rewards[0].Value, running.GetRewards()!.Get(2) is null));
        Assert.Equal(Enumerable.Range(0, 10).Select(i => (i + 1, $"p{i}", 100 - i)), Answer(NetworkSystem.GetLeaderboardUsers(running))!.Items.Select(user => (user.index, user.userName!, user.value)));
        var own = Answer(NetworkSystem.GetLeaderboardUser(Board, Asked("p10", running)))!;
        Assert.Equal((11, "p10", 89, running.start), (own.index, own.userName, own.value, own.start));
        Assert.Equal((0, 0), (Answer(NetworkSystem.GetLeaderboardUser(Board, Asked("root", running)))!.index, Answer(NetworkSystem.GetLeaderboardUserValue(Board, Asked("root", running)))));
        Assert.Equal(89, Answer(NetworkSystem.GetLeaderboardUserValue(Board, Asked("p10", running))));

        var reached = Answer(LeaderboardTable.GetAllUserEvents("p10@far.camp"))!;
        Assert.Equal([(1, 7, false), (11, 89, false)], reached.OrderBy(row => row.start).Select(row => (row.position, row.value, row.recieved)));
        var lastWeek = reached.Single(week.IsEqual);
        Assert.Equal([true, false], [Answer(LeaderboardTable.RecieveReward(lastWeek)), Answer(LeaderboardTable.RecieveReward(lastWeek))]);
        Assert.Equal([true, false], Answer(LeaderboardTable.GetAllLeaderboardsUserEvents(Board, "p10@far.camp"))!.OrderBy(row => row.start).Select(row => row.recieved));
        Assert.Equal(2, Answer(LeaderboardTable.GetAllLeaderboards(Board))!.Count);
        Assert.True(Answer(LeaderboardTable.GetLeaderboard(Board, week.start, week.end))!.IsEqual(lastWeek));

        PlayerData.Data.ServerProfile.role = GAME.NET.UserRole.Cheater;
        Assert.False(Reach(1000, day.start, day.end));
    }

    /// <summary>An answer that doesn't come is neither an empty board nor a place of 0.</summary>
    [Theory]
    [InlineData(ServerType.TCP)]
    [InlineData(ServerType.HTTP)]
    public void Without_a_server_there_is_nothing_and_nothing_is_written(ServerType door)
    {
        Enter(door, port: 1);
        var board = new LeaderboardTable(Board, default, default);
        Assert.Equal((null, null, null), (Answer(NetworkSystem.GetLeaderboard(Board)), Answer(NetworkSystem.GetLeaderboardUsers(board)), Answer(NetworkSystem.GetLeaderboardUser(Board, new()))));
        Assert.Null(Answer(LeaderboardTable.GetAllUserEvents("ada")));
        Assert.False(Answer(LeaderboardEvent.Send(new(Board, "ada", 1, default, default, recieved: false))));
    }
}
