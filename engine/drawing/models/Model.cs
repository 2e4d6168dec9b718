using ENGINE.CONTENT;

namespace ENGINE.DRAWING;

/// <summary>A body put together from simple shapes; its parts can be moved by clips.</summary>
public sealed class Model : Asset, ISurface, IChecked
{
    /// <summary>What belongs to no part.</summary>
    public List<Shape> shapes = [];
    [Parts] public List<ModelPart> parts = [];

    /// <summary>Everything in one piece, as it stands at rest.</summary>
    public Mesh Mesh => Figure.Of(this).Whole;

    public void Check(Problems problems)
    {
        if (shapes.Count == 0 && parts.Count == 0)
            problems.Add($"{Name} has neither shapes nor parts: nothing would be seen of it");
    }

    ReadOnlySpan<Vector3> ISurface.Corners => Mesh.Corners;
    ReadOnlySpan<int> ISurface.Triangles => Mesh.Triangles;
}

/// <summary>A part of a model, with parts of its own.</summary>
public sealed class ModelPart
{
    public string name = "";
    public Vector3 at;
    public Quaternion turn;
    public Vector3 scale = Vector3.One;
    public List<Shape> shapes = [];
    [Parts] public List<ModelPart> parts = [];
}
