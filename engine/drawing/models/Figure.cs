using System.Runtime.CompilerServices;
using ENGINE.ANIMATION;

namespace ENGINE.DRAWING;

/// <summary>A model made ready to be drawn: in one piece for whatever stands still, and part by part for what moves.</summary>
sealed class Figure
{
    static readonly ConditionalWeakTable<Model, Figure> _known = [];

    readonly Lazy<Mesh> _whole;
    readonly Lazy<Mesh?[]> _pieces;

    /// <summary>Parts stand behind the one they hang on; the first, without a name, is the object itself.</summary>
    public readonly record struct Part(string Path, int Above, Pose Rest);

    public Part[] Parts { get; }
    public Mesh Whole => _whole.Value;

    /// <summary>The mesh of each part; none for a mere joint.</summary>
    public Mesh?[] Pieces => _pieces.Value;

    public static Figure Of(Model model) => _known.GetValue(model, static model => new Figure(model));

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
        _pieces = new(() => [.. shapes.Select(own => own.Count > 0 ? Bake(own) : null)]);
        _whole = new(() => BakeAll(model));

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

    static Mesh BakeAll(Model model) => MeshBuilder.Bake((mesh, isCoarse) =>
    {
        AddShapes(model.shapes, mesh, Matrix4x4.Identity, isCoarse);
        foreach (var part in model.parts)
            AddAll(part, mesh, Matrix4x4.Identity, isCoarse);
    });

    static Pose RestOf(ModelPart part) => new(part.at, part.turn == default ? Quaternion.Identity : part.turn, part.scale);

    static Mesh Bake(List<Shape> shapes) =>
        MeshBuilder.Bake((mesh, isCoarse) => AddShapes(shapes, mesh, Matrix4x4.Identity, isCoarse));

    static void AddAll(ModelPart part, MeshBuilder mesh, in Matrix4x4 above, bool isCoarse)
    {
        var place = RestOf(part).ToMatrix() * above;
        AddShapes(part.shapes, mesh, place, isCoarse);
        foreach (var child in part.parts)
            AddAll(child, mesh, place, isCoarse);
    }

    static void AddShapes(List<Shape> shapes, MeshBuilder mesh, in Matrix4x4 place, bool isCoarse)
    {
        foreach (var shape in shapes)
            shape.AddTo(mesh, place, isCoarse);
    }
}
