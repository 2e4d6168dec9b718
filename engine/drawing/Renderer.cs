using Raylib_cs;

namespace ENGINE.DRAWING;

/// <summary>
/// Draws the scene through its cameras. The world is left-handed and the graphics card's is not: the matrices and
/// the order of corners that are made for the card mirror it, and nobody else needs to know.
/// </summary>
public static class Renderer
{
    const float OwnPoints = 0.5f, LongestSide = 8192;

    static readonly Picture _picture = new();
    static readonly Mood _mood = new();
    static readonly ShadowMap _shadows = new();
    static readonly Shader?[] _shaders = new Shader?[8];
    static readonly Lazy<Shader> _sky = new(() => new Shader("whole.vert", "sky.frag"));
    static readonly Lazy<Shader> _window = new(() => new Shader("whole.vert", "window.frag"));
    static readonly Lazy<uint> _nothing = new(Rlgl.LoadVertexArray);
    static readonly List<Camera> _cameras = [];
    static RenderTexture? _scaled;

    static Renderer() => World.Resetting += static () => (PictureScale, Shadows) = (OwnPoints, true);

    /// <summary>
    /// How fine the world's picture is, 0.1 to 2. At 0.5 it has the window's own points; with fewer it is drawn
    /// quicker, with more its edges get smoother. The interface is always sharp.
    /// </summary>
    public static float PictureScale { get; set => field = Math.Clamp(value, 0.1f, 2); } = OwnPoints;

    /// <summary>Whether the main light throws shadows.</summary>
    public static bool Shadows { get; set; } = true;

    /// <summary>Draws every camera's picture: first those that go into textures, then the window's.</summary>
    internal static void DrawWorld()
    {
        Haste.Watch();
        Texture.ReleaseForgotten();
        _cameras.Clear();
        foreach (var camera in Camera.All)
            if (camera.IsLive)
                _cameras.Add(camera);
        _cameras.Sort(static (a, b) => (a.Target is null, a.Order).CompareTo((b.Target is null, b.Order)));
        Letters.BeginFrame();
        Rlgl.DrawRenderBatchActive();
        Portrait.PaintWanted();
        var isFirst = true;
        foreach (var camera in _cameras)
        {
            _mood.Read(camera);
            var shadows = FindShadows(camera);
            if (camera.Target is { } target)
                DrawInto(target, camera, shadows, isFirst: true);
            else
            {
                DrawToWindow(camera, shadows, isFirst);
                isFirst = false;
            }
        }
    }

    /// <summary>A picture of one mesh alone, in the light of a studio.</summary>
    internal static void DrawAlone(Mesh mesh, Camera camera, RenderTexture target, Vector3 sunDirection, Vector3 sunColor, Atmosphere air)
    {
        _mood.Set(sunDirection, sunColor, air);
        target.Begin();
        Clear(camera.Background);
        _picture.Begin(camera.Object, isShadow: false);
        _picture.Add(mesh, Matrix4x4.Identity, Color.White, Material.Plain, castsShadow: false);
        DrawPasses(camera, null, withSky: false);
        RenderTexture.End();
    }

    static void DrawToWindow(Camera camera, ShadowMap? shadows, bool isFirst)
    {
        if (Window.SmoothsEdges && PictureScale == OwnPoints && !Haste.IsNeeded)
        {
            Draw(camera, shadows, isFirst);
            return;
        }
        var scale = Math.Min(PictureScale / OwnPoints, Haste.IsNeeded ? 1 : LongestSide / Math.Max(Window.Size.X, Window.Size.Y));
        var size = Vector2.Max(Vector2.One, Window.Size * scale);
        _scaled ??= new RenderTexture((int)size.X, (int)size.Y);
        _scaled.Resize((int)size.X, (int)size.Y);
        DrawInto(_scaled, camera, shadows, isFirst);
        var shader = _window.Value;
        shader.Use();
        shader.Set("picture", _scaled.Id, 0);
        shader.Set("grain", Vector2.One / _scaled.Size);
        Rlgl.DisableColorBlend();
        DrawWhole();
        Rlgl.EnableColorBlend();
        Rlgl.DisableShader();
    }

    static void DrawInto(RenderTexture target, Camera camera, ShadowMap? shadows, bool isFirst)
    {
        target.Begin();
        Draw(camera, shadows, isFirst);
        RenderTexture.End();
    }

    static ShadowMap? FindShadows(Camera camera)
    {
        if (!Shadows || camera.Sun is not { Shadows: true } sun)
            return null;
        _shadows.Fit(camera, sun.Object);
        _picture.Begin(sun.Object, isShadow: true);
        _picture.Collect(new Frustum(_shadows.ToClip).OpenInFront(), camera.Layers);
        _shadows.Draw(_picture);
        return _shadows;
    }

