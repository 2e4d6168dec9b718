namespace ENGINE;

/// <summary>A number for a name: the same on every machine and in every run.</summary>
public static class NameHash
{
    const int Start = unchecked((int)2166136261);

    public static int Of(string name, int seed = 0)
    {
        var hash = (uint)(Start + seed);
        foreach (var letter in name)
            hash = (hash ^ letter) * 16777619;
        return (int)hash;
    }
}
