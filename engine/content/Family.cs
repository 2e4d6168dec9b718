using System.Collections.Concurrent;
using System.Reflection;
using ENGINE.GRAPHS;

namespace ENGINE.CONTENT;

/// <summary>A node class that holds something else, which may be written in its place.</summary>
sealed record Wrapper(Type Node, AuthoredField Field, bool Chooses)
{
    /// <summary>Whether a field is the node's, among those of what it holds.</summary>
    public bool IsItsOwn(Entry field) => Fields.Of(Node)[field.Key] is { } own && own != Field;
}

/// <summary>What the marks of a family of nodes say about its graphs.</summary>
sealed class Family
{
    static readonly ConcurrentDictionary<Type, Family> _known = new();

    readonly Type _node;

    Family(Type node)
    {
        _node = node;
        IsNested = node.IsDefined(typeof(NestedAttribute), true);
        Root = Classes.Below(node).FirstOrDefault(type => type.IsDefined(typeof(RootAttribute), false));
        Wrappers =
        [
            .. from type in Classes.Below(node)
               let mark = type.GetCustomAttribute<WrapsAttribute>(false)
               where mark is not null
               select new Wrapper(type, Fields.Of(type)[mark.FieldName]!, ((GraphNode)Maker.New(type)).Flow == NodeFlow.YES_NO),
        ];
    }

    /// <summary>A list holds the children of the node above it.</summary>
    public bool IsNested { get; }

    /// <summary>The class that stands at the top.</summary>
    public Type? Root { get; }

    /// <summary>Nodes that hold something else, which may be written in their place.</summary>
    public List<Wrapper> Wrappers { get; }

    public IEnumerable<string> Names => Classes.NamesFor(_node).Concat(Wrappers.SelectMany(wrapper => Classes.NamesFor(wrapper.Field.Type)));

    public static Family Of(Type node) => _known.GetOrAdd(node, static node => new Family(node));

    /// <summary>The class that a step names: a node's, or one that a wrapper holds. Whatever has answers below it needs one that chooses.</summary>
    public (Type? Type, Wrapper? Wrapper) Find(string name, bool hasAnswers = false)
    {
        if (Classes.Find(name, _node) is { } node)
            return (node, null);
        foreach (var wrapper in Wrappers.OrderBy(wrapper => wrapper.Chooses != hasAnswers))
            if (Classes.Find(name, wrapper.Field.Type) is { } held)
                return (held, wrapper);
        return (null, null);
    }
}
