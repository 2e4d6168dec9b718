namespace SERIALIZATION;

sealed class TextForm : ValueForm<string?>
{
    public override MemberKind Kind => MemberKind.TEXT;
    public override bool Leads => false;
    public override void Write(GraphWriter writer, string? value) => writer.WriteText(value);
    public override string? Read(GraphReader reader, object? raw) => (string?)raw;
}
