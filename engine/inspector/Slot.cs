using System.Collections;
using ENGINE.CONTENT;

namespace ENGINE.INSPECTOR;

/// <summary>A value of a living object that can be seen and changed by hand, written as in the content.</summary>
sealed class Slot(string name, Type type, Func<object?> get, Action<object?> set)
{
    public string Name { get; } = name;
    public Type Type => type;
    public string Text => Writer.Write(get(), type);

    /// <summary>The authored field that it is, or is part of.</summary>
    public string Field { get; private init; } = name;

    /// <summary>Takes an item out of its list.</summary>
    public Action? Remove { get; private init; }

    /// <summary>Says what is wrong with the text, or nothing.</summary>
    public string? Change(SceneObject part, string text)
    {
        if (Typed.Read(part, type, text, out var value) is { } problem)
            return $"{Name.Trim()}: {problem}";
        set(value);
        return null;
    }

    /// <summary>Where a part stands, and whether it is there.</summary>
    public static IEnumerable<Slot> Of(SceneObject part) =>
    [
        new("at", typeof(Vector3), () => part.LocalPosition, value => part.LocalPosition = (Vector3)value!),
        new("turn", typeof(Quaternion), () => part.LocalRotation, value => part.LocalRotation = (Quaternion)value!),
        new("scale", typeof(Vector3), () => part.LocalScale, value => part.LocalScale = (Vector3)value!),
        new("active", typeof(bool), () => part.ActiveSelf, value => part.SetActive((bool)value!)),
    ];

    /// <summary>The authored fields. Below a list stand its items, and a place for one more.</summary>
    public static IEnumerable<Slot> Of(object target)
    {
        foreach (var field in Fields.Of(target.GetType()).All)
        {
            if (!Typed.CanRead(field.Type))
                continue;
            yield return new Slot(field.Name, field.Type, () => field.Info.GetValue(target), value => Set(target, field, value));
            if (field.Form.Kind != FormKind.LIST || field.Info.GetValue(target) is not IList { IsFixedSize: false } list)
                continue;
            for (var i = 0; i < list.Count; i++)
                yield return ItemOf(list, i, field);
            yield return new Slot("   new", field.Form.Item!, () => "", value => list.Add(value)) { Field = field.Name };
        }
    }

    static Slot ItemOf(IList list, int place, AuthoredField field) =>
        new($"   {place + 1}", field.Form.Item!, () => place < list.Count ? list[place] : null, value => list[place] = value) { Field = field.Name, Remove = () => list.RemoveAt(place) };

    /// <summary>Through the property of the same name, where there is one, since others may have to hear of the change.</summary>
    static void Set(object target, AuthoredField field, object? value)
    {
        var property = target.GetType().GetProperty(char.ToUpperInvariant(field.Name[0]) + field.Name[1..]);
        if (property is { CanWrite: true, SetMethod.IsPublic: true } && property.PropertyType == field.Type)
            property.SetValue(target, value);
        else
            field.Info.SetValue(target, value);
    }
}
