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

    [Fact]
    public void What_was_mistyped_is_said()
    {
        Assert.Equal((5000, null), (new Options(["--port", "5000"]).Number("port"), new Options([]).Number("port")));
        Assert.Throws<ArgumentException>(() => new Options(["--prot=5000"]));
        Assert.Throws<ArgumentException>(() => new Options(["--port=50oo"]).Number("port"));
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
        await using var server = await GameServer.Start(new(Databases.New("SQLite"), Port: 0) { Certificates = Certificates.Read(file) });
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

        foreach (var (address, first, isPlain) in (IEnumerable<(string, byte, bool)>)[("127.0.0.1", 22, false), ("::ffff:127.0.0.1", 80, true), ("10.0.0.1", 80, false)])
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
