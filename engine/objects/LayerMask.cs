namespace ENGINE;

/// <summary>A choice of the 32 layers that scene objects lie on. The default holds none.</summary>
public readonly record struct LayerMask(int Bits)
{
    public static LayerMask All => new(-1);
    public static LayerMask Of(int layer) => new(1 << layer);

    public bool Has(int layer) => (Bits >> layer & 1) != 0;

    /// <summary>The highest layer of the mask; of an empty one the last there is.</summary>
    public int Layer => Bits == 0 ? 31 : BitOperations.Log2((uint)Bits);

    public static LayerMask operator |(LayerMask a, LayerMask b) => new(a.Bits | b.Bits);
}
