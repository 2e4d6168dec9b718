using System.Formats.Nrbf;
using System.Runtime.CompilerServices;

namespace SERIALIZATION;

/// <summary>A value that stands in its place as a class record of its own.</summary>
abstract class RecordForm<T> : ValueForm<T> where T : struct
{
    static readonly StreamName _name = StreamName.Of(typeof(T));

    public override MemberKind Kind => _name.Library is null ? MemberKind.SYSTEM_CLASS : MemberKind.CLASS;
    public override void Describe(GraphWriter writer) => Describe(writer, _name);
    public override void Write(GraphWriter writer, T value) => Write(writer, value, writer.NewId());
    public abstract void Write(GraphWriter writer, T value, int id);
}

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

/// <summary>A value with fields.</summary>
sealed class StructForm<T>(Forms forms) : RecordForm<T> where T : struct
{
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
        if (raw is not null)
            _fields.Read(reader, (ClassRecord)raw, ref Unsafe.As<T, byte>(ref value));
        return value;
    }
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
        if (raw is null)
            return default;
        var form = default(TForm);
        _fields.Read(reader, (ClassRecord)raw, ref Unsafe.As<TForm, byte>(ref form));
        return surrogate.FromForm(form);
    }
}

/// <summary>A value or none; the stream holds the bare value.</summary>
sealed class NullableForm<T>(ValueForm<T> form) : ValueForm<T?> where T : struct
{
    public override MemberKind Kind => MemberKind.OBJECT;
    public override bool Leads => form.Leads;

    public override void Write(GraphWriter writer, T? value)
    {
        if (value is not { } some)
        {
            writer.Body.Write(RecordKind.NULL);
            return;
        }
        if (form.Kind == MemberKind.PRIMITIVE)
        {
            writer.Body.Write(RecordKind.PRIMITIVE);
            form.Describe(writer);
        }
        form.Write(writer, some);
    }

    public override void Visit(GraphReader reader, object? raw) => form.Visit(reader, raw);
    public override T? Read(GraphReader reader, object? raw) => raw is null ? null : form.Read(reader, raw);
}
