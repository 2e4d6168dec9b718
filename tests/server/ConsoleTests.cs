using System.Reflection;
using System.Text.RegularExpressions;
using ENGINE;
using ENGINE.CONTENT;
using GAME;
using GAME.CORE.SAVES;
using GAME.NET;
using GAME.RPG.QUEST;
using SERVER;
using TESTS.CONTENT;
using LeaderboardSO = GAME.NET.LeaderboardSO;
using PlayerProfile = GAME.NET.PlayerProfile;

namespace TESTS.ONLINE;

/// <summary>Every operation of the server's console, by somebody who may not and then by an administrator, through both doors.</summary>
public sealed class ConsoleTests : ServerTest
{
    const string Root = "root@far.camp", Ada = "ada@far.camp", Bea = "bea@far.camp";

    const string Things = """
        ItemSO BREAD: {title: Bread}
        RewardSO: [PURSE, CHEST]
        LeaderboardSO: [WOLVES]
        GameQuestEventSO NIGHT: {title: Night}
        Template CONSOLE:
          NETWORK_ServerPanel:
            startTime: {year: 2020}
            endTime: {year: 2100}
            generatedRewards: {BREAD: 2}
            leaderboardRewards: {items: {1: {PURSE: 1, CHEST: 1}, 2: {PURSE: 2}}}
            senderID: root@far.camp
            recieverID: ada@far.camp
            mailHeader: Bread
            mailItems: {BREAD: 3}
            recievers: [ada@far.camp, bea@far.camp]
            filePath: A_FILE
            clanLeaderID: root@far.camp
            clanMemberID: bea@far.camp
            role: CHEATER
            serverText: {English: "It's late", German: Spät}
        """;

    readonly HashSet<string> _known = [];

    [Theory]
    [InlineData(ServerType.TCP)]
    [InlineData(ServerType.HTTP)]
    public void Administrators_may_do_all_and_others_only_what_is_theirs(ServerType door)
    {
        Enter(door);
        var file = Path.Combine(Directory.CreateDirectory(App.DataFolder).FullName, "map.txt");
        File.WriteAllText(file, "map");
        Written.Load(Things.Replace("A_FILE", file));
        SetVersion("99.0.0");
        Be(Root);
        Be(Bea);
        Be(Ada);
        Assert.True(Answer(NetworkSystem.SavePlayerProfile()));

        var console = Content.Get<Template>("CONSOLE")!.Create().Get<NETWORK_ServerPanel>()!;
        var (board, night) = (Content.Get<LeaderboardSO>("WOLVES")!, Content.Get<GameQuestEventSO>("NIGHT")!);
        // What an ordinary player reads, and what an administrator does.
        (Func<Work> Command, string Player, string Administrator)[] commands =
        [
            (console.GetServerTime, "Server time: *", "Server time: *"),
            (console.GetProfilesCount, "Profile counts: -1", "Profile counts: 3"),
            (() => console.SetProfileRole(Bea), "Set role result = False", "Set role result = True"),
            (console.SetServerMessage, "", ""),
            (console.SetServerMessage, "", ""),
            (console.GetServerMessage, "", "English: It's late|German: Spät"),
            (console.ClearServerMessage, "", ""),
            (console.GetServerMessage, "", ""),
            (console.SendChatMessage, "", "Chat message sended = True"),
            (console.GetChatMessage, "", "*: admin@far.camp (ADMIN): test message"),
            (console.SendMail, "Mail sended: False", "Mail sended: True"),
            (console.SendMassMail, "Mail sended: True to ada@far.camp|Mail sended: False to bea@far.camp", "Mail sended: True to ada@far.camp|Mail sended: True to bea@far.camp"),
            (() => console.GetMail(Bea), "", "*: from bea@far.camp to bea@far.camp*Bread*Item: *"),
            (console.SetAuctionItem, "Result: True", "Result: True"),
            (console.CreateClan, door == ServerType.TCP ? "Null query!" : "False - ", "True - "),
            (console.AddClanMemberApplication, "Result: False", "Result: True"),
            (console.AddClanMember, door == ServerType.TCP ? "Null query!" : "False - ", "True - "),
            (console.GetClan, "Result: True base64: * sql: * getData: *", "Result: True base64: * sql: * getData: *|*ID: testClan|*ClanName: tMy super clan|*MaxMembers: 10*"),
            (() => console.GetClanList(0, 5), "Result: True*", "Result: True*|Clan: testClan"),
            (() => console.SetLeaderboard(board), "Set leaderboard False", "Set leaderboard True"),
            (() => console.GetLeaderboard(board), "Leaderboard: ", "Leaderboard: GAME.NET.LeaderboardTable|Reward: 1|reward: PURSE|reward: CHEST|Reward: 2|reward: PURSE"),
            (() => console.GetAllLeaderboards(board), "", "Leaderboard: GAME.NET.LeaderboardTable|*"),
            (() => console.SetLeaderboardEvent(board, Bea, 7, false), "Leaderboard event: False", "Leaderboard event: True"),
            (() => console.GetLeaderboardEventUsers(board), "No leaderboard detected on current date", "1: bea@far.camp (bea) - 7"),
            (() => console.GetLeaderboardEventUserValue(board, Bea), "Leaderboard value: 0", "Leaderboard value: 7"),
            (() => console.GetLeaderboardUser(board, Bea), "Leaderboard user: *", "Leaderboard user: GAME.NET.LeaderboardUser|Leaderboard user: (1) bea@far.camp - 7"),
            (() => console.GetLeaderboardUserEvent(board, Bea), "", "(*): bea@far.camp - 7 (False) "),
            (() => console.SetGameEventDateTime(night), "Game date time event send result: False", "Game date time event send result: True"),
            (() => console.GetGameEventDateTime(night), "Game date time event get result: ", "Game date time event get result: EVENT: NIGHT - *"),
            (() => console.SetGameAcivationCode("embers"), "", "Activatione code set!"),
            (console.SendNetworkResource, "Result: False", "Result: True"),
            (console.GetNetworkResource, "", "Result: GAME.NET.NetworkGameResource"),
            (() => console.SendUserLocation("FORT", true), "User location send result: True", "User location send result: True"),
            (console.GetUserLocation, "User location result: FORT", "User location result: FORT"),
        ];
        Assert.Equal("", string.Concat(commands.Select(row => Wrong(row.Command, row.Player))));
        Answer(console.GetAllProfiles());
        Answer(console.GetProfilePassword(Bea));
        Answer(console.SetGameVersion());
        Assert.Equal((0, "", "99.0.0"), (console.friends.Count, Password(console), Answer(NetworkSystem.GetVersion())));

        Appoint(Root, Rules.Administrator);
        Be(Root);
        Assert.Equal("", string.Concat(commands.Select(row => Wrong(row.Command, row.Administrator))));
        Log.Clear();
        Answer(console.ClearServerMessage());       // there is none any more
        Assert.DoesNotContain(Log.Recent, static line => line.Kind == LogKind.ERROR);
        Answer(console.GetAllProfiles());
        Answer(console.GetProfilePassword(Bea));
        Answer(console.SetGameVersion());
        Assert.Equal(($"{Ada} {Bea} {Root}", App.Version), (string.Join(' ', console.friends.Order()), Answer(NetworkSystem.GetVersion())));
        Assert.True(Answer(PlayerProfile.Login(Bea, Password(console))));
        Assert.Equal("map", File.ReadAllText(file));
    }

