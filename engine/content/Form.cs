/*
 * Sorts types by the way their values are written, so that a reader can go by Kind and need not
 * inspect the type itself. Of hands out a cached Form, whose constructor works out everything by
 * reflection; its properties have no setters, so threads can share it. To read a list, fill what
 * NewList gives and pass it through Finished, which turns it into a value that fits the field.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using ENGINE.GRAPHS;

namespace ENGINE.CONTENT;

enum FormKind { WORD, POINTER, REFERENCE, RECORD, LIST, MAP, LAYERS, CURVE, EVENT, GRAPH }

/// <summary>How values of a type are written, worked out once for each.</summary>
sealed class Form
{
    static readonly ConcurrentDictionary<Type, Form> _known = new();

    readonly Type? _listType;

    /// <summary>
    /// Nullable is taken off first: for int? the Form has int as its Type, though it is cached
    /// under int? as an entry of its own.
    /// </summary>
    public static Form Of(Type type) => _known.GetOrAdd(type, static type => new Form(Nullable.GetUnderlyingType(type) ?? type));

    Form(Type type)
    {
        Type = type;
        Kind = KindOf(type);
        IsAsset = typeof(Asset).IsAssignableFrom(type);
        Self = SelfReaderOf(type);
        if (Kind == FormKind.LIST)
        {
            Item = type.IsArray ? type.GetElementType()! : type.GetGenericArguments()[0];
            _listType = typeof(List<>).MakeGenericType(Item);
        }
    }

    public Type Type { get; }
    public FormKind Kind { get; }
    public bool IsAsset { get; }

    /// <summary>What a list holds.</summary>
    public Type? Item { get; }

    /// <summary>Reads a value that knows itself how it is written, and says what it wants.</summary>
    public (Func<string, object?> Read, string Wanted)? Self { get; }

    public IList NewList() => (IList)Activator.CreateInstance(_listType!)!;

    public object Finished(IList list)
    {
        // A List also fits a field of type IReadOnlyList, so only an array needs a copy.
        if (!Type.IsArray)
            return list;
        var array = Array.CreateInstance(Item!, list.Count);
        list.CopyTo(array, 0);
        return array;
    }

    static FormKind KindOf(Type type)
    {
        var open = type.IsGenericType ? type.GetGenericTypeDefinition() : null;
        // The first match wins, so the order counts: IReadOnlyList is itself an interface and must
        // be met as a LIST before the interface test would make it a REFERENCE.
        return Words.Knows(type) || type == typeof(Color) ? FormKind.WORD
            : type == typeof(LayerMask) ? FormKind.LAYERS
            : type == typeof(Curve) ? FormKind.CURVE
            : typeof(SceneEventBase).IsAssignableFrom(type) ? FormKind.EVENT
            : typeof(GraphNode).IsAssignableFrom(type) ? FormKind.GRAPH
            : type.IsArray || open == typeof(List<>) || open == typeof(IReadOnlyList<>) ? FormKind.LIST
            : open == typeof(Dictionary<,>) ? FormKind.MAP
            : typeof(Asset).IsAssignableFrom(type) || type.IsInterface ? FormKind.REFERENCE
            : type == typeof(SceneObject) || typeof(SceneComponent).IsAssignableFrom(type) || open == typeof(Link<>) ? FormKind.POINTER
            : FormKind.RECORD;
    }

    static (Func<string, object?>, string)? SelfReaderOf(Type type) =>
        type.GetInterfaces().Any(face => face.IsGenericType && face.GetGenericTypeDefinition() == typeof(IWritten<>))
            ? ((Func<string, object?>, string))typeof(Form).GetMethod(nameof(SelfReader), BindingFlags.Static | BindingFlags.NonPublic)!.MakeGenericMethod(type).Invoke(null, null)!
            : null;

    /// <summary>
    /// The constraint gives access to the static members of T; SelfReaderOf binds T at run time,
    /// and a type that breaks the constraint makes MakeGenericMethod throw.
    /// </summary>
    static (Func<string, object?>, string) SelfReader<T>() where T : class, IWritten<T> => (T.Read, T.Wanted);
}
