using System.Data.Common;
using System.IO.Pipelines;
using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using GAME.NET;
using Microsoft.AspNetCore.Connections;
using SERVER;

namespace TESTS.ONLINE;

public class HostTests
{
    public static TheoryData<string> Kinds => Databases.All;

    [Theory]
    [MemberData(nameof(Kinds))]
    public async Task All_moves_to_another_database_once(string kind)
    {
        var (old, @new) = (Databases.New("SQLite"), Databases.New(kind));
        await using (var server = await Databases.Start(old))
        {
            var ada = await Visitor.Register(server, "ada");
            await ada.Say("SAVE_PROFILE", "my game");
            await ada.Say("SEND_CHAT_MESSAGE", Payloads.Json(new SERVER.ChatMessage { UserID = "ada", text = "It's me" }));
        }

        Assert.InRange(await Moving.Move(old, @new), 4, 10);

        await Assert.ThrowsAsync<IOException>(() => Moving.Move(old, @new));
        await using var moved = await Databases.Start(@new);
        var (bea, again) = (await Visitor.Register(moved, "bea"), new Visitor(moved, "ada"));
        Assert.Equal("my game", (await bea.Command("GET_PROFILE_DATA", "ada", "")).base64data);
        Assert.Contains("It's me", (await bea.Command("GET_CHAT_MESSAGE", "", new SERVER.ChatSettings())).base64data);
        Assert.True((await again.Command("LOGIN", "ada", new SERVER.PlayerProfile { ID = "ada", password = "ada's own", gameName = "Far Camp" })).result);
    }

    /// <summary>Once letters were known by their ID alone, so that whoever reckoned it came before a gift.</summary>
    [Theory]
    [MemberData(nameof(Kinds))]
    public async Task Nobody_takes_the_name_of_a_letter_also_where_the_database_is_older(string kind)
    {
        var place = Databases.New(kind);
        await using (var older = Database.At(place))
        {
            var letters = Table.Of("GameMessages", "ID | GameName UserID RecieverID CreationTime MsgHeader MsgBody Data Price Recieved", "GameName UserID");
            await older.Prepare([letters]);
            await older.Write(letters.Insert, new()
            {
                ["ID"] = "GIFT EMBERS", ["GameName"] = "Far Camp", ["UserID"] = "cid", ["RecieverID"] = "ada", ["CreationTime"] = new DateTime(2026, 1, 2), ["MsgHeader"] = "Older", ["MsgBody"] = "",
                ["Data"] = "", ["Price"] = 0L, ["Recieved"] = false,
            });
        }
        await using var server = await Databases.Start(place);
        var (ada, cid) = (await Visitor.Register(server, "ada"), await Visitor.Register(server, "cid"));
        async Task<string> Write(Visitor who, string to) =>
            (await who.Say("SEND_MESSAGE", Payloads.Json(new SERVER.GameMail { ID = "GIFT OIL", senderID = who.Name, recieverID = to, header = $"By {who.Name}", time = new(2026, 1, 3) }))).base64data!;

        Assert.Equal(["False", "True", "True", "True"], [await Write(cid, "ada"), await Write(cid, "cid"), await Write(ada, "ada"), await Write(ada, "ada")]);
        var held = (await ada.Ask(ServerType.TCP, "SELECT * FROM GameStatistics.dbo.GameMessages WHERE GameName = 'Far Camp' AND RecieverID = 'ada' AND Recieved = '0'")).Rows!;
        Assert.Equal(["Older", "By ada"], held.Each(static row => row.Text("MsgHeader")));
    }

    /// <summary>The program ends in that sentence.</summary>
    [Theory]
    [MemberData(nameof(Kinds))]
    public async Task The_database_says_why_it_failed_though_nothing_is_left_to_undo(string kind)
    {
        await using var server = await Databases.Start(Databases.New(kind));
        var failing = kind == "SQLite" ? "ROLLBACK; SELECT * FROM \"Nothing\"" : "SELECT pg_terminate_backend(pg_backend_pid())";
        await Assert.ThrowsAnyAsync<DbException>(() => server.Database.Together(connection => connection.Write(failing)));
    }

    /// <summary>PostgreSQL takes a hundred connections as a rule, from all servers together.</summary>
    [Theory]
    [MemberData(nameof(Kinds))]
    public async Task However_many_ask_two_servers_at_once_the_database_answers_them_all(string kind)
    {
        var (place, slowly) = (Databases.New(kind), kind == "SQLite" ? "" : " FROM pg_sleep(0.05)");
        await using var server = await Databases.Start(place);
        await using var other = await Databases.Start(place);
        var all = await Task.WhenAll(Enumerable.Range(0, 200).Select(i => (i % 2 == 0 ? server : other).Database.Read("SELECT 1 AS \"Value\"" + slowly)));
        Assert.All(all, static found => Assert.Equal(1, found.First!.Value.Number("Value")));
    }

