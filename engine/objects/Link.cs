namespace ENGINE;

/// <summary>Something that ends: its use number tells one life from the next, and is negative once it is gone.</summary>
public interface ILinked
{
    int Use { get; }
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
    readonly T? _target;
    readonly int _use;

    public Link(T? target)
    {
        _target = target;
        _use = target is ILinked linked ? linked.Use : 0;
    }

    public T? Value => _target is not ILinked linked || (_use >= 0 && linked.Use == _use) ? _target : null;

    object? ILink.Target => Value;

    public static implicit operator Link<T>(T? target) => new(target);
    public static implicit operator T?(Link<T> link) => link.Value;

    public bool Equals(Link<T> other) => ReferenceEquals(Value, other.Value);
    public override bool Equals(object? other) => other is Link<T> link && Equals(link);
    public override int GetHashCode() => Value?.GetHashCode() ?? 0;
    public override string ToString() => Value?.ToString() ?? "none";
}
