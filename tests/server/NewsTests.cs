using System.Net;
using System.Net.Sockets;
using ENGINE;
using ENGINE.CONTENT;
using GAME.CORE.SAVES;
using GAME.NET;
using TESTS.CONTENT;

namespace TESTS.ONLINE;

/// <summary>What the server tells every game: messages, event times, gift codes, files; and what it hears of where one is.</summary>
public class NewsTests : ServerTest
{
    static ServerProfile Record => PlayerData.Data.ServerProfile;

    void Register(ServerType door, string role = UserRole.Client)
    {
        Enter(door);
        PlayerData.ReinitSaveData(new());
        (Record.email, Record.password) = ("ada@far.camp", "secret");
        Assert.True(Answer(NetworkSystem.RegisterPlayerProfile()));
        Appoint("ada@far.camp", role);
        NetworkSystem.CanConnect = NetworkSystem.IsLogined = true;
    }

    void Say(string language, string text) => Server.Database.Write("INSERT INTO \"ServerGlobalMessages\" (\"GameName\", \"Message\", \"Language\") VALUES (@Game, @Text, @Language)",
        new() { ["Game"] = App.Product, ["Text"] = text, ["Language"] = language }).Wait();

    [Theory]
    [InlineData(ServerType.TCP)]
    [InlineData(ServerType.HTTP)]
    public void An_administrator_opens_events_gives_codes_and_keeps_files(ServerType door)
    {
        Register(door, UserRole.Admin);
        var (now, hour) = (DateTime.Now, TimeSpan.FromHours(1));

        Assert.True(Answer(NetworkGameEventsDateTime.SetEventDateTime(new("LONG_NIGHT", now - hour, now + hour))));
        Assert.True(Answer(NetworkGameEventsDateTime.SetEventDateTime(new("SHORT_NIGHT", now + hour, now + 2 * hour))));
        Assert.False(Answer(NetworkGameEventsDateTime.SetEventDateTime(new("NO_NIGHT", now, now))));
        Assert.InRange(Answer(NetworkGameEventsDateTime.GetEventDateTime("LONG_NIGHT"))!.end, now + 0.99 * hour, now + hour);
        Assert.Null(Answer(NetworkGameEventsDateTime.GetEventDateTime("SHORT_NIGHT")));
        Assert.Equal(["LONG_NIGHT"], Answer(NetworkGameEventsDateTime.GetAllEventDateTime(now))!.Select(window => window.ID));

        Assert.True(Answer(NetworkSystem.SendGameActivateCode(new(App.Product, "embers", "[]", now - hour, now + hour))));
        Assert.Equal(("EMBERS", "[]"), (Answer(NetworkSystem.GetGameActivateCode(new(App.Product, "EMBERS"))) is { } code ? (code.codeID, code.data) : default));
        Assert.Null(Answer(NetworkSystem.GetGameActivateCode(new(App.Product, "ASHES"))));

        Assert.True(Answer(NetworkSystem.SetGameResource(new("MAP", "AQID", ".png"))));
        Assert.Equal(("AQID", ".png"), (Answer(NetworkSystem.GetGameResource("MAP")) is { } file ? (file.base64data, file.extension) : default));
        Assert.Null(Answer(NetworkSystem.GetGameResource("SONG")));
    }

    [Fact]
    public void The_message_is_heard_in_the_players_language()
    {
        Register(ServerType.TCP);
        var heard = new List<string>();
        var handler = SceneObject.Create("Title").Add<NetworkServerMessageHandler>();
        handler.OnInitEvent.Raised += heard.Add;
        handler.OnMessageEvent.Raised += heard.Add;
        Say("Klingon", "nuqneH");
        Say("German", "Das Feuer brennt");
        Assert.Equal("", Answer(NetworkGameControl.GetGameGlobalMessageByLanguage()));
        Say("English", "The fire burns");

        handler.Init();
        for (var end = DateTime.UtcNow.AddSeconds(20); heard.Count < 2 && DateTime.UtcNow < end; Thread.Sleep(1))
            World.Step();
        Assert.Equal(["NO SERVER MESSAGE", "The fire burns"], heard);
    }

    [Fact]
    public void Whoever_has_no_account_is_nowhere()
    {
        Register(ServerType.TCP);
        Assert.True(Answer(NetworkUserLocation.SetLocation("QUARRY", firstTime: true)));
        Assert.True(Answer(NetworkUserLocation.SetLocation("FORT", firstTime: false)));
        Assert.Equal("FORT", Answer(NetworkUserLocation.GetLocation()));
        Record.email = "";
        Assert.Equal((false, ""), (Answer(NetworkUserLocation.SetLocation("CAMP", firstTime: true)), Answer(NetworkUserLocation.GetLocation())));
    }

    [Theory]
    [InlineData(ServerType.TCP)]
    [InlineData(ServerType.HTTP)]
    public void Each_players_deeds_are_sent_once_and_under_their_own_name(ServerType door)
    {
        var deeds = new NetworkGameEvents();
        deeds.Add(new("BEFORE", "COUNT", 1));
        Register(door);
        deeds.Add(new("AFTER", "COUNT", 1) { userID = "guest" });
        deeds.Add(new("OTHERS", "COUNT", 1) { userID = "bea@far.camp" });
        deeds.Rename("guest", "ada@far.camp");

        Assert.True(Answer(deeds.SendToServerAsync()));
        Assert.False(Answer(deeds.SendToServerAsync()));
        Assert.Equal(["OTHERS"], deeds.Items.Select(deed => deed.eventName));
        Assert.Equal(2, CountDeeds("ada@far.camp"));
    }

    [Fact]
    public void However_many_deeds_wait_all_arrive()
    {
        Register(ServerType.TCP);
        var deeds = new NetworkGameEvents();
        for (var i = 0; i < 1001; i++)
            deeds.Add(new("STEP", "COUNT", i));

        Assert.True(Answer(deeds.SendToServerAsync()));
        Assert.Empty(deeds.Items);
        Assert.Equal(1001, CountDeeds("ada@far.camp"));
    }

    [Fact]
    public void The_trial_listener_hears_one_request()
    {
        var address = $"http://127.0.0.1:{FreePort()}/connection/";
        Written.Load($"Template TRIAL: {{HTTP_Server: {{initializeType: ON_AWAKE, serverAddress: \"{address}\"}}}}");
        Content.Get<Template>("TRIAL")!.Create();
        Assert.Equal("This is responce data", Post(address));
        for (var end = DateTime.UtcNow.AddSeconds(20); !Log.Recent.Any(line => line.Text.StartsWith("Data:")) && DateTime.UtcNow < end; Thread.Sleep(1))
            World.Step();
        Assert.Contains("Data:a word!\r\nb=2", Log.Recent.Select(line => line.Text));
        Assert.ThrowsAny<Exception>(() => Post(address));
    }

    static string Post(string address)
    {
        using var client = new HttpClient { Timeout = TimeSpan.FromSeconds(20) };
        return client.PostAsync(address, new StringContent("a%20word%21&b=2")).Result.Content.ReadAsStringAsync().Result;
    }

    static int FreePort()
    {
        using var free = new TcpListener(IPAddress.Loopback, 0);
        free.Start();
        return ((IPEndPoint)free.LocalEndpoint).Port;
    }

    int CountDeeds(string account) =>
        Server.Database.Read("SELECT COUNT(*) AS \"Value\" FROM \"GameStatistics\" WHERE \"UserID\" = @UserID", new() { ["UserID"] = account }).Result.First!.Value.Number("Value");
}
