using ENGINE;
using ENGINE.CONTENT;
using GAME.CORE.SAVES;
using GAME.NET;
using GAME.WINDOWS;
using TESTS.CONTENT;

namespace TESTS.ONLINE;

/// <summary>The page of the settings on which a game is kept on the server, and taken from there.</summary>
public class CloudPanelTests : ServerTest
{
    readonly List<string> _told = [];
    UI_PANEL_SaveLoadCloudSavesSettings _panel = null!;

    static int Power { get => PlayerData.Data.GetValue<int>("POWER"); set => PlayerData.Data.SetValue("POWER", value); }

    void Register(ServerType door)
    {
        Enter(door);
        NetworkSystem.CanConnect = Answer(NetworkSystem.CheckConnection());
        var ada = new PlayerProfile("ada@far.camp", "Ada", "secret", null);
        Answer(NetworkSystem.RegisterPlayerProfile(ada));
        PlayerData.Data.ServerProfile.SetFromProfile(ada);
        PlayerData.Data.ServerProfile.isServerSynchronized = true;
        Answer(NetworkSystem.Login(new(PlayerData.Data.ServerProfile)));
        _panel = SceneObject.Create("Settings").Add<UI_PANEL_SaveLoadCloudSavesSettings>();
        _panel.OnInitTrueEvent.Raised += () => _told.Add("there");
        _panel.OnInitFalseEvent.Raised += () => _told.Add("away");
        _panel.OnSavedEvent.Raised += () => _told.Add("saved");
        _panel.OnEndSaveEvent.Raised += () => _told.Add("save ends");
        _panel.OnElsewhereEvent.Raised += () => _told.Add("asks");
        _panel.OnReplacedEvent.Raised += () => _told.Add("replaced");
        _panel.OnNotLoadedEvent.Raised += () => _told.Add("not loaded");
        _panel.OnEndLoadEvent.Raised += () => _told.Add("load ends");
        _panel.OnTimeSaveEvent.Raised += ago => _told.Add(ago.TotalMinutes is >= 0 and < 1 ? "just now" : $"{ago}");
    }

    void Damage(string text) =>
        Server.Database.Write("UPDATE \"UserProfiles\" SET \"SaveData\" = @Text WHERE \"UserID\" = @UserID", new() { ["Text"] = text, ["UserID"] = "ada@far.camp" }).Wait();

    void Reopen()
    {
        _panel.Object.SetActive(false);
        _panel.Object.SetActive(true);
    }

    /// <summary>What is told until the last of these works is done.</summary>
    string Told(params Action[] actions)
    {
        _told.Clear();
        foreach (var action in actions)
            action();
        for (var end = DateTime.UtcNow.AddSeconds(20); !_told.Exists(static line => line.EndsWith("ends")) && DateTime.UtcNow < end; Thread.Sleep(1))
            World.Step();
        return string.Join(", ", _told);
    }

    [Theory]
    [InlineData(ServerType.TCP)]
    [InlineData(ServerType.HTTP)]
    public void One_thing_at_a_time_and_the_game_from_there_replaces_this_one(ServerType door)
    {
        Register(door);
        Reopen();
        _panel.UpdateLastTimeSaved();
        Assert.Equal(["there"], _told);
        Power = 3;
        Assert.Equal("saved, save ends", Told(_panel.OnSaveToCloudButtonClick, _panel.OnLoadFromCloudButtonClick, _panel.OnSaveToCloudButtonClick));
        _told.Clear();
        _panel.UpdateLastTimeSaved();
        Assert.Equal(["just now"], _told);

        Power = 4;
        Assert.Equal("replaced, load ends", Told(_panel.OnLoadFromCloudButtonClick));
        Assert.Equal((3, "ada@far.camp"), (Power, PlayerData.Data.ServerProfile.email));
        Assert.NotEqual("", PlayerData.Data.ServerProfile.password ?? "");
    }

    [Theory]
    [InlineData(ServerType.TCP)]
    [InlineData(ServerType.HTTP)]
    public void A_save_has_time_on_a_slow_road(ServerType door)
    {
        Register(door);
        using var road = new BadRoad(Server.Port) { Delay = TimeSpan.FromSeconds(1.1) };
        LocalServer.Port = road.Port;
        Written.Load($"ServerSO SLOW: {{serverType: {door}, sendTimeOut: 1000, receiveTimeOut: 1000, httpTimeout: 1}}");
        NetworkSystem.Init(Content.Get<ServerSO>("SLOW"));
        Assert.False(Answer(NetworkSystem.CheckConnection()));
        Power = 3;
        Assert.True(Answer(NetworkSystem.SavePlayerProfile()));
        Assert.Equal(3, CloudSave.Open(Answer(NetworkSystem.LoadPlayerProfile())!.base64data)!.GetValue<int>("POWER"));
    }

