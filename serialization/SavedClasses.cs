using System.Collections.Concurrent;
using System.Reflection;

namespace SERIALIZATION;

/// <summary>Which of the program's own classes may stand in a stream.</summary>
static class SavedClasses
{
    static readonly ConcurrentDictionary<Assembly, Type[]> _all = new();

    /// <summary>Marked [Serializable], and none of the runtime's: only a few of these have a form here.</summary>
    public static bool IsSaved(Type type) => type.IsSerializable && !IsRuntime(type.Assembly) && !type.IsAssignableTo(typeof(Delegate));

    public static Type[] Of(Assembly assembly) => IsRuntime(assembly) ? [] : _all.GetOrAdd(assembly, from => [.. from.GetTypes().Where(IsSaved)]);

    static bool IsRuntime(Assembly assembly) => assembly.GetName().Name is { } name && (name.StartsWith("System.", StringComparison.Ordinal) || name == "mscorlib");
}
