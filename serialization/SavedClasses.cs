using System.Collections.Concurrent;
using System.Reflection;

namespace SERIALIZATION;

/// <summary>Which of the program's own classes may stand in a stream.</summary>
static class SavedClasses
{
    static readonly ConcurrentDictionary<Assembly, Type[]> _all = new();

    /// <summary>
    /// Those marked [Serializable], and what others derive from, of which a list may be. None of the runtime's:
    /// only a few of these have a form here.
    /// </summary>
    public static bool IsNamed(Type type) =>
        (type.IsSerializable || type.IsAbstract) && !IsRuntime(type.Assembly) && !type.IsAssignableTo(typeof(Delegate));

    public static Type[] Of(Assembly assembly) => IsRuntime(assembly) ? [] : _all.GetOrAdd(assembly, from => [.. from.GetTypes().Where(IsNamed)]);

    public static IEnumerable<string> FormerNamesOf(MemberInfo member) => member.GetCustomAttributes<FormerNameAttribute>(inherit: false).Select(former => former.Name);

    public static bool IsRuntime(Assembly assembly) => assembly.GetName().Name is { } name && (name.StartsWith("System.", StringComparison.Ordinal) || name == "mscorlib");
}
