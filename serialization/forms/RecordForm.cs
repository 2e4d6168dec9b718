using System.Diagnostics.CodeAnalysis;
using System.Formats.Nrbf;
using System.Runtime.Serialization;

namespace SERIALIZATION;

/// <summary>A value that stands in its place as a class record of its own.</summary>
abstract class RecordForm<T> : ValueForm<T> where T : struct
{
    static readonly StreamName _name = StreamName.Of(typeof(T));

    public override MemberKind Kind => _name.Library is null ? MemberKind.SYSTEM_CLASS : MemberKind.CLASS;
    public override void Describe(GraphWriter writer) => Describe(writer, _name);
    public override void Write(GraphWriter writer, T value) => Write(writer, value, writer.NewId());
    public abstract void Write(GraphWriter writer, T value, int id);

    protected static bool IsRecord(GraphReader reader, object? raw, [NotNullWhen(true)] out ClassRecord? record)
    {
        record = raw as ClassRecord;
        if (raw is not null && record is null)
            reader.Miss(new SerializationException($"{raw} stands where a {typeof(T)} belongs."));
        return record is not null;
    }
}
