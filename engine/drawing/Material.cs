using ENGINE.CONTENT;

namespace ENGINE.DRAWING;

/// <summary>
/// How a surface answers to light. Its number values have names ("glow", "flash", "dissolve", "shine") or, quicker,
/// the hashes of these names; a value under any other name is kept and changes nothing.
/// </summary>
public sealed class Material : Asset
{
    /// <summary>Multiplies the colours of the model; with less alpha one sees through it.</summary>
    Color _color = Color.White;

    /// <summary>Light of its own.</summary>
    float _glow;

    /// <summary>Towards plain white, as at a hit.</summary>
    float _flash;

    /// <summary>How much of the surface is gone, 0 to 1.</summary>
    float _dissolve;

    /// <summary>How much of the sun it throws back, as water and metal do.</summary>
    float _shine;

    [NonSerialized] Dictionary<int, float>? _others;

    static readonly int _glowHash = NameHash.Of("glow"), _flashHash = NameHash.Of("flash"), _dissolveHash = NameHash.Of("dissolve"), _shineHash = NameHash.Of("shine");

    internal static readonly Material Plain = new();

    public Material()
    {
    }

    public Material(Material source)
    {
        Name = source.Name;
        (_color, _glow, _flash, _dissolve, _shine) = (source._color, source._glow, source._flash, source._dissolve, source._shine);
        _others = source._others is { } others ? new(others) : null;
    }

    public Color Color { get => _color; set => _color = value; }

    internal Vector4 Values => new(_glow, _flash, _dissolve, _shine);
    internal bool IsSeeThrough => _color.A < 1 || _dissolve > 0;

    public float GetFloat(string name) => GetFloat(NameHash.Of(name));
    public void SetFloat(string name, float value) => SetFloat(NameHash.Of(name), value);

    public float GetFloat(int hash) =>
        hash == _glowHash ? _glow : hash == _flashHash ? _flash : hash == _dissolveHash ? _dissolve : hash == _shineHash ? _shine
        : _others is not null && _others.TryGetValue(hash, out var value) ? value : 0;

    public void SetFloat(int hash, float value)
    {
        if (hash == _glowHash)
            _glow = value;
        else if (hash == _flashHash)
            _flash = value;
        else if (hash == _dissolveHash)
            _dissolve = value;
        else if (hash == _shineHash)
            _shine = value;
        else
            (_others ??= [])[hash] = value;
    }
}
