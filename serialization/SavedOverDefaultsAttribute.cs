namespace SERIALIZATION;

/// <summary>
/// Marks a class whose objects a read makes by their constructor, so that a field that an older stream lacks has its
/// default.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class SavedOverDefaultsAttribute : Attribute;
