using Raylib_cs;

namespace ENGINE.DRAWING;

/// <summary>
/// Draws the scene through its cameras. The world is left-handed and the graphics card's is not: the matrices and
/// the order of corners that are made for the card mirror it, and nobody else needs to know.
/// </summary>
public static class Renderer
{
    const int MostLamps = 8;

    static readonly Picture _picture = new();
    static readonly ShadowMap _shadows = new();
    static readonly Lazy<Shader> _solid = new(() => new Shader("world.vert", "world.frag"));
    static readonly Lazy<Shader> _seeThrough = new(() => new Shader("world.vert", "world.frag", "SEE_THROUGH"));
    static readonly Lazy<Shader> _shadow = new(() => new Shader("shadow.vert", "shadow.frag"));
    static readonly Lazy<Shader> _sky = new(() => new Shader("sky.vert", "sky.frag"));
    static readonly Lazy<uint> _nothing = new(Rlgl.LoadVertexArray);
    static readonly List<Camera> _cameras = [];
    static readonly List<(float Distance, Light Light)> _near = [];
    static readonly Vector4[] _lamps = new Vector4[MostLamps], _lampColors = new Vector4[MostLamps];
    static RenderTexture? _scaled;

    /// <summary>Points of the world's picture for each point of the window along an edge, 0.1 to 2. The interface stays sharp.</summary>
    public static float PictureScale { get; set => field = Math.Clamp(value, 0.1f, 2); } = 1;

    /// <summary>Whether the main light throws shadows.</summary>
    public static bool Shadows { get; set; } = true;

    /// <summary>Draws every camera's picture: first those that go into textures, then the window's.</summary>
    internal static void DrawWorld()
    {
        _cameras.Clear();
        foreach (var camera in Camera.All)
            if (camera.IsLive)
                _cameras.Add(camera);
        _cameras.Sort(static (a, b) => (a.Target is null, a.Order).CompareTo((b.Target is null, b.Order)));
        Letters.BeginFrame();
        Rlgl.DrawRenderBatchActive();
        var isFirst = true;
        foreach (var camera in _cameras)
        {
            if (camera.Target is { } target)
                Draw(camera, target, isFirst: true);
            else
            {
                DrawToWindow(camera, isFirst);
                isFirst = false;
            }
        }
    }

    /// <summary>Draws one camera's picture into a texture at once.</summary>
    internal static void Draw(Camera camera, RenderTexture target, bool isFirst)
    {
        var shadowsFit = FindShadows(camera);
        target.Begin();
        Draw(camera, shadowsFit, isFirst);
        RenderTexture.End();
    }

    static void DrawToWindow(Camera camera, bool isFirst)
    {
        if (PictureScale == 1)
        {
            Draw(camera, FindShadows(camera), isFirst);
            return;
        }
        var size = Vector2.Max(Vector2.One, Window.Size * PictureScale);
        _scaled ??= new RenderTexture((int)size.X, (int)size.Y);
        _scaled.Resize((int)size.X, (int)size.Y);
        Draw(camera, _scaled, isFirst);
        Draw2D.Begin(Window.Size);
        Draw2D.Picture(_scaled, Vector2.Zero, Window.Size, Color.White);
        Draw2D.End();
    }

    static Light? FindShadows(Camera camera)
    {
        if (!Shadows || Light.Main is not { Shadows: true } sun)
            return null;
        _shadows.Fit(camera, sun.Object);
        _picture.Collect(new Frustum(_shadows.ToClip).OpenInFront(), camera.Layers, sun.Object, isShadow: true);
        _shadows.Begin();
        Rlgl.EnableDepthTest();
        var shader = _shadow.Value;
        shader.Use();
        shader.Set("toClip", _shadows.ToClip);
        _picture.Draw(Pass.SHADOW);
        RenderTexture.End();
        return sun;
    }

