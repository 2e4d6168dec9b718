namespace SERIALIZATION;

/// <summary>How a value of one type stands as a member of an object or an element of an array.</summary>
abstract class ValueForm
{
    public abstract MemberKind Kind { get; }

    /// <summary>Writes what a class record says of such a member beyond its kind.</summary>
    public virtual void Describe(GraphWriter writer) { }

    /// <summary>Whether such a value can lead to other objects.</summary>
    public virtual bool Leads => true;

    protected static void Describe(GraphWriter writer, StreamName name)
    {
        writer.Body.Write(name.Name);
        if (name.Library is { } library)
            writer.Body.Write(writer.Library(library));
    }
}

/// <summary>
/// Reading goes over the raw values (null, a primitive, a text or a record) twice: <see cref="Visit"/> finds
/// and checks the objects they lead to, <see cref="Read"/> gives the value when all of these exist.
/// </summary>
abstract class ValueForm<T> : ValueForm
{
    public abstract void Write(GraphWriter writer, T value);
    public abstract T Read(GraphReader reader, object? raw);
    public virtual void Visit(GraphReader reader, object? raw) { }

    /// <summary>Whether something stands there that can no longer be read.</summary>
    public virtual bool IsMissing(GraphReader reader, object? raw) => false;
}
