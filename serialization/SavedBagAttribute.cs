namespace SERIALIZATION;

/// <summary>
/// Marks a map field that others put anything into. An entry that leads to something that can't be saved
/// is left out and reported; everything else is written.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class SavedBagAttribute : Attribute;
