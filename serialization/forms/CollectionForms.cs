/*
 * Saves and restores arrays, lists, maps and sets, each in two steps on either side. Write puts
 * down the head and the plain members and queues the content, which a small IRecordForm later
 * writes as an array record of its own. On reading, Visit checks the record and goes on to what
 * the elements lead to, Create makes an empty instance (an array already has its length), and Fill
 * puts the elements in. Elements<T> does the work on single elements for all of them, and
 * HashedForm holds what maps and sets share.
 */
using System.Formats.Nrbf;
using System.Runtime.InteropServices;
using System.Runtime.Serialization;

namespace SERIALIZATION;

sealed class ArrayForm<T>(Forms forms) : ObjectForm(typeof(T[]))
{
    readonly Elements<T> _elements = new(forms);

    public override void Write(GraphWriter writer, object instance, int id) => _elements.Write(writer, (T[])instance, id);
    public override void Visit(GraphReader reader, SerializationRecord record) => _elements.Visit(reader, record);
    /// <summary>
    /// The length is settled here, because Fill reads exactly as many elements as this array holds.
    /// </summary>
    public override object Create(GraphReader reader, SerializationRecord record) => new T[Elements<T>.Count(reader, record)];
    public override void Fill(GraphReader reader, SerializationRecord record, object instance) => _elements.Read(reader, record, (T[])instance);
}

/// <summary>A list: its array, how much of it counts, and a version that nobody asks for.</summary>
sealed class ListForm<T> : ObjectForm
{
    const string Items = "_items", Size = "_size", Version = "_version";

    readonly Elements<T> _elements;
    readonly ArrayOfList _array;
    readonly ClassHead _head;

    public ListForm(Forms forms) : base(typeof(List<T>))
    {
        _elements = new Elements<T>(forms);
        _array = new ArrayOfList(_elements);
        var number = new PrimitiveForm<int>();
        // Write puts bare values after the head, so only their order ties them to these names;
        // change both together.
        _head = new ClassHead(StreamName.Of(Type), (Items, new ReferenceForm<T[]>(forms)), (Size, number), (Version, number));
    }

    public override void Write(GraphWriter writer, object instance, int id)
    {
        writer.Begin(_head, id);
        // The list itself is queued in place of its inner array, which is out of reach;
        // ArrayOfList knows how to write the list's content as that array.
        writer.Queue(instance, _array);
        // The queued array holds just the counted elements, not the spare capacity: a list of 3
        // with room for 8 is saved as an array of 3 and the size 3.
        writer.Body.Write(((List<T>)instance).Count);
        writer.Body.Write(0);
    }

    public override void Visit(GraphReader reader, SerializationRecord record)
    {
        var list = (ClassRecord)record;
        var array = list.GetRawValue(Items);
        _elements.Visit(reader, array);
        // The cast catches negative sizes too, since -1 becomes 4294967295, which exceeds the
        // length of any array. A size below the length is fine: with size 3 and an array of 4, the
        // last place is not read.
        if ((uint)list.GetInt32(Size) > Elements<T>.Count(reader, array))
            throw new SerializationException("A list is longer than its array.");
    }

    public override object Create(GraphReader reader, SerializationRecord record) => new List<T>();

    public override void Fill(GraphReader reader, SerializationRecord record, object instance)
    {
        var (list, target) = ((ClassRecord)record, (List<T>)instance);
        // The count has to be set first, because the span covers only counted elements and Read
        // fills as many as the span holds. The check in Visit is what keeps this size within the
        // array.
        CollectionsMarshal.SetCount(target, list.GetInt32(Size));
        _elements.Read(reader, list.GetRawValue(Items), CollectionsMarshal.AsSpan(target));
    }

    /// <summary>
    /// Takes the list as its instance, but the id is that of the array record, so the elements go
    /// out straight from the list's own storage without a copy.
    /// </summary>
    sealed class ArrayOfList(Elements<T> elements) : IRecordForm
    {
        public void Write(GraphWriter writer, object instance, int id) => elements.Write(writer, CollectionsMarshal.AsSpan((List<T>)instance), id);
    }
}

/// <summary>A map or a set: a version, the comparer, the number of buckets, and the array of what it holds.</summary>
abstract class HashedForm<TKey, TElement> : ObjectForm
{
    const string Version = "Version", Comparer = "Comparer";

    readonly string _buckets, _array;
    readonly ClassHead _head;
    readonly ArrayOfHashed _content;
    protected readonly Elements<TElement> Elements;

    protected HashedForm(Forms forms, Type type, string buckets, string array) : base(type)
    {
        (_buckets, _array) = (buckets, array);
        Elements = new Elements<TElement>(forms);
        _content = new ArrayOfHashed(this);
        var number = new PrimitiveForm<int>();
        // Write must follow this order of members. The names of the last two differ between maps
        // and sets, so they come from the derived class.
        _head = new ClassHead(StreamName.Of(type), (Version, number), (Comparer, new ReferenceForm<IEqualityComparer<TKey>>(forms)),
            (buckets, number), (array, new ReferenceForm<TElement[]>(forms)));
    }

    /// <summary>
    /// Adding to a map or set calls GetHashCode and Equals of the keys, which may depend on fields
    /// that are themselves still to be filled.
    /// </summary>
    public override bool FillsLast => true;

