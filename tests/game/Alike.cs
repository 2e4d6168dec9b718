/*
 * Finds the first difference between two object graphs and describes it, so that a test can show
 * what was lost in a round trip. Differ tries its cases from top to bottom: special rules for
 * empty values, numbers, rotations, scene objects, assets, delegates and sequences come first,
 * then the types must match, and only then are fields compared. It calls itself for elements and
 * fields and puts the field name in front of what it finds, as in "size: X: 1 is 2". Null and an
 * empty string count as equal, and an asset without a name, or with a dot in it, is compared by
 * content.
 */
using System.Collections;
using System.Reflection;
using ENGINE;
using ENGINE.CONTENT;

namespace TESTS.GAME;

/// <summary>Compares two values field by field, private ones too. Assets that stand by themselves are the same or not.</summary>
static class Alike
{
    /// <summary>Where they differ first, or nothing.</summary>
    public static string? Differ(object? one, object? other) => (one, other) switch
    {
        (null or "", null or "") => null,
        (null, _) or (_, null) => $"{one ?? "none"} is {other ?? "none"}",
        (float a, float b) => MathF.Abs(a - b) <= 1e-4f * MathF.Max(1, MathF.Abs(a)) ? null : $"{a} is {b}",
        (Quaternion a, Quaternion b) => Maths.Angles(a) is var was && Maths.Angles(b) is var now && Vector3.Distance(was, now) < 0.01f ? null : $"{was} is {now}",
        (SceneObject or SceneComponent, _) => one == other ? null : $"{one} is {other}",
        (Asset a, Asset b) when a == b => null,
        (Asset { Name: var name }, Asset) when name.Length > 0 && !name.Contains('.') => $"{name} is another",
        (Delegate a, Delegate b) => a.Method == b.Method ? null : "another operation",
        (IEnumerable a and not string, IEnumerable b) when a.Cast<object?>().ToList() is var left && b.Cast<object?>().ToList() is var right =>
            left.Count != right.Count ? $"{left.Count} are {right.Count}" : left.Zip(right, Differ).FirstOrDefault(found => found is not null),
        _ when one.GetType() != other.GetType() => $"{one.GetType().Name} is {other.GetType().Name}",
        _ when one is string or Enum || one.GetType().IsPrimitive => one.Equals(other) ? null : $"{one} is {other}",
        _ => FieldsOf(one).Select(field => Differ(field.GetValue(one), field.GetValue(other)) is { } found ? $"{field.Name}: {found}" : null).FirstOrDefault(found => found is not null),
    };

    /// <summary>
    /// Fields marked as not serialized are left out, and so are those of Asset itself, such as its
    /// name.
    /// </summary>
    static IEnumerable<FieldInfo> FieldsOf(object value)
    {
        // Climbs from type to type because reflection doesn't return the private fields of a base
        // class when asked for those of a derived one.
        for (var type = value.GetType(); type is not null && type != typeof(Asset); type = type.BaseType)
            foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                if (!field.IsNotSerialized)
                    yield return field;
    }
}
