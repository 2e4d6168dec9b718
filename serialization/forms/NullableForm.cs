namespace SERIALIZATION;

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