    [Fact]
    public void A_game_that_was_played_elsewhere_since_only_goes_when_the_player_says_so()
    {
        Register(ServerType.TCP);
        Assert.Equal("saved, save ends", Told(_panel.OnKeepButtonClick));
        PlayerData.Data.LastSaveTimeSync -= TimeSpan.FromHours(1);
        Assert.Equal("save ends, asks", Told(_panel.OnKeepButtonClick));
        Assert.Equal("saved, save ends", Told(_panel.OnSaveToCloudButtonClick));
        Assert.Equal("saved, save ends", Told(_panel.OnKeepButtonClick));

        // The other way round it is put aside where the player is told.
        var place = "";
        _panel.OnPlaceEvent.Raised += path => place = path;
        Power = 5;
        Assert.Equal("load ends", Told(_panel.OnLookButtonClick));
        Assert.Equal((5, false), (Power, File.Exists(place)));
        _panel.OnAgreeButtonClick();
        Assert.Equal((0, true), (Power, File.Exists(place)));
    }

    /// <summary>The first upload has arrived, the next hasn't, and nobody has heard of either. Then the game is ended.</summary>
    [Fact]
    public void Whose_uploads_stay_without_an_answer_has_played_nowhere_else()
    {
        Register(ServerType.TCP);
        using (var road = new BadRoad(Server.Port) { Loses = static number => number % 2 == 0 })
        {
            Enter(ServerType.TCP, road.Port);
            Assert.Equal(CloudState.UNKNOWN, Answer(NetworkSystem.KeepPlayerProfile()));
            Assert.Equal(CloudState.UNKNOWN, Answer(NetworkSystem.KeepPlayerProfile()));
        }
        Enter(ServerType.TCP);
        PlayerData.LoadData();
        Assert.Equal(CloudState.KEPT, Answer(NetworkSystem.KeepPlayerProfile()));
    }

    /// <summary>The player goes on with the game from there while a letter waits for the one that was played here.</summary>
    [Fact]
    public void Nobody_takes_the_game_that_comes_for_the_one_that_they_wanted_kept()
    {
        Register(ServerType.TCP);
        Assert.Equal(CloudState.KEPT, Answer(NetworkSystem.KeepPlayerProfile()));
        var there = Answer(PlayerProfile.GetProfileSaveData("ada@far.camp"))!;
        Work<CloudState>[] asked = [NetworkSystem.KeepPlayerProfile(), NetworkSystem.KeepPlayerProfile()];
        CloudSave.Play(there);
        Assert.Equal([CloudState.UNKNOWN, CloudState.UNKNOWN], asked.Select(Answer));
    }

    [Fact]
    public void A_copy_that_keeps_nothing_leaves_the_game_on_the_server_alone()
    {
        Register(ServerType.TCP);
        Power = 5;
        Assert.Equal(CloudState.KEPT, Answer(NetworkSystem.KeepPlayerProfile()));
        using (new FileStream(Path.Combine(App.DataFolder, "saves", "open"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None))
            PlayerData.LoadData();
        Power = 6;
        Assert.Equal(CloudState.UNKNOWN, Answer(NetworkSystem.KeepPlayerProfile()));
        Assert.Equal(5, Answer(PlayerProfile.GetProfileSaveData("ada@far.camp"))!.GetValue<int>("POWER"));
    }

    [Fact]
    public void Whoever_quits_leaves_the_game_there_and_waits_for_no_silent_server()
    {
        Register(ServerType.TCP);
        Power = 5;
        NetworkSystem.KeepBeforeLeaving();
        Assert.Equal(5, Answer(PlayerProfile.GetProfileSaveData("ada@far.camp"))!.GetValue<int>("POWER"));

        using var silent = new System.Net.Sockets.TcpListener(System.Net.IPAddress.Loopback, 0);
        silent.Start();
        Enter(ServerType.TCP, ((System.Net.IPEndPoint)silent.LocalEndpoint).Port);
        var begin = Environment.TickCount64;
        NetworkSystem.KeepBeforeLeaving();
        Assert.InRange(Environment.TickCount64 - begin, 1000, 4000);
    }

    [Theory]
    [InlineData("")]
    [InlineData("AAEAAAD/////AQAAAAAAAAAMAgAAAE9icm9rZW4=")]
    public void A_damaged_save_there_leaves_the_game_as_it_was(string text)
    {
        Register(ServerType.TCP);
        Power = 4;
        Damage(text);
        var save = PlayerData.Data;
        Assert.Equal("not loaded, load ends", Told(_panel.OnLoadFromCloudButtonClick));
        Assert.Equal((save, 4), (PlayerData.Data, Power));

        _told.Clear();
        NetworkSystem.CanConnect = false;
        Reopen();
        Assert.Equal(["away"], _told);
    }
}
