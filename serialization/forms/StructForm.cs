using System.Formats.Nrbf;
using System.Runtime.CompilerServices;

namespace SERIALIZATION;

/// <summary>A value with fields.</summary>
sealed class StructForm<T>(Forms forms) : RecordForm<T> where T : struct
{
    static readonly bool _isPair = typeof(T).IsGenericType && typeof(T).GetGenericTypeDefinition() == typeof(KeyValuePair<,>);

    readonly Fields _fields = new(forms, typeof(T), StreamName.Of(typeof(T)));

    public override bool Leads => _fields.Lead;

    public override void Write(GraphWriter writer, T value, int id) => _fields.Write(writer, ref Unsafe.As<T, byte>(ref value), id);

    public override void Visit(GraphReader reader, object? raw)
    {
        if (raw is ClassRecord record)
            _fields.Visit(reader, record);
    }

    public override T Read(GraphReader reader, object? raw)
    {
        var value = default(T);
        if (IsRecord(reader, raw, out var record))
            _fields.Read(reader, record, ref Unsafe.As<T, byte>(ref value));
        return value;
    }

    /// <summary>A pair of a map is of no use without its key or its value.</summary>
    public override bool IsMissing(GraphReader reader, object? raw) => _isPair && raw is ClassRecord record && _fields.AreMissing(reader, record);
}

/// <summary>A value that borrows the members of another.</summary>
sealed class SurrogateForm<T, TForm>(Forms forms, ISurrogate<T, TForm> surrogate) : RecordForm<T> where T : struct where TForm : struct
{
    readonly Fields _fields = new(forms, typeof(TForm), StreamName.Of(typeof(T)));

    public override bool Leads => false;

    public override void Write(GraphWriter writer, T value, int id)
    {
        var form = surrogate.ToForm(value);
        _fields.Write(writer, ref Unsafe.As<TForm, byte>(ref form), id);
    }

    public override T Read(GraphReader reader, object? raw)
    {
        if (!IsRecord(reader, raw, out var record))
            return default;
        var form = default(TForm);
        _fields.Read(reader, record, ref Unsafe.As<TForm, byte>(ref form));
        return surrogate.FromForm(form);
    }
}
