using System.Runtime.InteropServices;
using System.Runtime.Serialization;

namespace SERIALIZATION;

/// <summary>Something that can be written as a record of its own.</summary>
interface IRecordForm
{
    void Write(GraphWriter writer, object instance, int id);
}

/// <summary>
/// Writes one graph. An object that is met for the first time is referred to and queued, so that neither
/// cycles nor long chains matter.
/// </summary>
sealed class GraphWriter(Forms forms, Action<object, string>? leftOut)
{
    readonly ByteBuffer _head = new();
    readonly Dictionary<string, int> _libraryIds = [];
    readonly Dictionary<object, int> _ids = new(ReferenceEqualityComparer.Instance);
    readonly Queue<Record> _queue = new();
    readonly HashSet<BagEntry> _leftOut = [];
    int[] _classIds = new int[256];
    int _lastId;

    public readonly ByteBuffer Body = new();

    /// <summary>The entry of a bag that led to what is being written, if any.</summary>
    public BagEntry? Entry { get; set; }

    public byte[] Write(object root)
    {
        do
            Restart();
        while (!TryWrite(root));
        Body.Write(RecordKind.END);
        return [.. _head.Written, .. Body.Written];
    }

    public bool IsLeftOut(BagEntry entry) => _leftOut.Count > 0 && _leftOut.Contains(entry);

    public void LeaveOut(object what, string why) => leftOut?.Invoke(what, why);

    public int NewId() => ++_lastId;

    /// <summary>Starts a class record; the values of its members follow.</summary>
    public void Begin(ClassHead head, int id)
    {
        if (head.Index >= _classIds.Length)
            Array.Resize(ref _classIds, Math.Max(2 * _classIds.Length, head.Index + 1));
        ref var first = ref _classIds[head.Index];
        if (first == 0)
        {
            first = id;
            head.Write(this, id);
            return;
        }
        Body.Write(RecordKind.CLASS_AGAIN);
        Body.Write(id);
        Body.Write(first);
    }

    public void WriteText(string? text)
    {
        if (text is null)
        {
            Body.Write(RecordKind.NULL);
            return;
        }
        ref var id = ref CollectionsMarshal.GetValueRefOrAddDefault(_ids, text, out var known);
        Body.Write(known ? RecordKind.REFERENCE : RecordKind.TEXT);
        Body.Write(known ? id : id = NewId());
        if (!known)
            Body.Write(text);
    }

    /// <summary>Refers to an object, which is written once, later.</summary>
    public void Refer(object instance, IRecordForm form)
    {
        ref var id = ref CollectionsMarshal.GetValueRefOrAddDefault(_ids, instance, out var known);
        if (known)
            WriteReference(id);
        else
            id = Queue(instance, form);
    }

    /// <summary>Refers to a record of its own about the instance, beside the one that stands for it.</summary>
    public int Queue(object instance, IRecordForm form)
    {
        var id = NewId();
        _queue.Enqueue(new Record(instance, form, id, Entry));
        WriteReference(id);
        return id;
    }

    public int Library(string name)
    {
        ref var id = ref CollectionsMarshal.GetValueRefOrAddDefault(_libraryIds, name, out var known);
        if (known)
            return id;
        id = NewId();
        _head.Write(RecordKind.LIBRARY);
        _head.Write(id);
        _head.Write(name);
        return id;
    }

    void WriteReference(int id)
    {
        Body.Write(RecordKind.REFERENCE);
        Body.Write(id);
    }

    bool TryWrite(object root)
    {
        try
        {
            if (root is string text)
                WriteText(text);
            else
                WriteObjects(root);
            return true;
        }
        catch (SerializationException failure) when (Entry is { } entry)
        {
            _leftOut.Add(entry);
            leftOut?.Invoke(entry.Key, failure.Message);
            return false;
        }
    }

    void WriteObjects(object root)
    {
        _ids[root] = NewId();
        _queue.Enqueue(new Record(root, forms.ObjectOf(root.GetType()), _lastId, null));
        while (_queue.TryDequeue(out var next))
        {
            Entry = next.Entry;
            next.Form.Write(this, next.Instance, next.Id);
        }
    }

    void Restart()
    {
        _head.Clear();
        Body.Clear();
        _libraryIds.Clear();
        _ids.Clear();
        _queue.Clear();
        Array.Clear(_classIds);
        _lastId = 0;
        Entry = null;
        const int RootId = 1, NoHeaders = -1, Version = 1, SubVersion = 0;
        _head.Write(RecordKind.HEADER);
        foreach (var number in (ReadOnlySpan<int>)[RootId, NoHeaders, Version, SubVersion])
            _head.Write(number);
    }

    readonly record struct Record(object Instance, IRecordForm Form, int Id, BagEntry? Entry);
}

/// <summary>An entry of a map that may be left out.</summary>
sealed record BagEntry(object Bag, object Key);
