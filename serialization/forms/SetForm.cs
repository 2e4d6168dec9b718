namespace SERIALIZATION;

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

    protected override void Fill(object instance, ReadOnlySpan<T> elements)
    {
        var set = (HashSet<T>)instance;
        set.EnsureCapacity(elements.Length);
        foreach (var element in elements)
            set.Add(element);
    }
}
