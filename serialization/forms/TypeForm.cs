using System.Formats.Nrbf;
using System.Runtime.Serialization;

namespace SERIALIZATION;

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

    public override object? Create(GraphReader reader, SerializationRecord record)
    {
        var type = (ClassRecord)record;
        return type.GetInt32(_kind) == Class && type.GetString(_text) is { } name
            ? reader.TypeOf(name)
            : throw new SerializationException("A reference to a class names none.");
    }

    public override void Fill(GraphReader reader, SerializationRecord record, object instance) { }
}
