using System.Formats.Nrbf;
using System.Runtime.InteropServices;
using System.Runtime.Serialization;

namespace SERIALIZATION;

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
        _head = new ClassHead(StreamName.Of(Type), (Items, new ReferenceForm<T[]>(forms)), (Size, number), (Version, number));
    }

    public override void Write(GraphWriter writer, object instance, int id)
    {
        writer.Begin(_head, id);
        writer.Queue(instance, _array);
        writer.Body.Write(((List<T>)instance).Count);
        writer.Body.Write(0);
    }

    public override void Visit(GraphReader reader, SerializationRecord record)
    {
        var list = (ClassRecord)record;
        var array = list.GetRawValue(Items);
        _elements.Visit(reader, array);
        if ((uint)list.GetInt32(Size) > Elements<T>.Count(reader, array))
            throw new SerializationException("A list is longer than its array.");
    }

    public override object Create(GraphReader reader, SerializationRecord record) => new List<T>();

    public override void Fill(GraphReader reader, SerializationRecord record, object instance)
    {
        var (list, target) = ((ClassRecord)record, (List<T>)instance);
        CollectionsMarshal.SetCount(target, list.GetInt32(Size));
        CollectionsMarshal.SetCount(target, _elements.ReadKnown(reader, list.GetRawValue(Items), CollectionsMarshal.AsSpan(target)));
        // Nobody's place in a list is kept free, so what is none there was lost.
        if (reader.ForgivesGaps && !typeof(T).IsValueType)
            target.RemoveAll(static element => element is null);
    }

    sealed class ArrayOfList(Elements<T> elements) : IRecordForm
    {
        public void Write(GraphWriter writer, object instance, int id) => elements.Write(writer, CollectionsMarshal.AsSpan((List<T>)instance), id);
    }
}
