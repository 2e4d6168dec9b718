namespace SERIALIZATION;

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
        Elements.Begin(writer, map.Count, id);
        foreach (var pair in map)
            Elements.WriteOne(writer, pair);
    }

    void WriteBag(GraphWriter writer, Dictionary<TKey, TValue> map, int id)
    {
        var outer = writer.Entry;
        var kept = map.Where(pair => !writer.IsLeftOut(new BagEntry(map, pair.Key))).ToList();
        Elements.Begin(writer, kept.Count, id);
        foreach (var pair in kept)
        {
            writer.Entry = new BagEntry(map, pair.Key);
            Elements.WriteOne(writer, pair);
        }
        writer.Entry = outer;
    }

    protected override object Create(IEqualityComparer<TKey>? comparer) => new Dictionary<TKey, TValue>(comparer);

    protected override TKey KeyOf(KeyValuePair<TKey, TValue> element) => element.Key;
    protected override int Reserve(object instance, int count) => ((Dictionary<TKey, TValue>)instance).EnsureCapacity(count);

    protected override void Fill(object instance, ReadOnlySpan<KeyValuePair<TKey, TValue>> elements)
    {
        var map = (Dictionary<TKey, TValue>)instance;
        foreach (var (key, value) in elements)
            map.Add(key, value);
    }
}

/// <summary>A map whose entries may be left out.</summary>
sealed class BagForm<TKey, TValue>(Forms forms) : ReferenceForm<Dictionary<TKey, TValue>>(forms) where TKey : notnull
{
    readonly MapForm<TKey, TValue> _form = new(forms, isBag: true);

    protected override IRecordForm FormOf(Dictionary<TKey, TValue> value) => _form;
}
