using System.Reflection;

namespace SERIALIZATION;

/// <summary>Which fields of a class are saved, and under which names.</summary>
static class SavedFields
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    public static IEnumerable<FieldInfo> Of(Type type)
    {
        for (var level = type; level is not null && level != typeof(object) && level != typeof(ValueType); level = level.BaseType)
            foreach (var field in level.GetFields(Own).Where(field => !field.IsNotSerialized).OrderBy(field => field.MetadataToken))
                yield return field;
    }

    /// <summary>The name in new streams, then those that it may have in older ones.</summary>
    public static string[] NamesOf(FieldInfo field, Type owner)
    {
        string[] names = [field.Name, .. SavedClasses.FormerNamesOf(field)];
        var level = field.DeclaringType!;
        return level == owner ? names
            : [.. SavedClasses.FormerNamesOf(level).Select(name => name[(name.LastIndexOfAny(['.', '+']) + 1)..]).Prepend(level.Name)
                .SelectMany(_ => names, (level, name) => $"{level}+{name}")];
    }
}
