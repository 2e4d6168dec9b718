using Raylib_cs;

namespace ENGINE.DRAWING;

/// <summary>In which of its passes a picture takes something up.</summary>
enum Pass { SHADOW, SOLID, SEE_THROUGH }

/// <summary>Puts together what one camera, or the sun, sees: solid meshes in batches, what one sees through from far to near.</summary>
sealed class Picture
{
    /// <summary>What fades keeps its shadow until less of it than this is left.</summary>
    const float ThrowsShadow = 0.7f;

    readonly List<Batch>[] _batches = [[], [], []];
    Vector3 _eye, _forward;
    float _fineReach;
    bool _isShadow, _isMain, _isSeeThrough;

    /// <summary>How much of the one that is taken up just now has made way.</summary>
    float _faded;

    /// <summary>How a wall lies that has sunk. It lies in the shade, so that nobody takes it for a floor.</summary>
    Matrix4x4? _sunk;
    static readonly Vector4 _shade = new(0.78f, 0.78f, 0.78f, 1);

    public Quads Quads { get; } = new();

    /// <summary>What has to wait until all that is behind it is drawn. It takes itself up when its turn comes.</summary>
    public List<(float Depth, SceneRenderer Renderer)> SeeThrough { get; } = [];

    /// <summary>Only for the main camera does anything make way.</summary>
    public void Begin(SceneObject eye, bool isShadow, bool isMain = false)
    {
        (_isShadow, _isMain, _isSeeThrough, _faded) = (isShadow, isMain, false, 0);
        (_eye, _forward) = (eye.Position, eye.Forward);
        SeeThrough.Clear();
        _fineReach = Haste.IsNeeded ? 15 : 30;
    }

    /// <summary>Takes up all that is seen.</summary>
    public void Collect(in Frustum frustum, LayerMask layers, SceneObject? only = null)
    {
        var all = SceneRenderer.All;
        for (var i = 0; i < all.Count; i++)
        {
            if (all[i] is not { IsLive: true } renderer || !layers.Has(renderer.Object.Layer) || !frustum.Sees(renderer.Bounds))
                continue;
            if (_isShadow && renderer is FlatRenderer || only is not null && !renderer.Object.IsBelow(only))
                continue;
            if (!_isShadow && renderer.IsSeeThrough)
            {
                SeeThrough.Add((Vector3.Dot(renderer.Bounds.Center - _eye, _forward), renderer));
                continue;
            }
            Take(renderer);
        }
        SeeThrough.Sort(static (a, b) => (b.Depth, a.Renderer.Object.Number).CompareTo((a.Depth, b.Renderer.Object.Number)));
        _isSeeThrough = true;
    }

    public void Take(SceneRenderer renderer)
    {
        _faded = _isMain ? renderer.Faded : 0;
        if (_faded > 0 && renderer.Sinks)
        {
            (_faded, _sunk) = (0, Camera.Main!.Clearing.Sink(renderer.Bounds));
            renderer.Collect(this);
            (_faded, _sunk) = (renderer.Faded, null);
            if (_faded == 1)
                return;
        }
        renderer.Collect(this);
    }

    public void Add(Mesh mesh, Matrix4x4 place, Color tint, Material material, bool castsShadow)
    {
        if (_sunk is { } sunk)
            (place, tint) = (place * sunk, (Vector4)tint * _shade);
        var isSeeThrough = tint.A < 1 || material.IsSeeThrough || _isSeeThrough || _faded > 0;
        if (tint.A <= 0 || mesh.Indices.Length == 0 || _isShadow && (!castsShadow || tint.A * (1 - material.Values.Z) < ThrowsShadow))
            return;
        if (mesh.Coarse is { } coarse && (_isShadow || (place.Translation - _eye).LengthSquared() > _fineReach * _fineReach))
            mesh = coarse;
        if (place.GetDeterminant() < 0)
            mesh = mesh.Turned;
        var pass = _isShadow ? Pass.SHADOW : isSeeThrough ? Pass.SEE_THROUGH : Pass.SOLID;
        var batch = mesh.Batches[(int)pass] ??= new Batch(mesh);
        if (batch.Count == 0)
            _batches[(int)pass].Add(batch);
        var values = material.Values;
        if (_faded > values.Z)
            values.Z = -_faded;
        if (_sunk is not null)
            values.W = -1;
        batch.Add(new Showing(place, tint, values));
    }

    public bool Has(Pass pass) => _batches[(int)pass].Count > 0;

    public void Draw(Pass pass)
    {
        var batches = _batches[(int)pass];
        foreach (var batch in batches)
            batch.Load();
        if (pass == Pass.SEE_THROUGH)
        {
            // First the depths alone: one should see through a body, not into it.
            Rlgl.ColorMask(false, false, false, false);
            foreach (var batch in batches)
                batch.Draw();
            Rlgl.ColorMask(true, true, true, true);
        }
        foreach (var batch in batches)
        {
            batch.Draw();
            batch.Clear();
        }
        batches.Clear();
    }
}
