using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace ENGINE.CONTENT;

/// <summary>Makes objects of classes that are only known at run time.</summary>
static class Maker
{
    static readonly ConcurrentDictionary<Type, bool> _hasConstructor = new();

    public static bool HasConstructor(Type type) => _hasConstructor.GetOrAdd(type, static type =>
        type.IsValueType || type.GetConstructor(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, []) is not null);

    /// <summary>With the class's constructor, so that what nobody sets has its default.</summary>
    public static object New(Type type) =>
        HasConstructor(type) ? Activator.CreateInstance(type, nonPublic: true)! : RuntimeHelpers.GetUninitializedObject(type);
}
