using System.Net;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Server.Kestrel.Core;

namespace SERVER;

/// <summary>What a server shows to games from elsewhere: its certificate, and those that vouch for it.</summary>
public sealed record Certificates(X509Certificate2 Own, X509Certificate2Collection Chain)
{
    /// <summary>A PEM file with all certificates, the server's own first, and its key.</summary>
    public static Certificates Read(string file)
    {
        var chain = new X509Certificate2Collection();
        chain.ImportFromPemFile(file);
        using var own = X509Certificate2.CreateFromPemFile(file);
        if (chain.Count == 0)
            throw new CryptographicException($"There is no certificate in \"{file}\".");
        chain.RemoveAt(0);
        OwnFile.Keep(file);
        // Some systems only use a key that came in one piece with its certificate.
        return new(X509CertificateLoader.LoadPkcs12(own.Export(X509ContentType.Pkcs12), null), chain);
    }

    /// <summary>Games from elsewhere speak securely or not at all. Those on this machine know nothing of its certificate, and may speak plainly.</summary>
    public void Guard(ListenOptions door)
    {
        ConnectionDelegate plain = null!;
        door.Use(secure => async connection => await (await IsPlain(connection) ? plain : secure)(connection));
        door.UseHttps(tls => (tls.ServerCertificate, tls.ServerCertificateChain) = (Own, Chain));
        door.Use(inside => plain = inside);
    }

    /// <summary>
    /// A secure connection begins with a byte that no other does: the web begins with a letter, and a command with its length, a
    /// multiple of four as that of all Base64.
    /// </summary>
    public static async Task<bool> IsPlain(ConnectionContext connection)
    {
        const byte Handshake = 22;
        // A machine has more addresses for itself than the one that is known in both kinds.
        if (connection.RemoteEndPoint is not IPEndPoint { Address: var address } || !IPAddress.IsLoopback(address.IsIPv4MappedToIPv6 ? address.MapToIPv4() : address))
            return false;
        using var patience = CancellationTokenSource.CreateLinkedTokenSource(connection.ConnectionClosed);
        patience.CancelAfter(GameServer.Patience);
        var begun = await connection.Transport.Input.ReadAsync(patience.Token);
        connection.Transport.Input.AdvanceTo(begun.Buffer.Start);
        return begun.Buffer.FirstSpan is not [Handshake, ..];
    }
}
