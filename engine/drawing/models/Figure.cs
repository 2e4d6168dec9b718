using System.Runtime.CompilerServices;
using ENGINE.ANIMATION;

namespace ENGINE.DRAWING;

/// <summary>A model made ready to be drawn: in one piece for whatever stands still, and part by part for what moves.</summary>
sealed class Figure
{
    static readonly ConditionalWeakTable<Model, Figure> _known = [];

    readonly Lazy<Mesh> _whole;
    readonly Lazy<Mesh?[]> _pieces;
    bool _isPrepared;

    /// <summary>Parts stand behind the one they hang on; the first, without a name, is the object itself.</summary>
    public readonly record struct Part(string Path, int Above, Pose Rest);

    public Part[] Parts { get; }
    public Mesh Whole => _whole.Value;

    /// <summary>The mesh of each part; none for a mere joint.</summary>
    public Mesh?[] Pieces => _pieces.Value;

    public static Figure Of(Model model) => _known.GetValue(model, static model => new Figure(model));

    /// <summary>Bakes beside the main thread, so that a new scene's models are ready together.</summary>
    public void Prepare()
    {
        if (_isPrepared)
            return;
        _isPrepared = true;
        ThreadPool.QueueUserWorkItem(static figure => _ = figure.Whole, this, preferLocal: false);
    }

    public int Find(string path)
    {
        path = path.Trim('/');
        return Array.FindIndex(Parts, part => part.Path == path);
    }

    Figure(Model model)
    {
        var parts = new List<Part> { new("", -1, Pose.Rest) };
        var shapes = new List<List<Shape>> { model.shapes };
        foreach (var part in model.parts)
            Add(part, "", 0);
        Parts = [.. parts];
        _pieces = new(() => [.. shapes.Select(own => own.Count > 0 ? Bake([.. own.Select(shape => (shape, Matrix4x4.Identity))]) : null)]);
        _whole = new(() =>
        {
            var all = new List<(Shape, Matrix4x4)>();
            Gather(model.shapes, model.parts, Matrix4x4.Identity, all);
            return Bake(all);
        });

        void Add(ModelPart part, string above, int number)
        {
            var path = above + part.name;
            parts.Add(new Part(path, number, RestOf(part)));
            shapes.Add(part.shapes);
            number = parts.Count - 1;
            foreach (var child in part.parts)
                Add(child, path + '/', number);
        }
    }

    static Pose RestOf(ModelPart part) => new(part.at, part.turn == default ? Quaternion.Identity : part.turn, part.scale);

    /// <summary>Bakes a second time where less is enough from far away.</summary>
    static Mesh Bake(List<(Shape Shape, Matrix4x4 Place)> shapes)
    {
        var hasFineFaces = shapes.Exists(item => item.Shape.HasFineFaces);
        return BakeAs(isCoarse: false, hasFineFaces ? BakeAs(isCoarse: true, null) : null);

        Mesh BakeAs(bool isCoarse, Mesh? coarse)
        {
            var mesh = new MeshBuilder();
            foreach (var (shape, place) in shapes)
                shape.AddTo(mesh, place, isCoarse);
            return mesh.Finish(coarse);
        }
    }

    static void Gather(List<Shape> shapes, List<ModelPart> parts, in Matrix4x4 place, List<(Shape, Matrix4x4)> all)
    {
        foreach (var shape in shapes)
            all.Add((shape, place));
        foreach (var part in parts)
            Gather(part.shapes, part.parts, RestOf(part).ToMatrix() * place, all);
    }
}
