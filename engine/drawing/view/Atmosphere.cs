namespace ENGINE.DRAWING;

/// <summary>The mood of a scene: sky, the light that comes from everywhere, and the haze over what is far away.</summary>
public sealed class Atmosphere : SceneComponent
{
    static readonly Atmosphere _usual = new();
    static readonly List<Atmosphere> _all = [];

    public Color skyAbove = new(0.45f, 0.53f, 0.74f);
    public Color skyBelow = new(0.99f, 0.83f, 0.66f);

    /// <summary>What the sky lends to faces that look up, and the ground to those that look down.</summary>
    public Color ambientAbove = new(0.5f, 0.57f, 0.74f);
    public Color ambientBelow = new(0.46f, 0.36f, 0.34f);

    public Color haze = new(0.95f, 0.79f, 0.66f);
    public float hazeStart = 18;
    public float hazeEnd = 150;

    /// <summary>What of the haze is left at its thickest, 0 to 1.</summary>
    public float hazeStrength = 0.9f;

    /// <summary>Brightness of the whole picture.</summary>
    public float exposure = 1;

    /// <summary>The one of the scene, or an evening like any other.</summary>
    public static Atmosphere Current
    {
        get
        {
            for (var i = _all.Count - 1; i >= 0; i--)
                if (_all[i].IsLive)
                    return _all[i];
            return _usual;
        }
    }

    protected override void OnEnable() => _all.Add(this);
    protected override void OnDisable() => _all.Remove(this);

    /// <summary>Colours are written as the eye sees them; light adds up in proportion to its strength.</summary>
    internal static Vector3 Linear(Color color) => new(color.R * color.R, color.G * color.G, color.B * color.B);
}
