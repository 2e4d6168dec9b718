using System.Runtime.Serialization;

namespace SERIALIZATION;

sealed class TextForm : ValueForm<string?>
{
    public override MemberKind Kind => MemberKind.TEXT;
    public override bool Leads => false;
    public override void Write(GraphWriter writer, string? value) => writer.WriteText(value);

    public override string? Read(GraphReader reader, object? raw)
    {
        if (raw is not (null or string))
            reader.Miss(new SerializationException($"{raw} stands where a text belongs."));
        return raw as string;
    }
}
