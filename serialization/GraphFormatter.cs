using System.Runtime.Serialization;

namespace SERIALIZATION;

/// <summary>Writes a graph of objects as bytes in the MS-NRBF format, and reads it back.</summary>
public sealed class GraphFormatter(Forms forms)
{
    /// <summary>Tells another class than the one a stream names. What it gives must still be admitted.</summary>
    public SerializationBinder? Binder { get; init; }

    /// <summary>Longer streams are refused unread.</summary>
    public int MaxBytes { get; init; } = 256 << 20;

    /// <summary>Told the key of each entry that a <see cref="SavedBagAttribute"/> left out, and why.</summary>
    public event Action<object, string>? LeftOut;

    /// <summary>Fails with a <see cref="SerializationException"/> where the graph holds what can't be saved.</summary>
    public byte[] Serialize(object root) => new GraphWriter(forms, LeftOut).Write(root);

    /// <summary>Fails before any object is made when the stream is damaged or names a class that is not admitted.</summary>
    public object Deserialize(byte[] stream, AdmittedTypes admitted)
    {
        if (stream.Length > MaxBytes)
            throw new SerializationException($"{stream.Length} bytes are more than the {MaxBytes} that are read.");
        return new GraphReader(forms, admitted, Binder).Read(stream);
    }
}
