namespace SERIALIZATION;

/// <summary>The runtime's own types that every read and write takes.</summary>
static class StandardTypes
{
    static readonly Dictionary<string, Type> _byName = new Type[]
    {
        typeof(object), typeof(string), typeof(Type), typeof(List<>), typeof(Dictionary<,>), typeof(HashSet<>),
        typeof(KeyValuePair<,>), typeof(Nullable<>), typeof(SavedHandler),
    }.Concat(Primitives.Types).ToDictionary(type => type.FullName!);

    public static Type? Find(string name) => _byName.GetValueOrDefault(name);
    public static bool Has(Type type) => _byName.ContainsValue(type);
}
