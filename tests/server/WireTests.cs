using ENGINE;
using GAME.CORE.SAVES;
using GAME.ITEMS.ECONOMY;
using GAME.NET;
using TESTS.CONTENT;

namespace TESTS.ONLINE;

public class WireTests : ServerTest
{
    [Fact]
    public void Records_of_the_server_are_found_by_their_simple_name()
    {
        var text = SERVER.Payloads.Graph(new SERVER.PlayerProfile { ID = "ada@far.camp", name = "Ada" });

        var profile = BinarySerializator.DeserializeData<PlayerProfile>(text, externalData: true);

        Assert.Equal(("ada@far.camp", "Ada", null), (profile!.ID, profile.name, profile.country));
        Assert.Null(BinarySerializator.DeserializeData<PlayerProfile>(text));
        Assert.Null(BinarySerializator.DeserializeData<NetPackage>(text, externalData: true));
        Assert.Null(BinarySerializator.DeserializeData<string>("no base64"));
        Assert.Equal(3, Errors.Count(line => line.StartsWith("Deserialization error: ")));
    }

    [Fact]
    public void Values_are_literals() => Assert.Equal("a = 'O''Brien' AND b = '2024-03-05 07:08:09' AND c = '-7' AND d = 'True' AND e = '' LIMIT 5",
        Sql.Text($"a = {"O'Brien"} AND b = {new DateTime(2024, 3, 5, 7, 8, 9)} AND c = {-7} AND d = {true} AND e = {(string?)null} LIMIT {5:n}"));

    [Fact]
    public void Numbers_stay_whole()
    {
        var table = ResultTable.FromJson("""[{"a":null},{"a":7,"b":"7"},{"a":9007199254740993,"b":false},{"a":1.5}]""")!;

        Assert.Equal([null, 7, 9007199254740993, 1.5], table.rows.Select(row => row[0]));
        Assert.Equal((7, 7, int.MaxValue, "False", ""), (table.Number(1, "a"), table.Number(1, "b"), table.Number(2, "a"), table.Text(2, "b"), table.Text(0, "b")));
    }

    [Fact]
    public void Rows_are_the_same_through_both_doors()
    {
        foreach (var door in Doors)
        {
            Enter(door);
            var none = Answer(NetworkSystem.GetDataTable(new() { sqlCommand = Sql.Text($"SELECT * FROM ServerGlobalMessages WHERE GameName = {App.Product}") }));
            var version = Answer(NetworkSystem.GetDataTable(new() { sqlCommand = Sql.Text($"SELECT * FROM GameStatistics.dbo.GameUpdateProfile WHERE GameName = {App.Product}") }))!;

            Assert.Equal(0, none!.Count);
            Assert.Equal((App.Version, ""), (version.Text(0, "GameVersion"), version.Text(0, "Data")));
            Assert.InRange(version.Time(0, "LastUpdateTime"), DateTime.Now.AddMinutes(-1), DateTime.Now);
            Assert.Throws<FormatException>(() => version.Number(0, "GameVersion"));
            Assert.Null(Answer(NetworkSystem.GetDataTable(new() { sqlCommand = "DROP TABLE UserProfiles" })));
        }
        Answer(NetworkSystem.GetServerTime());
        Assert.Contains("NetworkSystem: TCP connection !!!", Errors);
    }

    [Theory]
    [InlineData("https://far.example:49101", "https://far.example:49101", "https://far.example:49101/api/DB/ExchangeData")]
    [InlineData("https://far.example/camp/api/DB/ExchangeData", "https://far.example/camp", "https://far.example/camp/api/DB/ExchangeData")]
    [InlineData("https://far.example/statements?game=1", "https://far.example", "https://far.example/statements?game=1")]
    public void The_webs_address_is_taken_in_full(string given, string host, string url) => Assert.Equal((host, url), NetworkSystem.WebOf(given));

    [Fact]
    public void Everybody_goes_by_the_servers_clock()
    {
        foreach (var door in Doors)
        {
            World.Reset();
            Time.DeviceClock = () => DateTimeOffset.Now.AddDays(1);
            Enter(door);

            Assert.InRange(NetworkSystem.ServerTime, DateTime.Now.AddHours(23), DateTime.Now.AddHours(25));
            Wait(() => NetworkSystem.ServerTimeDiff != default);
            Assert.InRange(NetworkSystem.ServerTime, DateTime.Now.AddMinutes(-1), DateTime.Now.AddMinutes(1));
        }
    }

    [Fact]
    public void Whoever_sets_the_clock_forward_gets_nothing_early()
    {
        Time.DeviceClock = () => DateTimeOffset.Now.AddDays(1);
        Enter(ServerType.TCP);
        Answer(NetworkSystem.CheckConnection());
        Wait(() => NetworkSystem.ServerTime < DateTime.Now.AddHours(1));
        Written.Load("""
            TimedValueSO DAY: {secondsToNext: 86400, resetOnNextDay: true, useServerTime: true}
            CalendarSO DAYS: {timedValueSO: DAY, data: {0: [], 1: []}}
            """);
        PlayerData.ReinitSaveData(new());
        for (var look = 0; look < 2; look++)
            Assert.Equal(0, Asset<CalendarSO>("DAYS").Get().CurrentDay);
    }

    [Fact]
    public void Without_a_server_nothing_waits_and_its_clock_is_asked_again_later()
    {
        Enter(ServerType.TCP, port: 0);
        Assert.False(Answer(NetworkSystem.CheckConnection()));
        Assert.InRange(NetworkSystem.ServerTime, DateTime.Now.AddMinutes(-1), DateTime.Now);
        Assert.Equal((false, default), (NetworkSystem.CanConnect, NetworkSystem.ServerTimeDiff));

        Time.DeviceClock = () => DateTimeOffset.Now.AddDays(1);
        Enter(ServerType.TCP);
        Assert.True(Answer(NetworkSystem.CheckConnection()));
        Wait(() => NetworkSystem.ServerTimeDiff != default);
        Assert.InRange(NetworkSystem.ServerTimeDiff.TotalHours, 23.9, 24.1);
    }
}
