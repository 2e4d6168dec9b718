namespace SERIALIZATION;

sealed class PrimitiveForm<T> : ValueForm<T> where T : struct
{
    readonly PrimitiveKind _kind = Primitives.KindOf(typeof(T));

    public override MemberKind Kind => MemberKind.PRIMITIVE;
    public override bool Leads => false;
    public override void Describe(GraphWriter writer) => writer.Body.Write((byte)_kind);
    public override void Write(GraphWriter writer, T value) => Primitives.Write(writer.Body, value);

    public override T Read(GraphReader reader, object? raw) => raw is T value ? value : EnumForm.Number<T>(reader, raw);
}
