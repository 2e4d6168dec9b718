/*
 * Writes and reads runs of elements as one-dimensional array records, for every collection form.
 * Writing is either Write with a whole span, or Begin with the exact count followed by that many
 * calls of WriteOne. Reading works on the array that the reader hands out for a record, which
 * holds either plain values or records, and passes each element to the ValueForm of T.
 */
using System.Formats.Nrbf;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace SERIALIZATION;

/// <summary>The elements of an array, a list, a set or a map, all of which stand in an array record.</summary>
sealed class Elements<T>(Forms forms)
{
    readonly ValueForm<T> _form = (ValueForm<T>)forms.ValueOf(typeof(T));

    /// <summary>
    /// Primitives, texts and plain objects have compact records of their own; everything else takes
    /// the general one, for which Begin must also write the shape and the element kind.
    /// </summary>
    RecordKind Kind => _form.Kind switch
    {
        MemberKind.PRIMITIVE => RecordKind.PRIMITIVE_ARRAY,
        MemberKind.TEXT => RecordKind.TEXT_ARRAY,
        MemberKind.OBJECT when typeof(T) == typeof(object) => RecordKind.OBJECT_ARRAY,
        _ => RecordKind.ARRAY,
    };

    public void Write(GraphWriter writer, ReadOnlySpan<T> elements, int id)
    {
        Begin(writer, elements.Length, id);
        // Bytes go out in one block instead of one call each; the reinterpretation holds because T
        // is byte in this branch.
        if (typeof(T) == typeof(byte))
            writer.Body.Write(MemoryMarshal.CreateReadOnlySpan(ref Unsafe.As<T, byte>(ref MemoryMarshal.GetReference(elements)), elements.Length));
        else
            foreach (var element in elements)
                _form.Write(writer, element);
    }

    /// <summary>Starts the array; so many elements follow.</summary>
    public void Begin(GraphWriter writer, int count, int id)
    {
        const byte Plain = 0, OfArrays = 1;
        var (body, kind) = (writer.Body, Kind);
        body.Write(kind);
        body.Write(id);
        if (kind == RecordKind.ARRAY)
        {
            body.Write(typeof(T).IsArray ? OfArrays : Plain);
            // The number of dimensions, whose single length is the count that follows.
            body.Write(1);
        }
        body.Write(count);
        // The compact records imply the element kind by their own, so only the general one states
        // it. Describe then adds the details, which texts and plain objects don't need.
        if (kind == RecordKind.ARRAY)
            body.Write((byte)_form.Kind);
        if (kind is RecordKind.ARRAY or RecordKind.PRIMITIVE_ARRAY)
            _form.Describe(writer);
    }

    public void WriteOne(GraphWriter writer, T element) => _form.Write(writer, element);

    public void Visit(GraphReader reader, object? array)
    {
        reader.Spend(array);
        // Elements that can't lead to other objects need no visit, so the loop is skipped for
        // them.
        if (reader.ElementsOf(array) is SerializationRecord?[] records && _form.Leads)
            foreach (var record in records)
                _form.Visit(reader, Bare(record));
    }

    public static int Count(GraphReader reader, object? array) => reader.ElementsOf(array).Length;

    /// <summary>Reads as many elements as the span holds.</summary>
    public void Read(GraphReader reader, object? array, Span<T> into) => Read(reader, array, into, keepPlaces: true);

    /// <summary>Reads those elements that can still be read, and says how many they are.</summary>
    public int ReadKnown(GraphReader reader, object? array, Span<T> into) => Read(reader, array, into, keepPlaces: !reader.HasMissed);

    /// <summary>
    /// With keepPlaces each element stays at its index. Without it, missing ones are skipped and
    /// the rest close up: a, missing, c gives a, c and the result 2, and what lies beyond in the
    /// span is left as it was.
    /// </summary>
    int Read(GraphReader reader, object? array, Span<T> into, bool keepPlaces)
    {
        var elements = reader.ElementsOf(array);
        // Compares exact types, because a type test would also let an int[] pass as a uint[].
        if (elements.GetType() == typeof(T[]))
            ((T[])elements).AsSpan(0, into.Length).CopyTo(into);
        else if (elements is SerializationRecord?[] records)
        {
            var count = 0;
            for (var i = 0; i < into.Length; i++)
                if (Bare(records[i]) is var raw && (keepPlaces || !_form.IsMissing(reader, raw)))
                    into[count++] = _form.Read(reader, raw);
            return count;
        }
        else
            for (var i = 0; i < into.Length; i++)
                into[i] = _form.Read(reader, elements.GetValue(i));
        return into.Length;
    }

    /// <summary>
    /// Unwraps a primitive or text that stands as a record of its own, so that forms see the same
    /// raw value as in a plain array; null and other records pass unchanged.
    /// </summary>
    static object? Bare(SerializationRecord? record) => record is PrimitiveTypeRecord bare ? bare.Value : record;
}
