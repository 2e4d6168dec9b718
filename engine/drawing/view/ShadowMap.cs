using Raylib_cs;

namespace ENGINE.DRAWING;

/// <summary>What the sun sees of the place that the camera looks at.</summary>
sealed class ShadowMap
{
    /// <summary>How far sunlit things may stand above what they shade.</summary>
    const float Height = 60;

    /// <summary>What the drawing library leaves out.</summary>
    const int FrontFaces = 0, BackFaces = 1;

    readonly Lazy<Shader> _shader = new(() => new Shader("shadow.vert", "shadow.frag"));
    int _side;
    uint _frame, _depth;
    Matrix4x4 _toMap;
    float _grain;

    /// <summary>Farther away no shadows are drawn.</summary>
    static float Reach => Haste.IsNeeded ? 32 : 46;

    /// <summary>Turns world points into clip coordinates of the sun's view.</summary>
    public Matrix4x4 ToClip { get; private set; }

    /// <summary>Lays the map over the near part of the camera's view. It moves in whole points, so that edges stand still.</summary>
    public void Fit(Camera camera, SceneObject sun)
    {
        var side = Haste.IsNeeded ? 2048 : 3072;
        if (side != _side)
            Resize(side);
        var (middle, radius) = Surround(camera);
        var rotation = Quaternion.Conjugate(sun.Rotation);
        _grain = radius * 2 / _side;
        var seen = Vector3.Transform(middle, rotation);
        seen = new Vector3(MathF.Round(seen.X / _grain) * _grain, MathF.Round(seen.Y / _grain) * _grain, seen.Z);
        var depth = radius + Height;
        ToClip = Matrix4x4.CreateFromQuaternion(rotation) * Matrix4x4.CreateTranslation(-seen) * Matrix4x4.CreateScale(1 / radius, 1 / radius, 1 / depth);
        _toMap = ToClip * Matrix4x4.CreateScale(0.5f) * Matrix4x4.CreateTranslation(0.5f, 0.5f, 0.5f);
    }

    public void Draw(Picture picture)
    {
        Rlgl.EnableFramebuffer(_frame);
        Rlgl.Viewport(0, 0, _side, _side);
        Rlgl.ClearScreenBuffers();
        Rlgl.EnableDepthTest();
        var shader = _shader.Value;
        shader.Use();
        shader.Set("toClip", ToClip);
        // Only what faces away from the sun: lit sides would throw teeth of shadow at each other where they meet.
        Rlgl.EnableBackfaceCulling();
        Rlgl.SetCullFace(FrontFaces);
        picture.Draw(Pass.SHADOW);
        Rlgl.SetCullFace(BackFaces);
        RenderTexture.End();
    }

    public void Apply(Shader shader)
    {
        shader.Set("toMap", _toMap);
        shader.Set("grain", _grain);
        shader.Set("shadowGrain", 1f / _side);
        shader.Set("shadowMap", _depth, 1);
    }

    void Resize(int side)
    {
        if (_side > 0)
            Rlgl.UnloadFramebuffer(_frame);
        _side = side;
        _frame = Rlgl.LoadFramebuffer();
        _depth = Rlgl.LoadTextureDepth(side, side, false);
        Rlgl.FramebufferAttach(_frame, _depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
    }

    /// <summary>A ball around what the camera sees up to the shadows' reach; its size doesn't change when the camera turns.</summary>
    internal static (Vector3 Middle, float Radius) Surround(Camera camera)
    {
        if (camera.IsOrthographic)
        {
            var aside = 1.3f * camera.HalfHeight * new Vector2(camera.Aspect, 1).Length();
            return (camera.Object.Position + camera.Object.Forward * MiddleDepth(camera, aside), aside);
        }
        var half = MathF.Tan(camera.FieldOfView * MathF.PI / 360) * new Vector2(camera.Aspect, 1).Length();
        var depth = Math.Min(Reach, Reach * (1 + half * half) / 2);
        return (camera.Object.Position + camera.Object.Forward * depth, MathF.Sqrt((Reach - depth) * (Reach - depth) + half * half * Reach * Reach));
    }

    /// <summary>Without perspective a camera may stand anywhere on its axis and show the same: what counts is where the things are.</summary>
    static float MiddleDepth(Camera camera, float largest)
    {
        var (frustum, sum, count) = (camera.Frustum, 0f, 0);
        foreach (var renderer in SceneRenderer.All)
            if (renderer.IsLive && camera.Layers.Has(renderer.Object.Layer) && renderer.Bounds is var bounds && bounds.Extents.Length() < largest && frustum.Sees(bounds))
                (sum, count) = (sum + Vector3.Dot(bounds.Center - camera.Object.Position, camera.Object.Forward), count + 1);
        return count > 0 ? sum / count : Reach / 2;
    }
}