    /// <summary>Somebody else's game takes the place of one's own, which waits in a slot.</summary>
    [Fact]
    public void Somebody_elses_game_can_be_played_on()
    {
        Enter(ServerType.TCP);
        Written.Load("Template CONSOLE: {NETWORK_ServerPanel: }");
        var console = Content.Get<Template>("CONSOLE")!.Create().Get<NETWORK_ServerPanel>()!;
        Be(Ada);
        PlayerData.KeyPoints.Add(7);
        Assert.True(Answer(NetworkSystem.SavePlayerProfile()));
        Be(Root);
        PlayerData.KeyPoints.Add(3);

        Answer(console.GetProfileData(Bea));
        Assert.True(PlayerData.KeyPoints.Has(3));
        Answer(console.GetProfileData(Ada));
        Assert.Equal((true, false, Root), (PlayerData.KeyPoints.Has(7), PlayerData.KeyPoints.Has(3), PlayerData.Data.ServerProfile.email));
        Assert.True(PlayerData.Data.ServerProfile is { isServerSynchronized: true, isGuest: false });
        Assert.True(SaveDataBase.LoadData<SaveData>("mainSaveData", "save")!.KeyPoints.Has(7));
        Assert.True(SaveSlots.Load(1) is { ServerProfile.isGuest: false } own && own.KeyPoints.Has(3));
    }

    /// <summary>Goes on as somebody, who is registered the first time.</summary>
    void Be(string account)
    {
        PlayerData.ReinitSaveData(new());
        var profile = new PlayerProfile(account, account.Split('@')[0], "secret", null);
        Assert.True(_known.Add(account) ? Answer(NetworkSystem.RegisterPlayerProfile(profile)) : Answer(NetworkSystem.Login(profile)));
        PlayerData.Data.ServerProfile.SetFromProfile(profile);
    }

    /// <summary>What the log says otherwise than expected; a star is for anything.</summary>
    static string Wrong(Func<Work> command, string expected)
    {
        Log.Clear();
        Answer(command());
        var said = string.Join('|', Log.Recent.Where(static line => line.Kind == LogKind.INFORMATION).Select(static line => line.Text));
        return Regex.IsMatch(said, $"^{Regex.Escape(expected).Replace("\\*", ".*")}$", RegexOptions.Singleline) ? "" : $"{expected} <> {said}\n";
    }

    static string Password(NETWORK_ServerPanel console) =>
        (string)typeof(NETWORK_ServerPanel).GetField("_profilePassword", BindingFlags.Instance | BindingFlags.NonPublic)!.GetValue(console)!;
}
