namespace SERIALIZATION;

/// <summary>
/// Marks a method that a saved handler may call again after a read. Handlers are kept as the object and the
/// name of its operation; one whose method lacks this mark is left out, and reported.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class SavedOperationAttribute : Attribute;