    static void Draw(Camera camera, Light? shadowsOf, bool isFirst)
    {
        Camera.Current = camera;
        var background = camera.Background;
        if (isFirst || background.A > 0)
        {
            Rlgl.ClearColor(Byte(background.R), Byte(background.G), Byte(background.B), Byte(background.A));
            Rlgl.ClearScreenBuffers();
        }
        _picture.Collect(camera.Frustum, camera.Layers, camera.Object, isShadow: false);
        Rlgl.EnableDepthTest();
        Rlgl.EnableBackfaceCulling();
        Rlgl.DisableColorBlend();
        DrawMeshes(Pass.SOLID, _solid.Value, camera, shadowsOf);
        if (isFirst && background.A <= 0)
            DrawSky(camera);
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(BlendMode.Alpha);
        if (_picture.Has(Pass.SEE_THROUGH))
            DrawMeshes(Pass.SEE_THROUGH, _seeThrough.Value, camera, shadowsOf);
        _picture.DrawFlat(camera);
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.DisableDepthTest();
        Camera.Current = null;

        static byte Byte(float share) => (byte)Math.Clamp(share * 255 + 0.5f, 0, 255);
    }

    static void DrawMeshes(Pass pass, Shader shader, Camera camera, Light? shadowsOf)
    {
        var air = Atmosphere.Current;
        shader.Use();
        SetAir(shader, camera);
        shader.Set("toClip", camera.ToClip);
        shader.Set("ambientAbove", Atmosphere.Linear(air.ambientAbove));
        shader.Set("ambientBelow", Atmosphere.Linear(air.ambientBelow));
        shader.Set("shadowGrain", new Vector2(shadowsOf is null ? 0 : 1f / ShadowMap.Side));
        if (shadowsOf is not null)
        {
            shader.Set("toMap", _shadows.ToMap);
            shader.Set("grain", _shadows.Grain);
            shader.Set("shadowMap", _shadows.Texture, 1);
        }
        SetLamps(shader, camera);
        _picture.Draw(pass);
    }

    /// <summary>What the air between the eye and things does to their light.</summary>
    internal static void SetAir(Shader shader, Camera camera)
    {
        var (air, sun) = (Atmosphere.Current, Light.Main);
        shader.Set("eye", camera.Object.Position);
        shader.Set("haze", Atmosphere.Linear(air.haze));
        shader.Set("hazeReach", new Vector3(air.hazeStart, 1 / Math.Max(0.01f, air.hazeEnd - air.hazeStart), air.hazeStrength));
        shader.Set("sunDirection", sun?.Object.Forward ?? -Vector3.UnitY);
        shader.Set("sunColor", sun?.Shine ?? Vector3.Zero);
        shader.Set("exposure", air.exposure);
    }

    /// <summary>The lamps nearest to what the camera looks at.</summary>
    static void SetLamps(Shader shader, Camera camera)
    {
        var (frustum, middle) = (camera.Frustum, camera.Object.Position + camera.Object.Forward * 8);
        _near.Clear();
        foreach (var light in Light.All)
            if (light is { IsLive: true, Range: > 0 } && frustum.Sees(new Bounds(light.Object.Position, new Vector3(light.Range))))
                _near.Add(((light.Object.Position - middle).Length() - light.Range, light));
        _near.Sort(static (a, b) => a.Distance.CompareTo(b.Distance));
        var count = Math.Min(MostLamps, _near.Count);
        for (var i = 0; i < count; i++)
        {
            var light = _near[i].Light;
            _lamps[i] = new Vector4(light.Object.Position, light.Range);
            _lampColors[i] = new Vector4(light.Shine, 0);
        }
        shader.Set("lampCount", count);
        shader.Set("lamps", _lamps.AsSpan(0, count));
        shader.Set("lampColors", _lampColors.AsSpan(0, count));
    }

    /// <summary>One triangle over the whole picture, behind everything.</summary>
    static void DrawSky(Camera camera)
    {
        var (air, shader) = (Atmosphere.Current, _sky.Value);
        var half = camera.IsOrthographic ? 0.1f : MathF.Tan(camera.FieldOfView * MathF.PI / 360);
        shader.Use();
        SetAir(shader, camera);
        shader.Set("skyAbove", Atmosphere.Linear(air.skyAbove));
        shader.Set("skyBelow", Atmosphere.Linear(air.skyBelow));
        shader.Set("forward", camera.Object.Forward);
        shader.Set("right", camera.Object.Right * half * camera.Aspect);
        shader.Set("up", camera.Object.Up * half);
        Rlgl.EnableVertexArray(_nothing.Value);
        Rlgl.DisableBackfaceCulling();
        Rlgl.DrawVertexArray(0, 3);
        Rlgl.EnableBackfaceCulling();
    }
}
