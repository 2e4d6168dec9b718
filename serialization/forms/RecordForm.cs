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
