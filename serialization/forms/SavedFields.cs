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

    public static string NameOf(FieldInfo field, Type owner) =>
        field.DeclaringType == owner ? field.Name : $"{field.DeclaringType!.Name}+{field.Name}";
}