    [Fact]
    public void What_was_mistyped_is_said()
    {
        Assert.Equal((5000, null), (new Options(["--port", "5000"]).Number("port"), new Options([]).Number("port")));
        foreach (var slip in (string[][])[["--prot=5000"], ["--certificate", "--database=far.db"], ["--port=50oo"], ["--port=65535"], ["--port", "-3"]])
            Assert.Throws<ArgumentException>(() => new Options(slip).Number("port", ServerSettings.HighestPort));
    }

    [Fact]
    public async Task Whoever_is_asking_when_the_server_ends_gets_an_answer()
    {
        var server = await Databases.Start(Databases.New("SQLite"));
        var hello = Payloads.Graph(new SERVER.NetPackage { commandCode = "HELLO", base64data = Payloads.Graph("") });
        using var client = new TcpClient("127.0.0.1", server.Port);
        await client.GetStream().WriteAsync(TCPClient.ConvertToBytes(hello.Length));
        // Who came later has been served, so this one has come in.
        await Visitor.Register(server, "ada");

        var end = server.DisposeAsync();
        await client.GetStream().WriteAsync(TCPClient.ConvertToBytes(hello));
        Assert.True(Payloads.FromGraph<SERVER.NetPackage>(await TCPClient.ReadMsg(client.GetStream())).result);
        await end;
    }

    [Theory]
    [InlineData("server.db", true)]
    [InlineData("/srv/far=camp/server.db", true)]
    [InlineData("Server=db;Username=far", false)]
    [InlineData("username=far;host=/run/postgresql", false)]
    public void A_file_is_told_from_a_way_to_PostgreSQL(string place, bool isFile) => Assert.Equal(isFile, Database.IsFile(place));

    [Fact]
    public async Task With_a_certificate_only_games_on_this_machine_may_speak_plainly()
    {
        var file = Databases.New("SQLite") + ".pem";
        using (var key = ECDsa.Create())
        using (var own = new CertificateRequest("CN=far.example", key, HashAlgorithmName.SHA256).CreateSelfSigned(DateTimeOffset.Now.AddDays(-1), DateTimeOffset.Now.AddDays(1)))
            File.WriteAllText(file, $"{own.ExportCertificatePem()}\n{key.ExportPkcs8PrivateKeyPem()}\n");
        var database = Databases.New("SQLite");
        await using var server = await GameServer.Start(new(database, Port: 0) { Certificates = Certificates.Read(file) });
        foreach (var secret in (string[])[file, database, database + "-wal"])
            if (!OperatingSystem.IsWindows())
                Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(secret));
        var hello = Payloads.Graph(new SERVER.NetPackage { commandCode = "HELLO", base64data = Payloads.Graph("") });

        using var client = new TcpClient("127.0.0.1", server.Port);
        await using var secure = new SslStream(client.GetStream(), false, (_, certificate, _, _) => certificate?.Subject == "CN=far.example");
        await secure.AuthenticateAsClientAsync("far.example");
        await TCPClient.WriteMsg(secure, hello);
        Assert.True(Payloads.FromGraph<SERVER.NetPackage>(await TCPClient.ReadMsg(secure)).result);
        Assert.True(Payloads.FromGraph<SERVER.NetPackage>(await new TCPClient("127.0.0.1", server.Port).SendData(hello)).result);

        using var web = new HttpClient(new HttpClientHandler { ServerCertificateCustomValidationCallback = (_, _, _, _) => true });
        foreach (var speech in (string[])["https", "http"])
            Assert.Equal("Hello", await web.GetStringAsync($"{speech}://127.0.0.1:{server.Port + 1}/api/DB/Hello"));

        foreach (var (address, first, isPlain) in (IEnumerable<(string, byte, bool)>)[("127.0.0.1", 22, false), ("::ffff:127.0.0.2", 80, true), ("10.0.0.1", 80, false)])
        {
            var coming = new Pipe();
            await coming.Writer.WriteAsync(new[] { first });
            var connection = new DefaultConnectionContext { RemoteEndPoint = new IPEndPoint(IPAddress.Parse(address), 1), Transport = new Duplex(coming.Reader) };
            Assert.Equal(isPlain, await Certificates.IsPlain(connection));
        }
    }

    sealed record Duplex(PipeReader Input) : IDuplexPipe
    {
        public PipeWriter Output => throw new NotSupportedException();
    }
}
