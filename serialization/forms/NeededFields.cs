using System.Collections.Concurrent;
using System.Reflection;

namespace SERIALIZATION;

/// <summary>
/// The fields that a class says are never none. An older save may lack them, and a damaged one may have lost them: what
/// can be empty is empty then, so that nobody has to ask.
/// </summary>
sealed class NeededFields
{
    static readonly ConcurrentDictionary<Type, bool> _canBeEmpty = new();

    readonly (nint Offset, Type Type)[] _all;

    public NeededFields(Type owner)
    {
        var nullability = new NullabilityInfoContext();
        var fields = SavedFields.Of(owner).Where(field => CanBeEmpty(field.FieldType) && nullability.Create(field).ReadState == NullabilityState.NotNull).ToArray();
        _all = [.. FieldOffsets.Of(owner, fields).Zip(fields, static (offset, field) => (offset, field.FieldType))];
    }

    public void Fill(object owner)
    {
        foreach (var (offset, type) in _all)
            FieldOffsets.At<object?>(ref FieldOffsets.StartOf(owner), offset) ??= type == typeof(string) ? "" : Activator.CreateInstance(type);
    }

    static bool CanBeEmpty(Type type) => _canBeEmpty.GetOrAdd(type, static type =>
        type == typeof(string) || type is { IsClass: true, IsAbstract: false } && type.GetConstructor([]) is not null);
}
