using System.Formats.Nrbf;
using System.Runtime.CompilerServices;

namespace SERIALIZATION;

/// <summary>
/// How the objects of one class are written, and made from their records: first all are found and checked,
/// then all are created, then all are filled, maps and sets last, since these ask their keys.
/// </summary>
abstract class ObjectForm(Type type) : IRecordForm
{
    public readonly Type Type = type;

    public virtual bool FillsLast => false;

    public abstract void Write(GraphWriter writer, object instance, int id);
    public abstract void Visit(GraphReader reader, SerializationRecord record);

    /// <summary>None for a reference to a class that is gone.</summary>
    public abstract object? Create(GraphReader reader, SerializationRecord record);
    public abstract void Fill(GraphReader reader, SerializationRecord record, object instance);
}

/// <summary>An object of a saved class. No constructor runs, unless the class asks for it.</summary>
sealed class ClassForm(Forms forms, Type type) : ObjectForm(type)
{
    readonly Fields _fields = new(forms, type, StreamName.Of(type));
    readonly Lazy<NeededFields> _needed = new(() => new NeededFields(type));
    readonly bool _hasDefaults = type.IsDefined(typeof(SavedOverDefaultsAttribute), inherit: false);

    public override void Write(GraphWriter writer, object instance, int id) => _fields.Write(writer, ref FieldOffsets.StartOf(instance), id);
    public override void Visit(GraphReader reader, SerializationRecord record) => _fields.Visit(reader, (ClassRecord)record);
    public override object Create(GraphReader reader, SerializationRecord record) =>
        _hasDefaults ? Activator.CreateInstance(Type, nonPublic: true)! : RuntimeHelpers.GetUninitializedObject(Type);

    public override void Fill(GraphReader reader, SerializationRecord record, object instance)
    {
        _fields.Read(reader, (ClassRecord)record, ref FieldOffsets.StartOf(instance));
        if (reader.ForgivesGaps)
            _needed.Value.Fill(instance);
    }
}

/// <summary>A named value or a value with fields where any object may stand.</summary>
sealed class BoxForm<T>(RecordForm<T> form) : ObjectForm(typeof(T)) where T : struct
{
    public override void Write(GraphWriter writer, object instance, int id) => form.Write(writer, (T)instance, id);
    public override void Visit(GraphReader reader, SerializationRecord record) => form.Visit(reader, record);
    public override object Create(GraphReader reader, SerializationRecord record) => default(T);
    public override void Fill(GraphReader reader, SerializationRecord record, object instance) => Unsafe.Unbox<T>(instance) = form.Read(reader, record);
}
