using System.Formats.Nrbf;
using System.Reflection;
using System.Reflection.Metadata;
using System.Runtime.InteropServices;
using System.Runtime.Serialization;

namespace SERIALIZATION;

/// <summary>
/// Makes one graph from its records. Nothing is created before everything in reach was found and checked.
/// What no longer fits the program's classes ends the read, or is told and read as none.
/// </summary>
sealed class GraphReader(Forms forms, AdmittedTypes admitted, SerializationBinder? binder, Action<string>? missed)
{
    /// <summary>Arrays may be this much longer together than the stream has bytes, for runs of empty elements.</summary>
    const int SpareElements = 1 << 16;

    const int Nowhere = -1;

    readonly Dictionary<SerializationRecord, int> _places = [];
    readonly List<Item> _items = [];
    readonly Dictionary<TypeName, ObjectForm?> _forms = new(ReferenceEqualityComparer.Instance);
    long _spareElements;

    /// <summary>Whether the stream may lack what the classes need.</summary>
    public bool ForgivesGaps => missed is not null;

    /// <summary>Something reads as none that the stream had.</summary>
    public bool HasMissed { get; private set; }

    public object Read(byte[] stream, Type wanted)
    {
        var bytes = new MemoryStream(stream);
        var root = NrbfDecoder.Decode(bytes, out var records, leaveOpen: true);
        if (bytes.Position < bytes.Length)
            throw new SerializationException("The stream goes on after its end.");
        if (root is PrimitiveTypeRecord bare)
            return wanted.IsInstanceOfType(bare.Value) ? bare.Value : throw Misfit(bare.Value.GetType(), wanted);
        _spareElements = (long)stream.Length + SpareElements;
        _places.EnsureCapacity(records.Count);
        _items.EnsureCapacity(records.Count);
        Visit(root, wanted);
        if (_items.Count == 0)
            throw new SerializationException($"There is no {wanted} in the stream.");
        for (var i = 0; i < _items.Count; i++)
            _items[i].Form.Visit(this, _items[i].Record);
        var items = CollectionsMarshal.AsSpan(_items);
        foreach (ref var item in items)
            item.Instance = item.Form.Create(this, item.Record);
        Fill(items, last: false);
        Fill(items, last: true);
        for (var i = items.Length - 1; i >= 0; i--)
            if (items[i].Instance is IAfterLoad loaded)
                Tell(loaded);
        return items[0].Instance!;
    }

    /// <summary>Notes that a record will stand for an object where the given type is expected.</summary>
    public void Visit(SerializationRecord record, Type expected)
    {
        ref var place = ref CollectionsMarshal.GetValueRefOrAddDefault(_places, record, out var known);
        if (!known)
            place = Nowhere;
        var form = place == Nowhere ? FormOf(record, expected) : _items[place].Form;
        if (form is null)
            return;
        if (form.Type != expected && !form.Type.IsAssignableTo(expected))
        {
            Miss(Misfit(form.Type, expected));
            return;
        }
        if (place != Nowhere)
            return;
        place = _items.Count;
        _items.Add(new Item { Record = record, Form = form });
    }

    /// <summary>None where the class is gone, or only ever stood where it doesn't fit.</summary>
    public object? ObjectOf(SerializationRecord record) => _places[record] is var place && place == Nowhere ? null : _items[place].Instance;

    /// <summary>Goes on without what doesn't fit, unless the read has to have it all.</summary>
    public void Miss(SerializationException what)
    {
        if (missed is null)
            throw what;
        HasMissed = true;
        missed(what.Message);
    }

    /// <summary>Each use of an array takes memory, even if the stream has it only once.</summary>
    public void Spend(object? array)
    {
        if (array is ArrayRecord { Rank: 1 } elements && (_spareElements -= elements.Lengths[0]) < 0)
            throw new SerializationException("The arrays are longer than the stream can hold.");
    }

    public Array ElementsOf(object? array) => array switch
    {
        SZArrayRecord<SerializationRecord> records => records.GetArray(),
        SZArrayRecord<string> texts => texts.GetArray(),
        ArrayRecord { Rank: 1 } other => other.GetArray(new StreamType(other.TypeName)),
        _ => throw new SerializationException("There is no plain array where one belongs."),
    };

    /// <summary>None where the class is gone.</summary>
    public Type? TypeOf(string name) =>
        TypeName.TryParse(name, out var parsed) ? TypeOf(parsed) : throw new SerializationException("A class has no proper name.");

    Type? TypeOf(TypeName name)
    {
        if (name.IsSZArray)
            return TypeOf(name.GetElementType())?.MakeArrayType();
        if (name.IsConstructedGenericType)
            return TypeOf(name.GetGenericTypeDefinition()) is { } definition && name.GetGenericArguments().Select(TypeOf).ToArray() is var arguments && !arguments.Contains(null)
                ? definition.MakeGenericType(arguments!) : null;
        var type = StandardTypes.Find(name.FullName) ?? forms.Surrogated(name.FullName);
        if (type is not null)
            return type;
        type = binder?.BindToType(name.AssemblyName?.FullName ?? "", name.FullName);
        type = admitted.Find(type?.FullName) ?? admitted.Find(name.FullName);
        if (type is null && !admitted.IsGone(name.FullName))
            throw new SerializationException($"{name.FullName} is not expected here.");
        if (type is null)
            Miss(new SerializationException($"{name.FullName} is no longer a class that is saved."));
        return type;
    }

    ObjectForm? FormOf(SerializationRecord record, Type expected)
    {
        // The elements are looked at one by one, so numbers of another kind fit too.
        if (record is ArrayRecord && expected.IsSZArray && expected.GetElementType()!.IsValueType)
            return forms.ObjectOf(expected);
        var name = record.TypeName;
        ref var form = ref CollectionsMarshal.GetValueRefOrAddDefault(_forms, name, out var known);
        if (known)
            return form;
        var type = name.FullName == TypeForm.Name ? typeof(Type) : TypeOf(name);
        if (type is { IsAbstract: true } && type != typeof(Type))
            Miss(new SerializationException($"There is no {type} by itself any more."));
        else if (type is not null)
            form = forms.ObjectOf(type);
        return form;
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

    /// <summary>One object's fault costs no other.</summary>
    void Tell(IAfterLoad loaded)
    {
        try
        {
            loaded.OnAfterLoad();
        }
        catch (Exception failure) when (missed is not null)
        {
            Miss(new SerializationException($"{loaded.GetType()} can't get ready: {failure}"));
        }
    }

    static SerializationException Misfit(Type type, Type expected) => new($"A {type} stands where a {expected} belongs.");

    /// <summary>Arrays of arrays are only given out to who names their type, which may be gone.</summary>
    sealed class StreamType(TypeName name) : TypeDelegator(typeof(object))
    {
        public override string? FullName => name.FullName;
        public override bool IsSZArray => name.IsSZArray;
        public override bool IsConstructedGenericType => name.IsConstructedGenericType;
        public override Type? DeclaringType => name.IsNested ? typeof(object) : null;
        public override int GetArrayRank() => 1;
        public override Type GetElementType() => new StreamType(name.GetElementType());
        protected override bool IsArrayImpl() => name.IsArray;
    }

    struct Item
    {
        public SerializationRecord Record;
        public ObjectForm Form;
        public object? Instance;
    }
}
