using System.Formats.Nrbf;
using System.Reflection;
using System.Reflection.Metadata;

namespace SERIALIZATION;

/// <summary>
/// The saved fields of a class: its own in declared order, then those of its bases under "Base+field".
/// A field that a stream lacks stays empty; what the class does not know is not looked at.
/// </summary>
sealed class Fields
{
    readonly Field[] _all;
    readonly ClassHead _head;
    Known? _latest;

    public Fields(Forms forms, Type type, StreamName name)
    {
        var fields = SavedFields.Of(type).ToArray();
        var offsets = FieldOffsets.Of(type, fields);
        _all = [.. fields.Select((field, i) => Field.Of(forms, SavedFields.NameOf(field, type), field, offsets[i]))];
        _head = new ClassHead(name, [.. _all.Select(field => (field.Name, field.Form))]);
    }

    /// <summary>Whether any field can lead to other objects.</summary>
    public bool Lead => _all.Any(one => one.Form.Leads);

    public void Write(GraphWriter writer, ref byte owner, int id)
    {
        writer.Begin(_head, id);
        foreach (var field in _all)
            field.Write(writer, ref owner);
    }

    public void Visit(GraphReader reader, ClassRecord record)
    {
        foreach (var field in KnownIn(record).Leading)
            field.Visit(reader, record.GetRawValue(field.Name));
    }

    public void Read(GraphReader reader, ClassRecord record, ref byte owner)
    {
        foreach (var field in KnownIn(record).All)
            field.Read(reader, record.GetRawValue(field.Name), ref owner);
    }

    /// <summary>Which fields the stream has. All records of a class share the name's object.</summary>
    Known KnownIn(ClassRecord record)
    {
        var (latest, name) = (_latest, record.TypeName);
        if (latest is not null && ReferenceEquals(latest.Class, name))
            return latest;
        Field[] known = [.. _all.Where(field => record.HasMember(field.Name))];
        return _latest = new Known(name, known, [.. known.Where(field => field.Form.Leads)]);
    }

    sealed record Known(TypeName Class, Field[] All, Field[] Leading);
}

abstract class Field(string name)
{
    public readonly string Name = name;

    public abstract ValueForm Form { get; }
    public abstract void Write(GraphWriter writer, ref byte owner);
    public abstract void Visit(GraphReader reader, object? raw);
    public abstract void Read(GraphReader reader, object? raw, ref byte owner);

    public static Field Of(Forms forms, string name, FieldInfo field, nint offset)
    {
        var form = field.IsDefined(typeof(SavedBagAttribute)) ? forms.BagOf(field.FieldType) : forms.ValueOf(field.FieldType);
        return (Field)Activator.CreateInstance(typeof(Field<>).MakeGenericType(field.FieldType), name, form, offset)!;
    }
}

sealed class Field<T>(string name, ValueForm<T> form, nint offset) : Field(name)
{
    public override ValueForm Form => form;
    public override void Write(GraphWriter writer, ref byte owner) => form.Write(writer, FieldOffsets.At<T>(ref owner, offset));
    public override void Visit(GraphReader reader, object? raw) => form.Visit(reader, raw);
    public override void Read(GraphReader reader, object? raw, ref byte owner) => FieldOffsets.At<T>(ref owner, offset) = form.Read(reader, raw);
}
