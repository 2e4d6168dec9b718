using ENGINE;
using ENGINE.CONTENT;
using GAME;
using GAME.CORE.SAVES;
using GAME.NET;
using TESTS.CONTENT;

namespace TESTS.ONLINE;

public class LoginHandlerTests : ServerTest
{
    readonly List<string> _heard = [];
    NETWORK_LoginHandler _handler = null!;

    [Theory]
    [InlineData(ServerType.TCP)]
    [InlineData(ServerType.HTTP)]
    public void Each_step_ends_in_one_of_its_two_events(ServerType door)
    {
        Begin(door);
        Assert.Equal(["connected"], After(_handler.CheckNetworkStatus));
        Assert.Equal(["not logged in"], After(_handler.CheckNeedToLoginOrRegister));
        Assert.Equal(["same version"], After(_handler.CheckGameVersion));

        var record = PlayerData.Data.ServerProfile;
        (record.email, record.password) = ("ada@far.camp", "typed");
        Assert.True(Answer(NetworkSystem.RegisterPlayerProfile()));
        Appoint("ada@far.camp", UserRole.Admin);
        Assert.Equal(["logged in"], After(_handler.CheckNeedToLoginOrRegister));
        Assert.Equal(UserRole.Admin, record.role);
        Assert.Equal(["logged in"], After(_handler.CheckNeedToLoginOrRegister));
        Send("It's for you");
        for (var i = 0; i < 2; i++)
            Assert.Equal(["mails"], After(_handler.UpdateMails));
        Assert.Equal("It's for you", Assert.Single(PlayerData.NetData.RecievedMails.Items).header);

        SetVersion("99.0.0");
        Assert.Equal(["another version"], After(_handler.CheckGameVersion));

        LeaveAlone();
        Assert.Equal(["not connected"], After(_handler.CheckNetworkStatus));
        AssertSilent(_handler.CheckGameVersion);
        Assert.Equal(["no mails"], After(_handler.UpdateMails));
    }

    /// <summary>Somebody who began without the server, and whose password then changes on another device.</summary>
    [Theory]
    [InlineData(ServerType.TCP)]
    [InlineData(ServerType.HTTP)]
    public void Whoever_isnt_logged_in_is_asked_after_until_the_server_says_no(ServerType door)
    {
        Begin(door);
        var news = new List<string>();
        var teller = SceneObject.Create("News").Add<NETWORK_AccountNewsHandler>();
        teller.OnForgottenEvent.Raised += () => news.Add("forgotten");
        teller.OnElsewhereEvent.Raised += () => news.Add("elsewhere");
        var record = PlayerData.Data.ServerProfile;
        (record.email, record.password) = ("ada@far.camp", "typed");
        Answer(NetworkSystem.RegisterPlayerProfile());
        LocalServer.Port = 1;
        _handler.Init();
        Assert.Equal(["not connected"], After(_handler.CheckNetworkAgain));
        LocalServer.Port = Server.Port;
        _handler.Init();
        Assert.Equal(["connected"], After(_handler.CheckNetworkAgain));
        Assert.Equal(["logged in"], After(_handler.CheckNeedToLoginOrRegister));
        AssertSilent(_handler.CheckNetworkAgain);

        Assert.Equal(CloudState.KEPT, Answer(NetworkSystem.KeepPlayerProfile()));
        PlayerData.Data.LastSaveTimeSync -= TimeSpan.FromHours(1);
        for (var i = 0; i < 2; i++)
            Assert.Equal(CloudState.ELSEWHERE, Answer(NetworkSystem.KeepPlayerProfile()));
        Assert.True(Answer(PlayerProfile.ChangeNickAndPassword(new(record) { password = "new" })));
        for (var i = 0; i < 2; i++)
            Answer(NetworkSystem.KeepPlayerProfile());
        Assert.Equal((false, "elsewhere, forgotten"), (NetworkSystem.IsLogined, string.Join(", ", news)));
        AssertSilent(_handler.CheckNetworkAgain);
    }

    /// <summary>The server answers, but its yes to the login gets lost.</summary>
    [Fact]
    public void Whose_login_stays_without_an_answer_is_no_stranger()
    {
        Begin(ServerType.TCP);
        var record = PlayerData.Data.ServerProfile;
        (record.email, record.password) = ("ada@far.camp", "typed");
        Answer(NetworkSystem.RegisterPlayerProfile());
        using var road = new BadRoad(Server.Port) { Loses = static number => number == 4 };
        LocalServer.Port = road.Port;
        _handler.Init();
        var view = SceneObject.Create("View").Add<OnlineView>();
        view.OnOfflineEvent.Raised += () => _heard.Add("offline");
        view.OnStrangerEvent.Raised += () => _heard.Add("stranger");
        Assert.Equal(["offline"], After(() => _ = view.Explain()));
    }

    void AssertSilent(Action step)
    {
        _heard.Clear();
        step();
        for (var i = 0; i < 100; i++, Thread.Sleep(1))
            World.Step();
        Assert.Empty(_heard);
    }

    void Begin(ServerType door)
    {
        LocalServer.Port = Server.Port;
        Written.Load($"ServerSO HERE: {{serverType: {door}}}\nScene TEST: {{/Online: {{NETWORK_LoginHandler: {{serverSO: HERE}}}}}}");
        Scenes.Load(Content.Get<Scene>("TEST")!);
        World.Step();
        _handler = Scenes.Find<NETWORK_LoginHandler>()!;
        foreach (var (wire, word) in (IEnumerable<(SceneEvent, string)>)[
            (_handler.OnInitEvent, "begun"), (_handler.OnNetworkConnectedTrueEvent, "connected"), (_handler.OnNetworkConnectedFalseEvent, "not connected"),
            (_handler.OnLoginTrueEvent, "logged in"), (_handler.OnLoginFalseEvent, "not logged in"), (_handler.OnVersionTrueEvent, "same version"),
            (_handler.OnVersionFalseEvent, "another version"), (_handler.OnMailUpdateTrueEvent, "mails"), (_handler.OnMailUpdateFalseEvent, "no mails")])
            wire.Raised += () => _heard.Add(word);
        Assert.Equal(["begun"], After(_handler.Init));
    }

    List<string> After(Action step)
    {
        _heard.Clear();
        step();
        Wait(() => _heard.Count > 0);
        return [.. _heard];
    }

    static void Send(string header)
    {
        var now = DateTime.Now;
        Assert.True(Answer(NetworkSystem.SetHTTPTable(new()
        {
            sqlCommand = Sql.Text($"INSERT INTO GameStatistics.dbo.GameMessages (ID, GameName, UserID, RecieverID, CreationTime, MsgHeader, MsgBody, Data, Price, Recieved) VALUES ({"1"}, {App.Product}, {"ada@far.camp"}, {"ada@far.camp"}, {now}, {header}, {""}, {""}, {0}, {false})"),
        })));
    }
}
