/*
 * Plays a quest whose steps send 5 points to a leaderboard, record a statistics event and complete
 * the quest, then reads the results straight from the server's database. Begin puts a fresh quest
 * into the LOG list, which the QuestManager created from the template has to run. The first part
 * does this twice with the server in reach; the second does it with the server away and has
 * EarnedPoints deliver the points afterwards.
 */
using ENGINE;
using ENGINE.CONTENT;
using GAME.CORE.EVENTS;
using GAME.CORE.SAVES;
using GAME.NET;
using GAME.RPG.QUEST;
using GAME.RPG.UNIT;
using TESTS.CONTENT;

namespace TESTS.ONLINE;

public class QuestReportTests : ServerTest
{
    /// <summary>Twice, and it adds up. What follows comes once the server has it.</summary>
    [Theory]
    [InlineData(ServerType.TCP)]
    [InlineData(ServerType.HTTP)]
    public void What_a_quest_reports_stands_on_the_board_and_in_the_statistics(ServerType door)
    {
        Enter(door);
        var server = Content.Get<ServerSO>(door.ToString());
        PlayerData.ReinitSaveData(new());
        Assert.True(Answer(NetworkSystem.CheckConnection()));
        var ada = new PlayerProfile("ada@far.camp", "Ada", "secret", null);
        Assert.True(Answer(NetworkSystem.RegisterPlayerProfile(ada)));
        PlayerData.Data.ServerProfile.SetFromProfile(ada);
        // The flags are set by hand, because the test registers the profile directly and does not
        // go through a login.
        NetworkSystem.IsLogined = PlayerData.Data.ServerProfile.isServerSynchronized = true;
        OpenBoard("WOLVES");

        Written.Load("""
            QuestSO REPORT: {prefab: RUNNER, rootNode: [LEADERBOARD_SendPlayerData: {leaderboardSO: WOLVES, value: 5}, STATISTICS_SetNetworkEvent: {eventName: NIGHT, flush: true}, QUESTS_SetQuestState: {questState: COMPLETED}]}
            Template: {RUNNER: {QuestTree: }, MANAGER: {QuestManager: {questsSO: LOG}}}
            QuestsSO: [LOG]
            UnitSO: [GIVER]
            LeaderboardSO: [WOLVES]
            """);
        SceneObject.Create("Bus").Add<GameEventsSystem>();
        Content.Get<Template>("MANAGER")!.Create().Get<QuestManager>()!.Init();
        for (var i = 0; i < 2; i++)
        {
            var quest = Begin();
            // Completion alone is not enough: the loop also waits until the queue of events is
            // empty, or the count below could be read too early.
            for (var end = DateTime.UtcNow.AddSeconds(20); DateTime.UtcNow < end && (!quest.IsComplete || PlayerData.NetData.NetworkGameEvents.Items.Count > 0); Thread.Sleep(1))
                World.Step();
            Assert.True(quest.IsComplete);
        }
        // Two runs of 5 points make one board value of 10, while the statistics keep a row for
        // each run.
        Assert.Equal((10, 2), (Number("SELECT \"Value\" FROM \"GameLeaderBoard\""), Number("SELECT COUNT(*) AS \"Value\" FROM \"GameStatistics\"")));

        // Whoever is away from the server in that moment gets their points later.
        NetworkSystem.IsLogined = NetworkSystem.CanConnect = false;
        // Port 1 stands for a server out of reach, so these 5 points have to wait on the player's
        // side.
        Reach(1);
        Begin();
        World.Run(1);
        Reach(Server.Port);
        // The condition asks for another sending whenever it is checked, and holds once nothing is
        // left over. The board then shows 10 + 5 = 15.
        Wait(() => EarnedPoints.Instance.SendAgain().IsCompleted && EarnedPoints.Instance.IsEmpty);
        Assert.Equal(15, Number("SELECT \"Value\" FROM \"GameLeaderBoard\""));

        Quest Begin()
        {
            var quest = new Quest(Content.Get<QuestSO>("REPORT")!) { QuestGiver = new(Content.Get<UnitSO>("GIVER")!) };
            Quests.Get(Content.Get<QuestsSO>("LOG")!).Add(quest);
            return quest;
        }

        void Reach(int port)
        {
            LocalServer.Port = port;
            NetworkSystem.Init(server);
        }
    }

    /// <summary>
    /// The board runs from yesterday to the day after tomorrow by the server's own clock, so a
    /// midnight during the test does not close it.
    /// </summary>
    void OpenBoard(string ID) =>
        Server.Database.Write("INSERT INTO \"LeaderBoards\" (\"GameName\", \"ID\", \"StartTime\", \"EndTime\", \"Data\", \"RewardData\") VALUES (@GameName, @ID, @StartTime, @EndTime, '', '')",
            new() { ["GameName"] = App.Product, ["ID"] = ID, ["StartTime"] = Server.Now.Date.AddDays(-1), ["EndTime"] = Server.Now.Date.AddDays(2) }).Wait();

    /// <summary>
    /// The query must name its result Value and return at least one row.
    /// </summary>
    int Number(string sql) => Server.Database.Read(sql).Result.First!.Value.Number("Value");
}
