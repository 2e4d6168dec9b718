namespace SERIALIZATION;

/// <summary>
/// The name that something saved had before, so that older saves are still read: a class its full name, a field
/// or a saved operation the bare one. It stays for good, and there may be several.
/// </summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct | AttributeTargets.Enum | AttributeTargets.Field | AttributeTargets.Method, AllowMultiple = true, Inherited = false)]
public sealed class FormerNameAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}
