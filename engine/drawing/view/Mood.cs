namespace ENGINE.DRAWING;

/// <summary>All the light of one picture: the sun, what comes from everywhere, the lamps nearby, and the haze.</summary>
sealed class Mood
{
    const int MostLamps = 16;

    /// <summary>How far the air shines around a lamp, as a part of the lamp's range.</summary>
    const float HaloShare = 0.35f;

    readonly List<(float Distance, Light Light)> _near = [];
    readonly Vector4[] _lamps = new Vector4[MostLamps], _lampColors = new Vector4[MostLamps];
    readonly Vector4[] _halos = new Vector4[MostLamps], _haloColors = new Vector4[MostLamps];
    int _lampCount;
    Vector3 _sunDirection = -Vector3.UnitY, _sunColor;
    Atmosphere _air = Atmosphere.Current;

    /// <summary>The scene's, as this camera meets it, or the camera's own.</summary>
    public void Read(Camera camera)
    {
        var sun = camera.Sun;
        Set(sun?.Object.Forward ?? -Vector3.UnitY, sun?.Shine ?? Vector3.Zero, camera.Air);
        FindLamps(camera);
    }

    /// <summary>A light of the studio, without any lamps.</summary>
    public void Set(Vector3 sunDirection, Vector3 sunColor, Atmosphere air) =>
        (_sunDirection, _sunColor, _air, _lampCount) = (sunDirection, sunColor, air, 0);

    public void ApplyAir(Shader shader, Camera camera)
    {
        shader.Set("eye", camera.Object.Position);
        shader.Set("haze", Seen(_air.haze));
        shader.Set("hazeReach", new Vector3(_air.hazeStart, 1 / Math.Max(0.01f, _air.hazeEnd - _air.hazeStart), _air.hazeStrength));
        shader.Set("sunDirection", _sunDirection);
        shader.Set("sunColor", _sunColor);
        shader.Set("exposure", _air.exposure);
        shader.Set("haloCount", _lampCount);
        shader.Set("halos", _halos.AsSpan(0, _lampCount));
        shader.Set("haloColors", _haloColors.AsSpan(0, _lampCount));
    }

    public void ApplyLight(Shader shader)
    {
        shader.Set("ambientAbove", Atmosphere.Linear(_air.ambientAbove));
        shader.Set("ambientBelow", Atmosphere.Linear(_air.ambientBelow));
        shader.Set("lampCount", _lampCount);
        shader.Set("lamps", _lamps.AsSpan(0, _lampCount));
        shader.Set("lampColors", _lampColors.AsSpan(0, _lampCount));
    }

    public void ApplySky(Shader shader)
    {
        shader.Set("skyAbove", Seen(_air.skyAbove));
        shader.Set("skyBelow", Seen(_air.skyBelow));
    }

    static Vector3 Seen(Color color) => new(color.R, color.G, color.B);

    /// <summary>Those nearest to what the camera looks at.</summary>
    void FindLamps(Camera camera)
    {
        var (frustum, middle) = (camera.Frustum, camera.Object.Position + camera.Object.Forward * 8);
        _near.Clear();
        foreach (var light in Light.All)
            if (light is { IsLive: true, Range: > 0 } && frustum.Sees(new Bounds(light.Object.Position, new Vector3(light.Range))))
                _near.Add(((light.Object.Position - middle).Length() - light.Range, light));
        _near.Sort(static (a, b) => a.Distance.CompareTo(b.Distance));
        _lampCount = Math.Min(MostLamps, _near.Count);
        for (var i = 0; i < _lampCount; i++)
        {
            var light = _near[i].Light;
            _lamps[i] = new Vector4(light.Object.Position, light.Range);
            _lampColors[i] = new Vector4(light.Shine, 0);
            _halos[i] = new Vector4(light.Object.Position, light.Range * HaloShare);
            _haloColors[i] = new Vector4(Seen(light.Color) * Math.Clamp(light.Halo * light.Unrest, 0, 1), 0);
        }
    }
}
