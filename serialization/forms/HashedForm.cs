using System.Formats.Nrbf;

namespace SERIALIZATION;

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
        _head = new ClassHead(StreamName.Of(type), (Version, number), (Comparer, new ReferenceForm<IEqualityComparer<TKey>>(forms)),
            (buckets, number), (array, new ReferenceForm<TElement[]>(forms)));
    }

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
        var elements = new TElement[Elements<TElement>.Count(reader, array)];
        Fill(instance, elements.AsSpan(0, Elements.ReadKnown(reader, array, elements)));
    }

    protected abstract (IEqualityComparer<TKey> Comparer, int Buckets) Describe(object instance);
    protected abstract void WriteElements(GraphWriter writer, object instance, int id);
    protected abstract object Create(IEqualityComparer<TKey>? comparer);
    protected abstract void Fill(object instance, ReadOnlySpan<TElement> elements);

    object? ArrayOf(SerializationRecord record) => record is ClassRecord hashed && hashed.HasMember(_array) ? hashed.GetRawValue(_array) : null;

    sealed class ArrayOfHashed(HashedForm<TKey, TElement> form) : IRecordForm
    {
        public void Write(GraphWriter writer, object instance, int id) => form.WriteElements(writer, instance, id);
    }
}
