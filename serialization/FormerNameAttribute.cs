namespace SERIALIZATION;

/// <summary>
/// The full name that a saved class had before, so that older saves are still read. Once written, it stays;
/// a class may have several.
/// </summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct | AttributeTargets.Enum, AllowMultiple = true, Inherited = false)]
public sealed class FormerNameAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}