    static void Draw(Camera camera, ShadowMap? shadows, bool isFirst)
    {
        Camera.Current = camera;
        if (isFirst)
            Clear(camera.Background);
        else
            ClearDepth();
        _picture.Begin(camera.Object, isShadow: false, isMain: camera == Camera.Main);
        _picture.Collect(camera.Frustum, camera.Layers, camera.Only);
        DrawPasses(camera, shadows, withSky: isFirst && camera.Sky);
        Camera.Current = null;
    }

    static void DrawPasses(Camera camera, ShadowMap? shadows, bool withSky)
    {
        Rlgl.EnableDepthTest();
        Rlgl.EnableBackfaceCulling();
        Rlgl.DisableColorBlend();
        DrawMeshes(Pass.SOLID, camera, shadows);
        if (withSky)
            DrawSky(camera);
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        DrawSeeThrough(camera, shadows);
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.DisableDepthTest();
    }

    /// <summary>Pictures, sparks and glass cover each other as they stand; before them comes what makes way.</summary>
    static void DrawSeeThrough(Camera camera, ShadowMap? shadows)
    {
        var quads = _picture.Quads;
        quads.Begin(camera, _mood);
        DrawBodies();
        foreach (var (_, renderer) in _picture.SeeThrough)
        {
            _picture.Take(renderer);
            DrawBodies();
        }
        DebugPicture.Draw(quads);
        quads.End();

        void DrawBodies()
        {
            if (!_picture.Has(Pass.SEE_THROUGH))
                return;
            quads.End();
            DrawMeshes(Pass.SEE_THROUGH, camera, shadows);
        }
    }

    static void Clear(Color color)
    {
        Rlgl.ClearColor(Byte(color.R), Byte(color.G), Byte(color.B), Byte(color.A));
        Rlgl.ClearScreenBuffers();

        static byte Byte(float share) => (byte)Math.Clamp(share * 255 + 0.5f, 0, 255);
    }

    /// <summary>So that a later camera draws over everything of the earlier ones.</summary>
    static void ClearDepth()
    {
        Rlgl.ColorMask(false, false, false, false);
        Rlgl.ClearScreenBuffers();
        Rlgl.ColorMask(true, true, true, true);
    }

    static void DrawMeshes(Pass pass, Camera camera, ShadowMap? shadows)
    {
        var shader = ShaderFor(pass == Pass.SEE_THROUGH, shadows is not null);
        shader.Use();
        shader.Set("toClip", camera.ToClip);
        shader.Set("foot", camera.Clearing.Foot);
        _mood.ApplyAir(shader, camera);
        _mood.ApplyLight(shader);
        shadows?.Apply(shader);
        if (pass == Pass.SEE_THROUGH)
            Rlgl.DisableBackfaceCulling();      // the shader keeps them, for what is cut open
        _picture.Draw(pass);
        Rlgl.EnableBackfaceCulling();
    }

    static Shader ShaderFor(bool isSeeThrough, bool hasShadows)
    {
        ref var shader = ref _shaders[(isSeeThrough ? 1 : 0) + (hasShadows ? 2 : 0) + (Haste.IsNeeded ? 4 : 0)];
        if (shader is not null)
            return shader;
        var traits = new List<string>();
        if (isSeeThrough)
            traits.Add("SEE_THROUGH");
        if (hasShadows)
            traits.Add("SHADOWS");
        if (Haste.IsNeeded)
            traits.Add("QUICK");
        return shader = new Shader("world.vert", "world.frag", [.. traits]);
    }

    /// <summary>Behind everything that is there already.</summary>
    static void DrawSky(Camera camera)
    {
        var shader = _sky.Value;
        var half = camera.IsOrthographic ? 0.1f : MathF.Tan(camera.FieldOfView * MathF.PI / 360);
        shader.Use();
        _mood.ApplyAir(shader, camera);
        _mood.ApplySky(shader);
        shader.Set("forward", camera.Object.Forward);
        shader.Set("right", camera.Object.Right * half * camera.Aspect);
        shader.Set("up", camera.Object.Up * half);
        DrawWhole();
    }

    /// <summary>One triangle that covers the whole picture; its shader knows the corners.</summary>
    static void DrawWhole()
    {
        Rlgl.EnableVertexArray(_nothing.Value);
        Rlgl.DisableBackfaceCulling();
        Rlgl.DrawVertexArray(0, 3);
        Rlgl.EnableBackfaceCulling();
        Rlgl.DisableVertexArray();
    }
}
