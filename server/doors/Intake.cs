using System.Buffers;
using System.IO.Pipelines;

namespace SERVER;

/// <summary>Reads requests. Each is looked at once all of it has come: whoever sends theirs slowly, or only announces it, stands in nobody's way.</summary>
static class Intake
{
    /// <summary>No message is longer. That is a save of 6.7 MB, packed three times.</summary>
    public const int MostBytes = 16 << 20;

    /// <summary>Of its own: the shared one keeps an array for each thread that ever had one.</summary>
    static readonly ArrayPool<byte> _memory = ArrayPool<byte>.Create(MostBytes, Environment.ProcessorCount);

    /// <summary>Makes something of a message of at most so many bytes. It may be shorter only if it isn't announced.</summary>
    public static async Task<T> Read<T>(PipeReader input, int length, bool isAnnounced, Func<ArraySegment<byte>, T> make, CancellationToken patience)
    {
        var come = (await input.ReadAtLeastAsync(length, patience)).Buffer;
        var message = come.Slice(0, Math.Min(come.Length, length));
        var count = (int)message.Length;
        var bytes = _memory.Rent(count);
        try
        {
            message.CopyTo(bytes);
            input.AdvanceTo(message.End);
            return count == length || !isAnnounced ? make(new(bytes, 0, count)) : throw new Refusal(Refusal.Unknown);
        }
        finally
        {
            _memory.Return(bytes);
        }
    }
}