    public override void Write(GraphWriter writer, object instance, int id)
    {
        var (comparer, buckets) = Describe(instance);
        writer.Begin(_head, id);
        writer.Body.Write(0);
        Comparers<TKey>.Write(writer, comparer);
        writer.Body.Write(buckets);
        // Queued even when there is nothing to hold, so an empty map is written with an array of
        // length 0; a missing array is a case for reading only.
        writer.Queue(instance, _content);
    }

    /// <summary>The stream leaves the array out when there are no buckets.</summary>
    public override void Visit(GraphReader reader, SerializationRecord record)
    {
        // Called only for its exception on an unknown comparer; Create reads the comparer again
        // and uses it.
        Comparers<TKey>.Read(((ClassRecord)record).GetRawValue(Comparer));
        if (ArrayOf(record) is { } array)
            Elements.Visit(reader, array);
    }

    public override object Create(GraphReader reader, SerializationRecord record) =>
        Create(Comparers<TKey>.Read(((ClassRecord)record).GetRawValue(Comparer)));

    public override void Fill(GraphReader reader, SerializationRecord record, object instance)
    {
        // Without an array the instance stays as empty as Create made it.
        if (ArrayOf(record) is not { } array)
            return;
        // A map or set has no places to read into, so the elements are gathered here before they
        // are added.
        var elements = new TElement[Elements<TElement>.Count(reader, array)];
        Elements.Read(reader, array, elements);
        Fill(instance, elements);
    }

    protected abstract (IEqualityComparer<TKey> Comparer, int Buckets) Describe(object instance);
    protected abstract void WriteElements(GraphWriter writer, object instance, int id);
    protected abstract object Create(IEqualityComparer<TKey>? comparer);
    protected abstract void Fill(object instance, TElement[] elements);

    /// <summary>
    /// An absent member and one that is null both give null; asking for the value of an absent
    /// member would throw.
    /// </summary>
    object? ArrayOf(SerializationRecord record) => record is ClassRecord hashed && hashed.HasMember(_array) ? hashed.GetRawValue(_array) : null;

    sealed class ArrayOfHashed(HashedForm<TKey, TElement> form) : IRecordForm
    {
        public void Write(GraphWriter writer, object instance, int id) => form.WriteElements(writer, instance, id);
    }
}

/// <summary>
/// With isBag set, entries that the writer leaves out are dropped on saving; reading is the same
/// for both kinds of map.
/// </summary>
sealed class MapForm<TKey, TValue>(Forms forms, bool isBag) :
    HashedForm<TKey, KeyValuePair<TKey, TValue>>(forms, typeof(Dictionary<TKey, TValue>), "HashSize", "KeyValuePairs") where TKey : notnull
{
    protected override (IEqualityComparer<TKey>, int) Describe(object instance)
    {
        var map = (Dictionary<TKey, TValue>)instance;
        return (map.Comparer, map.Capacity);
    }

    protected override void WriteElements(GraphWriter writer, object instance, int id)
    {
        var map = (Dictionary<TKey, TValue>)instance;
        if (isBag)
        {
            WriteBag(writer, map, id);
            return;
        }
        // The count goes out before the elements, so WriteOne must be called exactly this many
        // times.
        Elements.Begin(writer, map.Count, id);
        foreach (var pair in map)
            Elements.WriteOne(writer, pair);
    }

    void WriteBag(GraphWriter writer, Dictionary<TKey, TValue> map, int id)
    {
        var outer = writer.Entry;
        // Listed before Begin, which needs the final count: of 5 entries with 2 left out, it must
        // announce 3.
        var kept = map.Where(pair => !writer.IsLeftOut(new BagEntry(map, pair.Key))).ToList();
        Elements.Begin(writer, kept.Count, id);
        foreach (var pair in kept)
        {
            // Tells the writer which entry the value being written belongs to, under the same
            // BagEntry that IsLeftOut was asked about. The former entry is put back after the
            // loop, since this map may itself be written within another entry.
            writer.Entry = new BagEntry(map, pair.Key);
            Elements.WriteOne(writer, pair);
        }
        writer.Entry = outer;
    }

    protected override object Create(IEqualityComparer<TKey>? comparer) => new Dictionary<TKey, TValue>(comparer);

    protected override void Fill(object instance, KeyValuePair<TKey, TValue>[] elements)
    {
        var map = (Dictionary<TKey, TValue>)instance;
        map.EnsureCapacity(elements.Length);
        // Add throws on a key that occurs twice, where the indexer would quietly keep the last
        // value.
        foreach (var (key, value) in elements)
            map.Add(key, value);
    }
}

sealed class SetForm<T>(Forms forms) : HashedForm<T, T>(forms, typeof(HashSet<T>), "Capacity", "Elements")
{
    protected override (IEqualityComparer<T>, int) Describe(object instance)
    {
        var set = (HashSet<T>)instance;
        return (set.Comparer, set.Capacity);
    }

    protected override void WriteElements(GraphWriter writer, object instance, int id)
    {
        var set = (HashSet<T>)instance;
        Elements.Begin(writer, set.Count, id);
        foreach (var element in set)
            Elements.WriteOne(writer, element);
    }

    protected override object Create(IEqualityComparer<T>? comparer) => new HashSet<T>(comparer);

    /// <summary>
    /// Repeated elements are merged without complaint, so a, b, a gives a set of two.
    /// </summary>
    protected override void Fill(object instance, T[] elements) => ((HashSet<T>)instance).UnionWith(elements);
}
