using System.Reflection;

namespace SERIALIZATION;

/// <summary>
/// The classes that one read may make. Numbers, texts, dates, arrays, lists, maps and sets of them need no
/// mention. Working a set out takes a while, so keep it.
/// </summary>
public sealed class AdmittedTypes
{
    readonly Dictionary<string, Type> _byName = [];

    AdmittedTypes() { }

    /// <summary>The given classes and all that their saved fields can hold, and so on.</summary>
    public static AdmittedTypes ReachableFrom(params Type[] roots)
    {
        var admitted = new AdmittedTypes();
        var program = roots.SelectMany(Parts).Select(type => type.Assembly).Distinct().SelectMany(SavedClasses.Of).ToArray();
        var open = new Stack<Type>(roots);
        var seen = new HashSet<Type>();
        while (open.TryPop(out var type))
        {
            if (type == typeof(object))
                return Of(program);
            if (seen.Add(type))
                foreach (var next in admitted.Admit(type, program))
                    open.Push(next);
        }
        return admitted;
    }

    /// <summary>Every saved class of a namespace and of those below it.</summary>
    public static AdmittedTypes In(Assembly program, string @namespace) =>
        Of(SavedClasses.Of(program).Where(type => $"{type.Namespace}.".StartsWith(@namespace + ".", StringComparison.Ordinal)));

    /// <summary>These classes alone, whatever their fields can hold.</summary>
    public static AdmittedTypes Only(params Type[] types) => Of(types);

    static AdmittedTypes Of(IEnumerable<Type> types)
    {
        var admitted = new AdmittedTypes();
        foreach (var type in types)
            admitted.Add(type);
        return admitted;
    }

    void Add(Type type)
    {
        _byName[type.FullName!] = type;
        foreach (var name in SavedClasses.FormerNamesOf(type))
            _byName.TryAdd(name, type);
    }

    internal bool Contains(Type type) => Find(type.FullName) == type;

    internal IEnumerable<Type> All => _byName.Values;

    /// <summary>Whether a name belongs to a class of ours that the program no longer has, or no longer saves.</summary>
    internal bool IsGone(string name) =>
        _byName.Values.Any(type => RootOf(type.FullName!) == RootOf(name))
        && !_byName.Values.Select(type => type.Assembly).Distinct().Any(program => program.GetType(name) is { } type && SavedClasses.IsNamed(type));

    internal Type? Find(string? name) => name is null ? null : _byName.GetValueOrDefault(name);

    /// <summary>Admits a type and gives those that it leads to.</summary>
    IEnumerable<Type> Admit(Type type, Type[] program)
    {
        if (type.HasElementType)
            return [type.GetElementType()!];
        if (type.IsGenericParameter || type == typeof(string) || type == typeof(Type) || type.IsAssignableTo(typeof(Delegate)) || Primitives.KindOf(type) != PrimitiveKind.NONE)
            return [];
        var arguments = type.GetGenericArguments();
        var definition = type.IsGenericType ? type.GetGenericTypeDefinition() : type;
        if (SavedClasses.IsNamed(type))
            Add(definition);
        else if (!type.IsAbstract)
            return arguments;
        var derived = type.IsSealed ? [] : program.Where(other => other != definition && other.IsAssignableTo(type));
        return [.. arguments, .. derived, .. SavedFields.Of(type).Select(field => field.FieldType)];
    }

    static string RootOf(string name) => name.Split('.')[0];

    /// <summary>A type, and those that it is made of.</summary>
    static IEnumerable<Type> Parts(Type type) =>
        type.HasElementType ? Parts(type.GetElementType()!) : [type, .. type.GetGenericArguments().SelectMany(Parts)];
}
