namespace SERIALIZATION;

/// <summary>What a stream says of a class the first time it occurs: its name and its members with their types.</summary>
sealed class ClassHead(StreamName name, params (string Name, ValueForm Form)[] members)
{
    static int _count;

    /// <summary>Where a writer keeps the record that said it.</summary>
    public readonly int Index = Interlocked.Increment(ref _count) - 1;

    public void Write(GraphWriter writer, int id)
    {
        var library = name.Library is { } module ? writer.Library(module) : 0;
        var body = writer.Body;
        body.Write(library == 0 ? RecordKind.SYSTEM_CLASS : RecordKind.CLASS);
        body.Write(id);
        body.Write(name.Name);
        body.Write(members.Length);
        foreach (var member in members)
            body.Write(member.Name);
        foreach (var member in members)
            body.Write((byte)member.Form.Kind);
        foreach (var member in members)
            member.Form.Describe(writer);
        if (library != 0)
            body.Write(library);
    }
}
