namespace ENGINE.SOUND;

/// <summary>Chance that falls the same way for the same name, on every machine.</summary>
struct Dice(uint seed)
{
    uint _state = seed == 0 ? 1 : seed;

    public static Dice Of(string name, int number)
    {
        var seed = 2166136261u + (uint)number * 0x9E3779B9;
        foreach (var letter in name)
            seed = (seed ^ letter) * 16777619;
        return new Dice(seed);
    }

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
