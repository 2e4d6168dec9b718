using System.Net;
using System.Net.Sockets;
using GAME.NET;

namespace TESTS.ONLINE;

public class FrameTests
{
    [Theory]
    [InlineData("abc", "03 00 00 00 61 62 63")]
    [InlineData("é", "02 00 00 00 C3 A9")]
    public async Task A_frame_begins_with_its_length_in_bytes(string text, string bytes)
    {
        var stream = new MemoryStream();
        await TCPClient.WriteMsg(stream, text);

        Assert.Equal(bytes, string.Join(' ', stream.ToArray().Select(one => $"{one:X2}")));
        stream.Position = 0;
        Assert.Equal(text, await TCPClient.ReadMsg(stream));
    }

    [Fact]
    public async Task An_answer_in_pieces_is_whole_and_a_silent_or_boundless_one_is_none()
    {
        var text = new string('x', 100_000);
        Assert.Equal(text, await AnswerOf(async stream =>
        {
            await stream.WriteAsync(TCPClient.ConvertToBytes(text.Length));
            foreach (var piece in text.Chunk(30_000))
            {
                await stream.WriteAsync(TCPClient.ConvertToBytes(new string(piece)));
                await Task.Delay(5);
            }
        }));
        Assert.Equal("", await AnswerOf(stream => stream.WriteAsync(TCPClient.ConvertToBytes(0)).AsTask()));
        await Assert.ThrowsAsync<IOException>(() => AnswerOf(stream => stream.WriteAsync(TCPClient.ConvertToBytes(int.MaxValue)).AsTask()));
        await Assert.ThrowsAsync<EndOfStreamException>(() => AnswerOf(stream => stream.WriteAsync(TCPClient.ConvertToBytes(9)).AsTask()));
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => AnswerOf(_ => Task.Delay(2000)));
        Assert.Equal("", await new TCPClient("127.0.0.1", 1).SendData("nobody is there"));
    }

    /// <summary>What the game makes of a server that does this.</summary>
    static async Task<string> AnswerOf(Func<Stream, Task> server)
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        var served = Task.Run(async () =>
        {
            using var client = await listener.AcceptTcpClientAsync();
            await TCPClient.ReadMsg(client.GetStream());
            await server(client.GetStream());
        });
        return await new TCPClient("127.0.0.1", ((IPEndPoint)listener.LocalEndpoint).Port) { recieveConnectionTimeOut = 500 }.SendData("question");
    }
}
