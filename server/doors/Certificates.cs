using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;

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
        // Some systems only use a key that came in one piece with its certificate.
        return new(X509CertificateLoader.LoadPkcs12(own.Export(X509ContentType.Pkcs12), null), chain);
    }
}
