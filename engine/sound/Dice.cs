namespace ENGINE.SOUND;

/// <summary>Chance that falls the same way for the same name, on every machine.</summary>
struct Dice(uint seed)
{
    uint _state = seed == 0 ? 1 : seed;

    public static Dice Of(string name, int number) => new((uint)NameHash.Of(name, (int)(number * 0x9E3779B9)));

    public uint Next()
    {
        _state ^= _state << 13;
        _state ^= _state >> 17;
        return _state ^= _state << 5;
    }

    /// <summary>From 0 to below 1.</summary>
    public float Share() => (Next() >> 8) / 16777216f;

    public float From(Amount amount) => amount.At(Share());
}
