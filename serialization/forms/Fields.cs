using System.Formats.Nrbf;
using System.Reflection;
using System.Reflection.Emit;

namespace SERIALIZATION;

/// <summary>
/// The saved fields of a class: its own in declared order, then those of its bases under "Base+field".
/// A field that a stream lacks stays empty; what the class does not know is not looked at.
/// </summary>
sealed class Fields<T>
{
    readonly Field<T>[] _all, _leading;
    readonly ClassHead _head;

    public Fields(Forms forms, StreamName name)
    {
        _all = [.. SavedFields.Of(typeof(T)).Select(field => Field<T>.Of(forms, field))];
        _leading = [.. _all.Where(field => field.Form.Leads)];
        _head = new ClassHead(name, [.. _all.Select(field => (field.Name, field.Form))]);
    }

    /// <summary>Whether any field can lead to other objects.</summary>
    public bool Lead => _leading.Length > 0;

    public void Write(GraphWriter writer, ref T owner, int id)
    {
        writer.Begin(_head, id);
        foreach (var field in _all)
            field.Write(writer, ref owner);
    }

    public void Visit(GraphReader reader, ClassRecord record)
    {
        foreach (var field in _leading)
            if (record.HasMember(field.Name))
                field.Visit(reader, record.GetRawValue(field.Name));
    }

    public void Read(GraphReader reader, ClassRecord record, ref T owner)
    {
        foreach (var field in _all)
            if (record.HasMember(field.Name))
                field.Read(reader, record.GetRawValue(field.Name), ref owner);
    }
}

/// <summary>Which fields of a class are saved, and under which names.</summary>
static class SavedFields
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    public static IEnumerable<FieldInfo> Of(Type type)
    {
        for (var level = type; level is not null && level != typeof(object) && level != typeof(ValueType); level = level.BaseType)
            foreach (var field in level.GetFields(Own).Where(field => !field.IsNotSerialized).OrderBy(field => field.MetadataToken))
                yield return field;
    }

    public static string NameOf(FieldInfo field, Type owner) =>
        field.DeclaringType == owner ? field.Name : $"{field.DeclaringType!.Name}+{field.Name}";
}

abstract class Field<TOwner>(string name)
{
    public readonly string Name = name;

    public abstract ValueForm Form { get; }
    public abstract void Write(GraphWriter writer, ref TOwner owner);
    public abstract void Visit(GraphReader reader, object? raw);
    public abstract void Read(GraphReader reader, object? raw, ref TOwner owner);

    public static Field<TOwner> Of(Forms forms, FieldInfo field)
    {
        var form = field.IsDefined(typeof(SavedBagAttribute)) ? forms.BagOf(field.FieldType) : forms.ValueOf(field.FieldType);
        return (Field<TOwner>)Activator.CreateInstance(typeof(Field<,>).MakeGenericType(typeof(TOwner), field.FieldType), field, form)!;
    }
}

sealed class Field<TOwner, TValue>(FieldInfo field, ValueForm<TValue> form) : Field<TOwner>(SavedFields.NameOf(field, typeof(TOwner)))
{
    delegate ref TValue Place(ref TOwner owner);

    readonly Place _place = Find(field);

    public override ValueForm Form => form;
    public override void Write(GraphWriter writer, ref TOwner owner) => form.Write(writer, _place(ref owner));
    public override void Visit(GraphReader reader, object? raw) => form.Visit(reader, raw);
    public override void Read(GraphReader reader, object? raw, ref TOwner owner) => _place(ref owner) = form.Read(reader, raw);

    /// <summary>Reflection is too slow for thousands of objects; this is one instruction.</summary>
    static Place Find(FieldInfo field)
    {
        var method = new DynamicMethod(field.Name, typeof(TValue).MakeByRefType(), [typeof(TOwner).MakeByRefType()], typeof(TOwner).Module, skipVisibility: true);
        var code = method.GetILGenerator();
        code.Emit(OpCodes.Ldarg_0);
        if (!typeof(TOwner).IsValueType)
            code.Emit(OpCodes.Ldind_Ref);
        code.Emit(OpCodes.Ldflda, field);
        code.Emit(OpCodes.Ret);
        return method.CreateDelegate<Place>();
    }
}
