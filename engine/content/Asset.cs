namespace ENGINE.CONTENT;

/// <summary>
/// A thing written in the content. There is one object of it for the whole run, and nothing is written to it
/// while the game is played.
/// </summary>
public abstract class Asset
{
    /// <summary>The name it has in the content.</summary>
    [field: NonSerialized] public string Name { get; set; } = "";

    /// <summary>Its file's path in the content, then its name.</summary>
    [field: NonSerialized] public string Path { get; internal set; } = "";

    /// <summary>Written where it is wanted, and called after that place.</summary>
    internal bool IsInPlace => Name.Contains('.');

    public override string ToString() => Name;
}
