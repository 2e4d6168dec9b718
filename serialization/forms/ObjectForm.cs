using System.Formats.Nrbf;
using System.Runtime.CompilerServices;
using System.Runtime.Serialization;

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
    public abstract object Create(GraphReader reader, SerializationRecord record);
    public abstract void Fill(GraphReader reader, SerializationRecord record, object instance);
}

/// <summary>An object of a saved class. No constructor runs.</summary>
sealed class ClassForm(Forms forms, Type type) : ObjectForm(type)
{
    readonly Fields _fields = new(forms, type, StreamName.Of(type));

    public override void Write(GraphWriter writer, object instance, int id) => _fields.Write(writer, ref FieldOffsets.StartOf(instance), id);
    public override void Visit(GraphReader reader, SerializationRecord record) => _fields.Visit(reader, (ClassRecord)record);
    public override object Create(GraphReader reader, SerializationRecord record) => RuntimeHelpers.GetUninitializedObject(Type);
    public override void Fill(GraphReader reader, SerializationRecord record, object instance) =>
        _fields.Read(reader, (ClassRecord)record, ref FieldOffsets.StartOf(instance));
}

/// <summary>A named value or a value with fields where any object may stand.</summary>
sealed class BoxForm<T>(RecordForm<T> form) : ObjectForm(typeof(T)) where T : struct
{
    public override void Write(GraphWriter writer, object instance, int id) => form.Write(writer, (T)instance, id);
    public override void Visit(GraphReader reader, SerializationRecord record) => form.Visit(reader, record);
    public override object Create(GraphReader reader, SerializationRecord record) => default(T);
    public override void Fill(GraphReader reader, SerializationRecord record, object instance) => Unsafe.Unbox<T>(instance) = form.Read(reader, record);
}

/// <summary>A class itself, as the runtime writes it: its name and its code module.</summary>
sealed class TypeForm(Forms forms) : ObjectForm(typeof(Type))
{
    const int Class = 4;

    static readonly string _name, _text, _kind, _module;
    static readonly ClassHead _head;

    static TypeForm()
    {
        // The runtime files the database's "no value" under the same record; asking for it gives the names.
        var record = new SerializationInfo(typeof(DBNull), new FormatterConverter());
#pragma warning disable SYSLIB0051
        DBNull.Value.GetObjectData(record, default);
#pragma warning restore SYSLIB0051
        var names = new List<string>();
        foreach (var entry in record)
            names.Add(entry.Name);
        (_name, _text, _kind, _module) = (record.FullTypeName, names[0], names[1], names[2]);
        var text = new TextForm();
        _head = new ClassHead(new StreamName(_name, null), (_text, text), (_kind, new PrimitiveForm<int>()), (_module, text));
    }

    public static string Name => _name;

    public override void Write(GraphWriter writer, object instance, int id)
    {
        var type = (Type)instance;
        if (!forms.IsNamed(type))
            throw new SerializationException($"{type} is not a class that is saved.");
        var name = StreamName.Of(type);
        writer.Begin(_head, id);
        writer.WriteText(name.Name);
        writer.Body.Write(Class);
        writer.WriteText(name.LibraryOrRuntime);
    }

    public override void Visit(GraphReader reader, SerializationRecord record) => Create(reader, record);

    public override object Create(GraphReader reader, SerializationRecord record)
    {
        var type = (ClassRecord)record;
        return type.GetInt32(_kind) == Class && type.GetString(_text) is { } name
            ? reader.TypeOf(name)
            : throw new SerializationException("A reference to a class names none.");
    }

    public override void Fill(GraphReader reader, SerializationRecord record, object instance) { }
}
