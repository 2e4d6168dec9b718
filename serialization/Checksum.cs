using System.Security.Cryptography;

namespace SERIALIZATION;

/// <summary>
/// A checksum behind a stream, where readers of the format no longer look. Without it, a stream with a damaged
/// number or name is read as a good one.
/// </summary>
public static class Checksum
{
    public static byte[] Add(byte[] stream) => [.. stream, .. SHA256.HashData(stream)];

    /// <summary>The stream alone. What has no fitting checksum is given back as it is: damaged, or written without one.</summary>
    public static byte[] Remove(byte[] content)
    {
        var length = content.Length - SHA256.HashSizeInBytes;
        return length >= 0 && SHA256.HashData(content.AsSpan(0, length)).AsSpan().SequenceEqual(content.AsSpan(length)) ? content[..length] : content;
    }
}
