using System.Formats.Nrbf;
using System.Runtime.Serialization;

namespace SERIALIZATION;

/// <summary>An object that is written once, wherever it is referred to from.</summary>
class ReferenceForm<T>(Forms forms) : ValueForm<T?> where T : class
{
    static readonly StreamName _name = StreamName.Of(typeof(T));

    /// <summary>Whether a text or a bare number fits as well.</summary>
    static readonly bool _open = !typeof(T).IsSealed && !typeof(T).IsArray && typeof(T).IsAssignableFrom(typeof(int)) || typeof(T).IsAssignableFrom(typeof(string));

    ObjectForm? _latest;

    public override MemberKind Kind =>
        _open || typeof(T).IsInterface ? MemberKind.OBJECT
        : typeof(T) == typeof(object[]) ? MemberKind.OBJECT_ARRAY
        : typeof(T) == typeof(string[]) ? MemberKind.TEXT_ARRAY
        : ElementKind != PrimitiveKind.NONE ? MemberKind.PRIMITIVE_ARRAY
        : _name.Library is null ? MemberKind.SYSTEM_CLASS : MemberKind.CLASS;

    static PrimitiveKind ElementKind => typeof(T).IsArray ? Primitives.KindOf(typeof(T).GetElementType()!) : PrimitiveKind.NONE;

    public override void Describe(GraphWriter writer)
    {
        if (Kind == MemberKind.PRIMITIVE_ARRAY)
            writer.Body.Write((byte)ElementKind);
        else if (Kind is MemberKind.SYSTEM_CLASS or MemberKind.CLASS)
            Describe(writer, _name);
    }

    public override void Write(GraphWriter writer, T? value)
    {
        if (value is null)
            writer.Body.Write(RecordKind.NULL);
        else if (!_open || !TryWriteBare(writer, value))
            writer.Refer(value, FormOf(value));
    }

    public override void Visit(GraphReader reader, object? raw)
    {
        if (raw is SerializationRecord record)
            reader.Visit(record, typeof(T));
        else if (raw is not (null or T))
            reader.Miss(new SerializationException($"A {raw.GetType()} stands where a {typeof(T)} belongs."));
    }

    public override T? Read(GraphReader reader, object? raw) => (raw is SerializationRecord record ? reader.ObjectOf(record) : raw) as T;
    public override bool IsMissing(GraphReader reader, object? raw) => raw is not null && Read(reader, raw) is null;

    protected virtual IRecordForm FormOf(T value)
    {
        // Nearly always the class of the one before.
        var latest = _latest;
        return latest?.Type == value.GetType() ? latest : _latest = forms.ObjectOf(value.GetType());
    }

    static bool TryWriteBare(GraphWriter writer, object value)
    {
        if (value is string text)
        {
            writer.WriteText(text);
            return true;
        }
        var kind = Primitives.KindOf(value.GetType());
        if (kind == PrimitiveKind.NONE)
            return false;
        writer.Body.Write(RecordKind.PRIMITIVE);
        writer.Body.Write((byte)kind);
        Primitives.WriteBoxed(writer.Body, value);
        return true;
    }
}
