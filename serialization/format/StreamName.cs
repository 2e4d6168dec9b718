/*
 * Turns a runtime type into the pair of names by which a stream knows its class. Of works
 * recursively, so array elements and type arguments are named by the same rules as the type
 * itself, and it reduces the runtime's own library to null, which LibraryOrRuntime turns back into
 * the full name.
 */
using System.Reflection;
using System.Runtime.CompilerServices;

namespace SERIALIZATION;

/// <summary>A class as streams name it: its full name and the code module it came from, or none for the runtime's own.</summary>
readonly record struct StreamName(string Name, string? Library)
{
    const string Runtime = "mscorlib, Version=4.0.0.0, Culture=neutral, PublicKeyToken=b77a5c561934e089";

    public string LibraryOrRuntime => Library ?? Runtime;

    public static StreamName Of(Type type) => new(FullName(type), LibraryOf(type) is var library && library == Runtime ? null : library);

    static string FullName(Type type)
    {
        if (type.IsArray)
            return FullName(type.GetElementType()!) + "[]";
        if (!type.IsConstructedGenericType)
            return type.FullName!;
        // Each argument carries its own library in brackets, so List<int> ends in [[System.Int32,
        // mscorlib, ...]].
        var arguments = type.GetGenericArguments().Select(argument => $"[{FullName(argument)}, {LibraryOf(argument)}]");
        return $"{type.GetGenericTypeDefinition().FullName}[{string.Join(",", arguments)}]";
    }

    static string LibraryOf(Type type)
    {
        if (type.IsArray)
            return LibraryOf(type.GetElementType()!);
        // This mark wins over the assembly that the type lives in now.
        if (type.GetCustomAttribute<TypeForwardedFromAttribute>(inherit: false) is { } origin)
            return origin.AssemblyFullName;
        return type.Assembly == typeof(object).Assembly ? Runtime : type.Assembly.FullName!;
    }
}
