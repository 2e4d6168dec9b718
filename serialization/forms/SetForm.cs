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

    protected override T KeyOf(T element) => element;
    protected override int Reserve(object instance, int count) => ((HashSet<T>)instance).EnsureCapacity(count);

    protected override void Fill(object instance, ReadOnlySpan<T> elements)
    {
        var set = (HashSet<T>)instance;
        foreach (var element in elements)
            set.Add(element);
    }
}
