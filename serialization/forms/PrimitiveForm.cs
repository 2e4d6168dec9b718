using System.Formats.Nrbf;

namespace SERIALIZATION;

sealed class PrimitiveForm<T> : ValueForm<T> where T : struct
{
    readonly PrimitiveKind _kind = Primitives.KindOf(typeof(T));

    public override MemberKind Kind => MemberKind.PRIMITIVE;
    public override bool Leads => false;
    public override void Describe(GraphWriter writer) => writer.Body.Write((byte)_kind);
    public override void Write(GraphWriter writer, T value) => Primitives.Write(writer.Body, value);

    public override T Read(GraphReader reader, object? raw) => raw switch
    {
        T value => value,
        null => default,
        ClassRecord named => Read(reader, named.GetRawValue(EnumForm.Value)),
        _ => (T)Primitives.Convert(raw, typeof(T)),
    };
}
