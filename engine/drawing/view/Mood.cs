namespace ENGINE.DRAWING;

/// <summary>All the light of one picture: the sun, what comes from everywhere, the lamps nearby, and the haze.</summary>
sealed class Mood
{
    const int MostLamps = 16;

    readonly List<(float Distance, Light Light)> _near = [];
    readonly Vector4[] _lamps = new Vector4[MostLamps], _lampColors = new Vector4[MostLamps];
    int _lampCount;
    Vector3 _sunDirection = -Vector3.UnitY, _sunColor;
    Atmosphere _air = Atmosphere.Current;

    /// <summary>The scene's own, as this camera meets it.</summary>
    public void Read(Camera camera)
    {
        var sun = Light.Main;
        Set(sun?.Object.Forward ?? -Vector3.UnitY, sun?.Shine ?? Vector3.Zero, Atmosphere.Current);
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

    /// <summary>The air that shines around the lamps.</summary>
    public void DrawHalos(Quads quads)
    {
        var eye = quads.Camera.Object.Position;
        for (var i = 0; i < _lampCount; i++)
        {
            var light = _near[i].Light;
            if (light.Halo <= 0)
                continue;
            var (place, size) = (light.Object.Position, light.Range * 0.35f);
            // It is drawn nearer and smaller, which looks the same, so that the ground doesn't cut it off.
            var nearer = Math.Clamp(1 - size * 2 / (place - eye).Length(), 0.1f, 1);
            var color = light.Color.WithAlpha(Math.Clamp(light.Halo * light.Unrest, 0, 1));
            quads.AddFacing(Letters.Texture, eye + (place - eye) * nearer, new Vector2(size * nearer), 0, Vector2.Zero, Vector2.One, color, new Paint(Look.SHINE, Adds: 1));
        }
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
        }
    }
}
