using ENGINE.ANIMATION;

namespace ENGINE.DRAWING;

/// <summary>Shows a model. As soon as somebody moves its parts, it is drawn part by part.</summary>
public sealed class MeshRenderer : SceneRenderer, ISurfaceHolder
{
    Model? _model;
    bool _castsShadow = true;
    bool _sinks;
    bool _hangs;

    [NonSerialized] Figure? _figure;
    [NonSerialized] Pose[]? _poses;
    [NonSerialized] Matrix4x4[] _places = [];
    [NonSerialized] bool _isStale;
    [NonSerialized] int _moves = -1;
    [NonSerialized] Bounds _bounds;

    public Model? Model
    {
        get => _model;
        set => (_model, _figure, _poses, _moves) = (value, null, null, -1);
    }

    public bool CastsShadow { get => _castsShadow; set => _castsShadow = value; }

    public ISurface? Surface => _model;

    public override Bounds Bounds
    {
        get
        {
            if (_moves == Object.Moves || _model is null)
                return _model is null ? new Bounds(Object.Position, Vector3.Zero) : _bounds;
            _moves = Object.Moves;
            var rest = _model.Mesh.Bounds;
            // Moving parts may reach beyond the place where they rest.
            return _bounds = Bounds.Of(rest.Center, _poses is null ? rest.Extents : rest.Extents * 1.4f, Object.World);
        }
    }

    Figure? Figure => _model is null ? null : _figure ??= Figure.Of(_model);

    internal override bool Sinks => _sinks;
    internal override bool Hangs => _hangs;

    /// <summary>The number of a part by its path ("/Body/Head"), or -1.</summary>
    public int FindPart(string path) => Figure?.Find(path) ?? -1;

    /// <summary>The paths of all parts, as clips name them.</summary>
    internal string[] PartNames => [.. (Figure?.Parts ?? []).Skip(1).Select(part => $"/{part.Path}")];

    /// <summary>How a part stands to the one above it while nobody moves it.</summary>
    public Pose RestOf(int part) => Figure!.Parts[part].Rest;

    /// <summary>How every part stands to the one above it, by number, to be written to. What is written shows in the next picture.</summary>
    public Span<Pose> MoveParts()
    {
        if (Figure is not { } figure)
            return [];
        _isStale = true;
        if (_poses is null)
        {
            _poses = [.. figure.Parts.Select(part => part.Rest)];
            _places = new Matrix4x4[_poses.Length];
            _moves = -1;
        }
        return _poses;
    }

    /// <summary>A part's present place in the world, for what is held or worn there.</summary>
    public Matrix4x4 PlaceOf(int part)
    {
        if (Figure is null || part < 0)
            return Object.World;
        if (_poses is null)
            MoveParts();
        Refresh();
        return _places[part] * Object.World;
    }

    protected override void OnCreate()
    {
        if (Window.IsOpen)
            Figure?.Prepare();
    }

    internal override int CountHidden(Vector3 eye, ReadOnlySpan<Vector3> points)
    {
        if (Figure is not { } figure || !Matrix4x4.Invert(Object.World, out var toOwn))
            return 0;
        var (mesh, count) = (figure.Whole.Coarse ?? figure.Whole, 0);
        eye = Vector3.Transform(eye, toOwn);
        foreach (var point in points)
            if (mesh.IsBetween(eye, Vector3.Transform(point, toOwn)))
                count++;
        return count;
    }

    internal override void Collect(Picture picture)
    {
        if (Figure is not { } figure)
            return;
        var (tint, material, world) = (Tint, Shown, Object.World);
        if (_poses is null)
        {
            picture.Add(figure.Whole, world, tint, material, _castsShadow);
            return;
        }
        Refresh();
        var pieces = figure.Pieces;
        for (var i = 0; i < pieces.Length; i++)
            if (pieces[i] is { } piece)
                picture.Add(piece, _places[i] * world, tint, material, _castsShadow);
    }

    void Refresh()
    {
        if (!_isStale)
            return;
        _isStale = false;
        var parts = _figure!.Parts;
        for (var i = 0; i < parts.Length; i++)
            _places[i] = parts[i].Above < 0 ? _poses![i].ToMatrix() : _poses![i].ToMatrix() * _places[parts[i].Above];
    }
}
