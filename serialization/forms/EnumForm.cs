using System.Formats.Nrbf;
using System.Runtime.CompilerServices;
using System.Runtime.Serialization;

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

    public override T Read(GraphReader reader, object? raw)
    {
        var number = EnumForm.Number<TNumber>(reader, raw);
        return Unsafe.As<TNumber, T>(ref number);
    }
}

static class EnumForm
{
    /// <summary>What the runtime calls the number within a named value.</summary>
    public const string Value = "value__";

    /// <summary>The number that stands there, bare or named. What is within a named value is not looked into again.</summary>
    public static T Number<T>(GraphReader reader, object? raw) where T : struct
    {
        var bare = raw is ClassRecord named && named.HasMember(Value) ? named.GetRawValue(Value) : raw;
        if (bare is null)
            return default;
        if (bare is T number)
            return number;
        try
        {
            return (T)Primitives.Convert(bare, typeof(T));
        }
        catch (Exception failure) when (failure is InvalidCastException or FormatException or OverflowException)
        {
            reader.Miss(new SerializationException($"{bare} stands where a {typeof(T)} belongs."));
            return default;
        }
    }
}
