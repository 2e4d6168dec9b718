using Raylib_cs;

namespace ENGINE.DRAWING;

/// <summary>In which of its passes a picture takes something up.</summary>
enum Pass { SHADOW, SOLID, SEE_THROUGH }

/// <summary>Puts together what one camera, or the sun, sees: meshes in batches, everything flat from far to near.</summary>
sealed class Picture
{
    readonly List<Batch>[] _batches = [[], [], []];
    readonly List<(float Depth, FlatRenderer Renderer)> _flat = [];
    readonly Quads _quads = new();
    Vector3 _eye, _forward;
    float _fineReach;
    bool _isShadow, _isInWay;

    public void Begin(SceneObject eye, bool isShadow)
    {
        (_isShadow, _eye, _forward) = (isShadow, eye.Position, eye.Forward);
        _fineReach = Haste.IsNeeded ? 15 : 30;
    }

    /// <summary>Takes up all that is seen.</summary>
    public void Collect(in Frustum frustum, LayerMask layers, Clearing clearing = default)
    {
        var all = SceneRenderer.All;
        for (var i = 0; i < all.Count; i++)
            if (all[i] is { IsLive: true } renderer && layers.Has(renderer.Object.Layer) && frustum.Sees(renderer.Bounds))
            {
                _isInWay = clearing.Meets(_eye, renderer.Object.Layer, renderer.Bounds);
                renderer.Collect(this);
            }
        _isInWay = false;
    }

    public void Add(Mesh mesh, in Matrix4x4 place, Color tint, Material material, bool castsShadow)
    {
        var isSeeThrough = tint.A < 1 || material.IsSeeThrough || _isInWay;
        if (tint.A <= 0 || mesh.Indices.Length == 0 || _isShadow && (isSeeThrough || !castsShadow))
            return;
        if (mesh.Coarse is { } coarse && (_isShadow || (place.Translation - _eye).LengthSquared() > _fineReach * _fineReach))
            mesh = coarse;
        if (place.GetDeterminant() < 0)
            mesh = mesh.Turned;
        var pass = _isShadow ? Pass.SHADOW : isSeeThrough ? Pass.SEE_THROUGH : Pass.SOLID;
        var batch = mesh.Batches[(int)pass] ??= new Batch(mesh);
        if (batch.Count == 0)
            _batches[(int)pass].Add(batch);
        batch.Add(new Showing(place, tint, material.Values));
    }

    public void Add(FlatRenderer renderer)
    {
        if (!_isShadow)
            _flat.Add((Vector3.Dot(renderer.Bounds.Center - _eye, _forward), renderer));
    }

    public bool Has(Pass pass) => _batches[(int)pass].Count > 0;

    public void Draw(Pass pass)
    {
        foreach (var batch in _batches[(int)pass])
        {
            batch.Load();
            if (pass == Pass.SEE_THROUGH)
            {
                // First the depths alone: one should see through a body, not into it.
                Rlgl.ColorMask(false, false, false, false);
                batch.Draw();
                Rlgl.ColorMask(true, true, true, true);
            }
            batch.Draw();
            batch.Clear();
        }
        _batches[(int)pass].Clear();
    }

    public void DrawFlat(Camera camera, Mood mood)
    {
        _flat.Sort(static (a, b) => b.Depth.CompareTo(a.Depth));
        _quads.Begin(camera, mood);
        foreach (var (_, renderer) in _flat)
            renderer.Draw(_quads);
        _flat.Clear();
        mood.DrawHalos(_quads);
        DebugPicture.Draw(_quads);
        _quads.End();
    }
}
