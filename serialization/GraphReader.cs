using System.Formats.Nrbf;
using System.Reflection.Metadata;
using System.Runtime.InteropServices;
using System.Runtime.Serialization;

namespace SERIALIZATION;

/// <summary>Makes one graph from its records. Nothing is created before everything in reach was found and checked.</summary>
sealed class GraphReader(Forms forms, AdmittedTypes admitted, SerializationBinder? binder)
{
    /// <summary>Arrays may be this much longer together than the stream has bytes, for runs of empty elements.</summary>
    const int SpareElements = 1 << 16;

    readonly Dictionary<SerializationRecord, int> _places = [];
    readonly List<Item> _items = [];
    readonly Dictionary<TypeName, ObjectForm> _forms = new(ReferenceEqualityComparer.Instance);

    public object Read(byte[] stream)
    {
        var bytes = new MemoryStream(stream);
        var root = NrbfDecoder.Decode(bytes, out var records, leaveOpen: true);
        if (bytes.Position < bytes.Length)
            throw new SerializationException("The stream goes on after its end.");
        if (root is PrimitiveTypeRecord bare)
            return bare.Value;
        CheckLengths(records.Values, stream.Length);
        _places.EnsureCapacity(records.Count);
        _items.EnsureCapacity(records.Count);
        Visit(root, typeof(object));
        for (var i = 0; i < _items.Count; i++)
            _items[i].Form.Visit(this, _items[i].Record);
        var items = CollectionsMarshal.AsSpan(_items);
        foreach (ref var item in items)
            item.Instance = item.Form.Create(this, item.Record);
        Fill(items, last: false);
        Fill(items, last: true);
        for (var i = items.Length - 1; i >= 0; i--)
            (items[i].Instance as IAfterLoad)?.OnAfterLoad();
        return items[0].Instance!;
    }

    /// <summary>Notes that a record will stand for an object where the given type is expected.</summary>
    public void Visit(SerializationRecord record, Type expected)
    {
        ref var place = ref CollectionsMarshal.GetValueRefOrAddDefault(_places, record, out var known);
        if (!known)
        {
            place = _items.Count;
            _items.Add(new Item { Record = record, Form = FormOf(record, expected) });
        }
        var type = _items[place].Form.Type;
        if (type != expected && !type.IsAssignableTo(expected))
            throw new SerializationException($"A {type} stands where a {expected} belongs.");
    }

    public object? ObjectOf(SerializationRecord record) => _items[_places[record]].Instance;

    public Array ElementsOf(object? array) => array switch
    {
        SZArrayRecord<SerializationRecord> records => records.GetArray(),
        SZArrayRecord<string> texts => texts.GetArray(),
        ArrayRecord { Rank: 1 } other => other.GetArray(TypeOf(other.TypeName)),
        _ => throw new SerializationException("There is no plain array where one belongs."),
    };

    public Type TypeOf(string name) =>
        TypeName.TryParse(name, out var parsed) ? TypeOf(parsed) : throw new SerializationException("A class has no proper name.");

    Type TypeOf(TypeName name)
    {
        if (name.IsSZArray)
            return TypeOf(name.GetElementType()).MakeArrayType();
        if (name.IsConstructedGenericType)
            return TypeOf(name.GetGenericTypeDefinition()).MakeGenericType([.. name.GetGenericArguments().Select(TypeOf)]);
        var type = StandardTypes.Find(name.FullName) ?? forms.Surrogated(name.FullName);
        if (type is not null)
            return type;
        type = binder?.BindToType(name.AssemblyName?.FullName ?? "", name.FullName);
        return admitted.Find(type?.FullName) ?? admitted.Find(name.FullName) ?? throw new SerializationException($"{name.FullName} is not expected here.");
    }

    ObjectForm FormOf(SerializationRecord record, Type expected)
    {
        // The elements are looked at one by one, so numbers of another kind fit too.
        if (record is ArrayRecord && expected.IsSZArray && expected.GetElementType()!.IsValueType)
            return forms.ObjectOf(expected);
        var name = record.TypeName;
        ref var form = ref CollectionsMarshal.GetValueRefOrAddDefault(_forms, name, out _);
        return form ??= forms.ObjectOf(name.FullName == TypeForm.Name ? typeof(Type) : TypeOf(name));
    }

    /// <summary>
    /// Backwards, so that what an object holds is filled before it. Maps and sets come last, since they ask
    /// their keys.
    /// </summary>
    void Fill(Span<Item> items, bool last)
    {
        for (var i = items.Length - 1; i >= 0; i--)
            if (items[i].Form.FillsLast == last)
                items[i].Form.Fill(this, items[i].Record, items[i].Instance!);
    }

    static void CheckLengths(IEnumerable<SerializationRecord> records, int bytes)
    {
        var spare = (long)bytes + SpareElements;
        foreach (var record in records)
            if (record is ArrayRecord array)
                foreach (var length in array.Lengths)
                    if ((spare -= length) < 0)
                        throw new SerializationException("The arrays are longer than the stream can hold.");
    }

    struct Item
    {
        public SerializationRecord Record;
        public ObjectForm Form;
        public object? Instance;
    }
}
