using System.Runtime.Serialization;

namespace SERIALIZATION;

/// <summary>Writes a graph of objects as bytes in the MS-NRBF format, and reads it back.</summary>
public sealed class GraphFormatter(Forms forms)
{
    /// <summary>Tells another class than the one a stream names. What it gives must still be admitted.</summary>
    public SerializationBinder? Binder { get; init; }

    /// <summary>Longer streams are refused unread.</summary>
    public int MaxBytes { get; init; } = 256 << 20;

    /// <summary>
    /// Told what a read doesn't find in the program's classes any more: a class that is gone, a field that holds
    /// something else now. All the rest is read. Without it, such a stream is refused.
    /// </summary>
    public Action<string>? Missed { get; init; }

    /// <summary>Told the key of each entry that a <see cref="SavedBagAttribute"/> left out, the name of each handler that can't be saved, and why.</summary>
    public event Action<object, string>? LeftOut;

    /// <summary>Fails with a <see cref="SerializationException"/> where the graph holds what can't be saved.</summary>
    public byte[] Serialize(object root) => new GraphWriter(forms, LeftOut).Write(root);

    /// <summary>
    /// Fails before any object is made when the stream is damaged, names a class that is not admitted, or holds
    /// something else than what is wanted.
    /// </summary>
    public object Deserialize(byte[] stream, AdmittedTypes admitted, Type? wanted = null)
    {
        if (stream.Length > MaxBytes)
            throw new SerializationException($"{stream.Length} bytes are more than the {MaxBytes} that are read.");
        return new GraphReader(forms, admitted, Binder, Missed).Read(stream, wanted ?? typeof(object));
    }
}
