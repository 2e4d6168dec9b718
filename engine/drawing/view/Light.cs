namespace ENGINE.DRAWING;

/// <summary>The sun, which shines along its object's forward axis, or a lamp or fire with a range of its own.</summary>
public sealed class Light : SceneComponent
{
    static readonly List<Light> _all = [];

    Color _color = Color.White;
    float _intensity = 1;

    /// <summary>How far a lamp reaches; 0 means a sun.</summary>
    float _range;

    /// <summary>How restless the light is, 0 to 1.</summary>
    float _flicker;

    /// <summary>How strongly the air around a lamp shines, 0 to 1.</summary>
    float _halo = 0.6f;

    /// <summary>Only the main sun's shadows are drawn.</summary>
    bool _shadows;

    public Color Color { get => _color; set => _color = value; }
    public float Intensity { get => _intensity; set => _intensity = value; }
    public float Range { get => _range; set => _range = value; }
    public float Flicker { get => _flicker; set => _flicker = value; }
    public float Halo { get => _halo; set => _halo = value; }
    public bool Shadows { get => _shadows; set => _shadows = value; }

    /// <summary>The strongest sun, or none.</summary>
    internal static Light? Main
    {
        get
        {
            Light? main = null;
            foreach (var light in _all)
                if (light.IsLive && light._range <= 0 && (main is null || light._intensity > main._intensity))
                    main = light;
            return main;
        }
    }

    internal static List<Light> All => _all;

    /// <summary>The colour of the present moment, as the sum of light and not as the eye sees it.</summary>
    internal Vector3 Shine => Atmosphere.Linear(_color) * _intensity * Unrest;

    /// <summary>What the flicker makes of the light just now, around 1.</summary>
    internal float Unrest
    {
        get
        {
            if (_flicker <= 0)
                return 1;
            var time = (float)(Time.Now % 3600) + Object.Number * 1.7f;
            return 1 + _flicker * (0.16f * MathF.Sin(time * 9.1f) + 0.12f * MathF.Sin(time * 14.3f + 1) + 0.1f * MathF.Sin(time * 23.7f + 2));
        }
    }

    protected override void OnEnable() => _all.Add(this);
    protected override void OnDisable() => _all.Remove(this);
}
