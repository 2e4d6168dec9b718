using System.Collections.Concurrent;
using System.Reflection;

namespace ENGINE.CONTENT;

/// <summary>Every public class of the program, for content to name, in the order of assemblies and of definition.</summary>
public static class Classes
{
    static readonly Lazy<List<Type>> _all = new(Collect);
    static readonly Lazy<ILookup<string, Type>> _byName = new(() => _all.Value.SelectMany(NamesOf).ToLookup(pair => pair.Name, pair => pair.Type));
    static readonly ConcurrentDictionary<(string, Type), Type?> _found = new();
    static readonly ConcurrentDictionary<Type, Type[]> _below = new();

    public static IReadOnlyList<Type> All => _all.Value;

    /// <summary>Every class derived from another, at any depth, abstract ones included, itself excluded.</summary>
    public static IReadOnlyList<Type> Below(Type parent) =>
        _below.GetOrAdd(parent, static parent => [.. _all.Value.Where(type => type != parent && parent.IsAssignableFrom(type))]);

    /// <summary>The class of a full name, namespace included.</summary>
    public static Type? Named(string fullName) =>
        _byName.Value[fullName.Replace('+', '.')].FirstOrDefault(type => type.FullName!.Replace('+', '.') == fullName.Replace('+', '.'));

    /// <summary>The one class of that name that can stand where another is wanted. Family names may lack their prefix.</summary>
    internal static Type? Find(string name, Type wanted) => _found.GetOrAdd((name, wanted), static key =>
    {
        var (name, wanted) = key;
        if (One(_byName.Value[name], wanted) is { } exact)
            return exact;
        foreach (var prefix in PrefixesOf(wanted))
            if (One(_byName.Value[prefix + name], wanted) is { } member)
                return member;
        return null;
    });

    /// <summary>Says why a name is none of a class that can stand where another is wanted.</summary>
    internal static string Explain(string name, Type wanted, string kind) =>
        _byName.Value[name].Where(type => !type.IsAbstract && wanted.IsAssignableFrom(type)).ToArray() is { Length: > 1 } several
            ? $"several classes are called {name}: write {string.Join(" or ", several.Select(type => type.FullName))}"
            : $"there is no {kind} {name}{Closest.Hint(name, NamesFor(wanted))}";

    /// <summary>The first class of that name below another, abstract ones included.</summary>
    internal static Type? FindBase(string name, Type above) => _byName.Value[name].FirstOrDefault(above.IsAssignableFrom);

    /// <summary>What could have been written where a class is wanted.</summary>
    internal static IEnumerable<string> NamesFor(Type wanted)
    {
        var prefixes = PrefixesOf(wanted).ToArray();
        return Below(wanted).Append(wanted).Where(type => !type.IsAbstract).Select(type =>
            prefixes.FirstOrDefault(prefix => type.Name.StartsWith(prefix, StringComparison.Ordinal)) is { } prefix ? type.Name[prefix.Length..] : type.Name);
    }

    static IEnumerable<string> PrefixesOf(Type type)
    {
        for (var at = type; at is not null; at = at.BaseType)
            if (at.GetCustomAttribute<FamilyAttribute>(false) is { } family)
                yield return family.Prefix;
    }

    static Type? One(IEnumerable<Type> named, Type wanted)
    {
        Type? found = null;
        foreach (var type in named)
        {
            if (type.IsAbstract || !wanted.IsAssignableFrom(type))
                continue;
            if (found is not null)
                return null;
            found = type;
        }
        return found;
    }

    static IEnumerable<(string Name, Type Type)> NamesOf(Type type)
    {
        yield return (type.Name, type);
        if (type.DeclaringType is { } outer)
            yield return ($"{outer.Name}.{type.Name}", type);
        if (type.FullName is { } full && full != type.Name)
            yield return (full.Replace('+', '.'), type);
    }

    static List<Type> Collect()
    {
        var engine = typeof(Classes).Assembly;
        var users = new HashSet<Assembly>();
        foreach (var loaded in AppDomain.CurrentDomain.GetAssemblies())
            if (!loaded.IsDynamic && Uses(loaded))
            {
                users.Add(loaded);
                foreach (var name in loaded.GetReferencedAssemblies())
                    if (name.Name!.StartsWith(engine.GetName().Name!.Split('.')[0], StringComparison.Ordinal) && Assembly.Load(name) is var other && Uses(other))
                        users.Add(other);
            }
        return [.. users.OrderBy(user => user.GetName().Name, StringComparer.Ordinal).Prepend(engine)
            .SelectMany(assembly => assembly.GetTypes())
            .Where(type => type.IsVisible && !type.IsGenericTypeDefinition && !type.Name.StartsWith('<'))];

        bool Uses(Assembly assembly) => assembly != engine && assembly.GetReferencedAssemblies().Any(name => name.Name == engine.GetName().Name);
    }
}
