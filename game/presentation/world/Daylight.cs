using ENGINE;
using ENGINE.CONTENT;
using ENGINE.DRAWING;

namespace GAME.PRESENTATION.WORLD;

/// <summary>How the light of a scene is at one time of the day.</summary>
[Row("name")]
public sealed class DaylightMood
{
    public string name = "";
    public Vector3 sunAngles;
    public Color sun = Color.White;
    public float sunIntensity = 1;
    public Color skyAbove;
    public Color skyBelow;
    public Color ambientAbove;
    public Color ambientBelow;
    public Color haze;
    public float exposure = 1;
}

/// <summary>Leads the sun and the sky from one time of the day to another, slowly enough not to be noticed.</summary>
public sealed class Daylight : SceneComponent
{
    public SceneEvent<string> OnShownEvent = new();
    Light _light = null!;
    Atmosphere _atmosphere = null!;
    List<DaylightMood> _moods = [];

    /// <summary>Seconds of game time from one mood to the next.</summary>
    float _duration = 60;

    [NonSerialized] DaylightMood? _from, _to;
    [NonSerialized] float _part;

    /// <summary>The first mood is there from the beginning.</summary>
    protected override void OnCreate()
    {
        if (_moods.Count > 0)
            Apply(_moods[0], _moods[0], 1);
    }

    public void Show(string mood)
    {
        if (_moods.Find(known => known.name == mood) is { } wanted)
            (_from, _to, _part) = (Present(), wanted, 0);
        else
            Log.Warning($"Daylight: there is no mood {mood}", this);
    }

    public void ShowAtOnce(string mood)
    {
        Show(mood);
        Advance(1);
    }

    protected override void OnUpdate() => Advance(Time.Delta / Math.Max(0.01f, _duration));

    void Advance(float part)
    {
        if (_to is null || _from is null || _part >= 1)
            return;
        _part = Math.Min(1, _part + part);
        Apply(_from, _to, Maths.Smooth(_part));
        if (_part >= 1)
            OnShownEvent.Invoke(_to.name);
    }

    DaylightMood Present() => new()
    {
        sunAngles = _light.Object.Angles,
        sun = _light.Color,
        sunIntensity = _light.Intensity,
        skyAbove = _atmosphere.skyAbove,
        skyBelow = _atmosphere.skyBelow,
        ambientAbove = _atmosphere.ambientAbove,
        ambientBelow = _atmosphere.ambientBelow,
        haze = _atmosphere.haze,
        exposure = _atmosphere.exposure,
    };

    void Apply(DaylightMood from, DaylightMood to, float part)
    {
        _light.Object.Rotation = Maths.Blend(Maths.Euler(from.sunAngles), Maths.Euler(to.sunAngles), part);
        _light.Color = Color.Blend(from.sun, to.sun, part);
        _light.Intensity = Maths.Blend(from.sunIntensity, to.sunIntensity, part);
        _atmosphere.skyAbove = Color.Blend(from.skyAbove, to.skyAbove, part);
        _atmosphere.skyBelow = Color.Blend(from.skyBelow, to.skyBelow, part);
        _atmosphere.ambientAbove = Color.Blend(from.ambientAbove, to.ambientAbove, part);
        _atmosphere.ambientBelow = Color.Blend(from.ambientBelow, to.ambientBelow, part);
        _atmosphere.haze = Color.Blend(from.haze, to.haze, part);
        _atmosphere.exposure = Maths.Blend(from.exposure, to.exposure, part);
    }
}
