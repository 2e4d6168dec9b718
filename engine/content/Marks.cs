namespace ENGINE.CONTENT;

/// <summary>On a list: takes the <c>/Name</c> entries of a thing, each an item whose <c>name</c> is that of the part.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class PartsAttribute : Attribute;

/// <summary>On a field that belongs to a thing, and to its copies, but that content doesn't set by name.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class UnwrittenAttribute : Attribute;

/// <summary>On a record: a list of it may be written as rows, the key before the colon and the value (or the other fields) after it.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct)]
public sealed class RowAttribute(string key, string? value = null) : Attribute
{
    public string Key => key;
    public string? Value => value;
}

/// <summary>On a base class: what the names of its family begin with, and what content leaves out.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class FamilyAttribute(string prefix) : Attribute
{
    public string Prefix => prefix;
}

/// <summary>On a node class: stands at the top of its family's graphs, and wherever nodes need one above them.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class RootAttribute : Attribute;

/// <summary>On a family's base class: a list holds the children of the node above it, not steps one after the other.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class NestedAttribute : Attribute;

/// <summary>On a node class: must be given a name, since saves remember it.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class NamedAttribute : Attribute;

/// <summary>
/// On a node class: whatever fits the field may be written where the node is wanted, with fields of the node among its own.
/// Where several classes hold the same, one that chooses is taken for what has yes and no below it.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class WrapsAttribute(string fieldName) : Attribute
{
    public string FieldName => fieldName;
}

/// <summary>On texts: the names of nodes. On numbers: children of the node, written as the names of their branches.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NodeNameAttribute : Attribute
{
    /// <summary>Also finds nodes of the graphs that embed this one.</summary>
    public bool IsAround { get; init; }
}

/// <summary>A graph that finds nodes by their names. The check asks it for every name that its steps speak of.</summary>
public interface INodeNames
{
    bool HasNode(string name, bool isAround);
}

/// <summary>
/// Anything in the content that has more to say about itself than its fields: called when everything is filled, many at the
/// same time, so none of them may change what others read.
/// </summary>
public interface IChecked
{
    void Check(Problems problems);
}

/// <summary>An asset whose checks ask who names it, by <see cref="Content.UsersOf"/>.</summary>
public interface IUsed;

/// <summary>
/// Something that knows more about its operations than their parameters say: asked about every line of the content
/// that calls one, when everything is filled.
/// </summary>
public interface ICallChecked
{
    /// <summary>The constant is none where the call passes nothing, or what its event carries.</summary>
    void CheckCall(string operation, object? constant, Problems problems);
}

/// <summary>An asset that gives names to colours. Palettes are filled before everything else.</summary>
public interface IPalette
{
    IReadOnlyDictionary<string, Color> Colors { get; }
}

/// <summary>
/// A value that reads itself from one line of text, like the range "5..8". Assets that the text names are
/// found by <see cref="Content.Get{T}"/>; they may not be filled yet.
/// </summary>
public interface IWritten<TSelf> : IWritten where TSelf : class, IWritten<TSelf>
{
    /// <summary>None when the text doesn't fit.</summary>
    static abstract TSelf? Read(string text);

    /// <summary>What would have fitted, for whoever wrote something else.</summary>
    static abstract string Wanted { get; }
}

public interface IWritten
{
    /// <summary>The line that reads as the same; none where it takes the fields to say it.</summary>
    string? Written => ToString();
}
