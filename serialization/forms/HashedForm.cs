/*
 * Holds what maps and sets share in being saved and restored; derived classes supply the names of
 * two members and the steps that depend on the collection. Write puts down the head and plain
 * members and queues the content as a separate array. On reading, Create makes an empty instance
 * with the right comparer, and Fill gathers the readable elements, reserves room, checks how the
 * keys spread over the buckets, and only then adds them.
 */
using System.Formats.Nrbf;
using System.Runtime.Serialization;

namespace SERIALIZATION;

/// <summary>A map or a set: a version, the comparer, the number of buckets, and the array of what it holds.</summary>
abstract class HashedForm<TKey, TElement> : ObjectForm
{
    const string Version = "Version", Comparer = "Comparer";

    /// <summary>A thousand keys in one bucket take a moment to sort in; a forged million would take hours.</summary>
    const int MostInOneBucket = 1000;

    readonly string _array;
    readonly ClassHead _head;
    readonly ArrayOfHashed _content;
    protected readonly Elements<TElement> Elements;

    protected HashedForm(Forms forms, Type type, string buckets, string array) : base(type)
    {
        _array = array;
        Elements = new Elements<TElement>(forms);
        _content = new ArrayOfHashed(this);
        var number = new PrimitiveForm<int>();
        // The values in Write carry no names, so they must keep to this order.
        _head = new ClassHead(StreamName.Of(type), (Version, number), (Comparer, new ReferenceForm<IEqualityComparer<TKey>>(forms)),
            (buckets, number), (array, new ReferenceForm<TElement[]>(forms)));
    }

    /// <summary>
    /// Keys are hashed and compared when they are added, which may need fields of objects that are
    /// still being filled.
    /// </summary>
    public override bool FillsLast => true;

    public override void Write(GraphWriter writer, object instance, int id)
    {
        var (comparer, buckets) = Describe(instance);
        writer.Begin(_head, id);
        writer.Body.Write(0);
        Comparers<TKey>.Write(writer, comparer);
        writer.Body.Write(buckets);
        writer.Queue(instance, _content);
    }

    /// <summary>The stream leaves the array out when there are no buckets.</summary>
    public override void Visit(GraphReader reader, SerializationRecord record)
    {
        // The result is dropped; the call is there to refuse an unknown comparer.
        Comparers<TKey>.Read(((ClassRecord)record).GetRawValue(Comparer));
        if (ArrayOf(record) is { } array)
            Elements.Visit(reader, array);
    }

    public override object Create(GraphReader reader, SerializationRecord record) =>
        Create(Comparers<TKey>.Read(((ClassRecord)record).GetRawValue(Comparer)));

    public override void Fill(GraphReader reader, SerializationRecord record, object instance)
    {
        if (ArrayOf(record) is not { } array)
            return;
        // Sized for all the elements in the stream, though ReadKnown may fill only the front part;
        // the span below cuts off the rest, so that no empty element is added.
        var elements = new TElement[Elements<TElement>.Count(reader, array)];
        var known = elements.AsSpan(0, Elements.ReadKnown(reader, array, elements));
        // Has to come before the check, which needs the number of buckets that the keys will
        // really be spread over.
        var buckets = Reserve(instance, known.Length);
        // Up to 1000 elements can't exceed the limit, so they are not counted. Texts aren't
        // either; .NET seeds their hash codes anew in each process.
        if (known.Length > MostInOneBucket && typeof(TKey) != typeof(string))
            CheckSpread(known, buckets);
        Fill(instance, known);
    }

    /// <summary>
    /// Counts the keys per bucket and throws at the 1001st in one, before any is added. The cast to
    /// uint keeps the index from being negative: hash code -1 with 7 buckets gives 4294967295 % 7 =
    /// 3. A null key counts as 0. The number of buckets must be above zero. The key's own hash code
    /// serves, since Comparers returns a special comparer only for texts, which don't come here.
    /// </summary>
    void CheckSpread(ReadOnlySpan<TElement> elements, int buckets)
    {
        var counts = new int[buckets];
        foreach (var element in elements)
            if (++counts[(uint)(KeyOf(element)?.GetHashCode() ?? 0) % (uint)buckets] > MostInOneBucket)
                throw new SerializationException($"Too many keys of a {Type} are alike.");
    }

    protected abstract (IEqualityComparer<TKey> Comparer, int Buckets) Describe(object instance);
    protected abstract void WriteElements(GraphWriter writer, object instance, int id);
    protected abstract object Create(IEqualityComparer<TKey>? comparer);
    protected abstract TKey KeyOf(TElement element);

    /// <summary>Makes room, and says in how many buckets the keys will lie.</summary>
    protected abstract int Reserve(object instance, int count);
    /// <summary>
    /// Receives only the elements that could be read, after Reserve has been called for their
    /// number.
    /// </summary>
    protected abstract void Fill(object instance, ReadOnlySpan<TElement> elements);

    /// <summary>
    /// Null stands both for an absent array and for an empty reference, so callers need one test.
    /// </summary>
    object? ArrayOf(SerializationRecord record) => record is ClassRecord hashed && hashed.HasMember(_array) ? hashed.GetRawValue(_array) : null;

    sealed class ArrayOfHashed(HashedForm<TKey, TElement> form) : IRecordForm
    {
        public void Write(GraphWriter writer, object instance, int id) => form.WriteElements(writer, instance, id);
    }
}
