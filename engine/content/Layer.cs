namespace ENGINE.CONTENT;

/// <summary>A name for one of the 32 layers. They are numbered from 0 in the order in which the content has them.</summary>
public sealed class Layer : Asset
{
    [field: NonSerialized] public int Number { get; internal set; }
}
