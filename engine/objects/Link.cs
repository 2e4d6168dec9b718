namespace ENGINE;

/// <summary>Something that ends: its use number tells one life from the next, and is negative once it is gone.</summary>
public interface ILinked
{
    int Use { get; }

    /// <summary>For whoever keeps things of many classes: the same link throughout a life.</summary>
    ILink Link { get; }
}

/// <summary>A link whose class of target isn't known.</summary>
public interface ILink
{
    object? Target { get; }
}

/// <summary>
/// A reference kept beyond the call. It reads as none from the moment its target is destroyed
/// or goes back to its pool.
/// </summary>
public readonly struct Link<T> : ILink, IEquatable<Link<T>> where T : class
{
    const int Every = int.MaxValue;

    readonly T? _target;
    readonly int _use;

    public Link(T? target) : this(target, target is ILinked linked ? linked.Use : 0) { }

    Link(T? target, int use) => (_target, _use) = (target, use);

    /// <summary>The link of before, or a new one where that has come to read as none.</summary>
    internal static ILink Renew(ref ILink? known, T target) => known is { Target: not null } ? known : known = new Link<T>(target);

    /// <summary>From one part to another of the same whole: they go to a pool together, and it holds in every use.</summary>
    internal static Link<T> Within(T target) => new(target, Every);

    public T? Value => _target is not ILinked linked || (_use >= 0 && linked.Use == _use) || (_use == Every && linked.Use >= 0) ? _target : null;

    object? ILink.Target => Value;

    public static implicit operator Link<T>(T? target) => new(target);
    public static implicit operator T?(Link<T> link) => link.Value;

    public bool Equals(Link<T> other) => ReferenceEquals(Value, other.Value);
    public override bool Equals(object? other) => other is Link<T> link && Equals(link);
    public override int GetHashCode() => Value?.GetHashCode() ?? 0;
    public override string ToString() => Value?.ToString() ?? "none";
}
