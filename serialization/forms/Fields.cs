using System.Formats.Nrbf;
using System.Reflection;
using System.Reflection.Metadata;
using System.Runtime.Serialization;

namespace SERIALIZATION;

/// <summary>
/// The saved fields of a class: its own in declared order, then those of its bases under "Base+field".
/// A field that a stream lacks stays empty; what the class does not know is not looked at. Refuses a class with
/// a field that can't be saved.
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
        _all = [.. fields.Select((field, i) => Field.Of(forms, SavedFields.NamesOf(field, type), field, offsets[i]))];
        _head = new ClassHead(name, [.. _all.Select(field => (field.Names[0], field.Form))]);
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
            field.Field.Visit(reader, record.GetRawValue(field.Name));
    }

    public void Read(GraphReader reader, ClassRecord record, ref byte owner)
    {
        foreach (var field in KnownIn(record).All)
            field.Field.Read(reader, record.GetRawValue(field.Name), ref owner);
    }

    /// <summary>Whether any field holds something that can no longer be read.</summary>
    public bool AreMissing(GraphReader reader, ClassRecord record) =>
        KnownIn(record).Leading.Any(field => field.Field.IsMissing(reader, record.GetRawValue(field.Name)));

    /// <summary>Which fields the stream has. All records of a class share the name's object.</summary>
    Known KnownIn(ClassRecord record)
    {
        var (latest, name) = (_latest, record.TypeName);
        if (latest is not null && ReferenceEquals(latest.Class, name))
            return latest;
        Named[] known = [.. _all.SelectMany(field => field.Names.Where(record.HasMember).Take(1).Select(found => new Named(field, found)))];
        return _latest = new Known(name, known, [.. known.Where(one => one.Field.Form.Leads)]);
    }

    sealed record Known(TypeName Class, Named[] All, Named[] Leading);

    readonly record struct Named(Field Field, string Name);
}

abstract class Field(string[] names)
{
    /// <summary>The name that is written, then those that older streams may have.</summary>
    public readonly string[] Names = names;

    public abstract ValueForm Form { get; }
    public abstract void Write(GraphWriter writer, ref byte owner);
    public abstract void Visit(GraphReader reader, object? raw);
    public abstract void Read(GraphReader reader, object? raw, ref byte owner);
    public abstract bool IsMissing(GraphReader reader, object? raw);

    public static Field Of(Forms forms, string[] names, FieldInfo field, nint offset)
    {
        try
        {
            var form = field.IsDefined(typeof(SavedBagAttribute)) ? forms.BagOf(field.FieldType) : forms.ValueOf(field.FieldType);
            return (Field)Activator.CreateInstance(typeof(Field<>).MakeGenericType(field.FieldType), names, form, offset)!;
        }
        catch (SerializationException failure)
        {
            throw new SerializationException($"{field.DeclaringType}.{field.Name} can't be saved. Mark it [NonSerialized], or leave the class without [Serializable] if no save holds it. {failure.Message}", failure);
        }
    }
}

sealed class Field<T>(string[] names, ValueForm<T> form, nint offset) : Field(names)
{
    public override ValueForm Form => form;
    public override void Write(GraphWriter writer, ref byte owner) => form.Write(writer, FieldOffsets.At<T>(ref owner, offset));
    public override void Visit(GraphReader reader, object? raw) => form.Visit(reader, raw);
    public override void Read(GraphReader reader, object? raw, ref byte owner) => FieldOffsets.At<T>(ref owner, offset) = form.Read(reader, raw);
    public override bool IsMissing(GraphReader reader, object? raw) => form.IsMissing(reader, raw);
}
