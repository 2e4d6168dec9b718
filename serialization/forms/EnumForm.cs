using System.Formats.Nrbf;
using System.Runtime.CompilerServices;

namespace SERIALIZATION;

/// <summary>A named value: a record whose one member is the number.</summary>
sealed class EnumForm<T, TNumber> : RecordForm<T> where T : struct, Enum where TNumber : struct
{
    readonly ClassHead _head = new(StreamName.Of(typeof(T)), (EnumForm.Value, new PrimitiveForm<TNumber>()));

    public override bool Leads => false;

    public override void Write(GraphWriter writer, T value, int id)
    {
        writer.Begin(_head, id);
        Primitives.Write(writer.Body, Unsafe.As<T, TNumber>(ref value));
    }

    public override T Read(GraphReader reader, object? raw) => raw switch
    {
        null => default,
        ClassRecord record => Read(reader, record.GetRawValue(EnumForm.Value)),
        TNumber number => Unsafe.As<TNumber, T>(ref number),
        _ => (T)Enum.ToObject(typeof(T), Primitives.Convert(raw, typeof(TNumber))),
    };
}

static class EnumForm
{
    /// <summary>What the runtime calls the number within a named value.</summary>
    public const string Value = "value__";
}
