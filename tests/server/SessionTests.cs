using System.Net;
using GAME.NET;
using SERVER;

namespace TESTS.ONLINE;

public class SessionTests
{
    public static TheoryData<string> Kinds => Databases.All;

    [Theory]
    [MemberData(nameof(Kinds))]
    public async Task A_guest_who_takes_a_name_keeps_everything(string database)
    {
        await using var server = await Databases.Start(Databases.New(database));
        var (guest, bea) = (await Visitor.Register(server, "guest_1"), await Visitor.Register(server, "bea"));
        await bea.Say("ADD_FRIEND", Payloads.Graph("guest_1"));
        await guest.Say("SAVE_PROFILE", "my game");
        Assert.True((await guest.Command("EVENTS", "guest_1", """{"_items":[{"userID":"guest_1","gameID":"Far Camp"}]}""")).result);
        SERVER.PlayerProfile As(string name) => new() { ID = "guest_1", base64data = Payloads.Graph(new SERVER.PlayerProfile { ID = name, name = "Ada", password = "new" }) };

        Assert.Equal(Refusal.Exists, (await guest.Command("SET_FROM_GUEST_PROFILE", "", As("bea"))).errorCode);
        Assert.Equal("my game", (await guest.Command("GET_PROFILE_DATA", "guest_1", "")).base64data);
        var token = (await guest.Command("SET_FROM_GUEST_PROFILE", "", As("ada"))).session;

        Assert.Equal(Refusal.Login, (await guest.Command("LOAD_PROFILE", "", "")).errorCode);
        Assert.Equal("my game", (await bea.Command("GET_PROFILE_DATA", "ada", "")).base64data);
        Assert.Contains("\"ID\":\"ada\",\"Nickname\":\"Ada\"", (await bea.Say("GET_FRIEND_LIST", "")).base64data);
        Assert.True(await LogsIn(server, "ada", "new"));
        Assert.True(await LogsIn(server, "ada", token!));
        Assert.False(await LogsIn(server, "guest_1", "guest_1's own"));
        // There may be millions of them, and everybody would wait.
        Assert.Equal("guest_1", (await server.Database.Read("SELECT \"UserID\" FROM \"GameStatistics\"")).First!.Value.Text("UserID"));
    }

    [Fact]
    public async Task A_lent_password_works_for_a_day_and_a_new_one_ends_all_sessions()
    {
        var ahead = TimeSpan.Zero;
        await using var server = await GameServer.Start(new(Databases.New("SQLite"), Port: 0) { PasswordRounds = 1000, Clock = () => DateTime.Now + ahead });
        var (ada, root) = (await Visitor.Register(server, "ada"), await Visitor.Register(server, "root", Rules.Administrator));
        const string Row = "WHERE GameName = 'Far Camp' AND UserID = 'ada'";

        var lent = (await root.Ask(ServerType.HTTP, $"SELECT Password FROM GameStatistics.dbo.UserProfiles {Row}")).Rows!.First!.Value.Text("Password");
        Assert.True(await LogsIn(server, "ada", lent));
        Assert.True(await LogsIn(server, "ada", "ada's own"));
        ahead = TimeSpan.FromDays(1.1);
        Assert.False(await LogsIn(server, "ada", lent));

        Assert.Equal("", (await ada.Ask(ServerType.TCP, $"UPDATE GameStatistics.dbo.UserProfiles SET NickName = 'A', Password = '{ada.Token}' {Row} AND Password = ''")).Refusal);
        Assert.True(await LogsIn(server, "ada", "ada's own"));
        Assert.Equal("", (await ada.Ask(ServerType.TCP, $"UPDATE GameStatistics.dbo.UserProfiles SET NickName = 'A', Password = 'new' {Row} AND Password = ''")).Refusal);
        foreach (var (password, isRight) in (IEnumerable<(string, bool)>)[(ada.Token!, false), ("ada's own", false), ("new", true)])
            Assert.Equal(isRight, await LogsIn(server, "ada", password));
    }

    [Fact]
    public async Task Whoever_guesses_has_to_wait_but_a_device_goes_on()
    {
        await using var server = await Databases.Start(Databases.New("SQLite"));
        var ada = await Visitor.Register(server, "ada");
        var guesses = await Task.WhenAll(Enumerable.Range(0, 30).Select(i => LogIn(server, "ada", $"guess {i}")));

        Assert.Equal(10, guesses.Count(answer => answer.errorCode == Refusal.Login));
        Assert.Equal(Refusal.Busy, (await LogIn(server, "ada", "ada's own")).errorCode);
        Assert.True(await LogsIn(server, "ada", ada.Token!));
        Assert.True((await ada.Command("LOGIN", "ada", new SERVER.PlayerProfile { ID = "ada", password = "ada's own", gameName = "Far Camp" })).result);
        var hash = await server.Passwords.Hash("ada's own");
        Assert.True(await server.Passwords.Guess("ada's own", hash, (IPAddress.Parse("10.0.0.1"), "Far Camp", "ada")));
    }

    static async Task<bool> LogsIn(GameServer server, string name, string password) => (await LogIn(server, name, password)).result;

    static Task<SERVER.NetPackage> LogIn(GameServer server, string name, string password) =>
        new Visitor(server, name).Command("LOGIN", name, new SERVER.PlayerProfile { ID = name, password = password, gameName = "Far Camp" });
}
