using System.Runtime.InteropServices;

namespace ENGINE.DRAWING;

/// <summary>A corner as the graphics card gets it: the direction that it faces and its own light as whole numbers up to 32767.</summary>
[StructLayout(LayoutKind.Sequential)]
record struct MeshCorner(Vector3 Position, short X, short Y, short Z, short Glow, uint Color)
{
    public const int Bytes = 24;
}

/// <summary>A finished surface: what is seen, stood on and measured.</summary>
public sealed class Mesh : ISurface
{
    readonly Vector3[] _points;
    Mesh? _turned;

    internal Mesh(MeshCorner[] corners, int[] triangles)
    {
        (Vertices, Indices) = (corners, triangles);
        _points = [.. corners.Select(corner => corner.Position)];
        if (corners.Length == 0)
            return;
        var (min, max) = (_points[0], _points[0]);
        foreach (var point in _points)
            (min, max) = (Vector3.Min(min, point), Vector3.Max(max, point));
        Bounds = Bounds.Between(min, max);
    }

    public Bounds Bounds { get; }
    public ReadOnlySpan<Vector3> Corners => _points;
    public ReadOnlySpan<int> Triangles => Indices;

    /// <summary>The same body with fewer faces, for shadows and far away.</summary>
    internal Mesh? Coarse { get; init; }

    /// <summary>For places that mirror what stands in them, where the outside would else be the inside.</summary>
    internal Mesh Turned => _turned ??= new Mesh(Vertices, [.. Indices.Reverse()]) { Coarse = Coarse?.Turned };

    internal MeshCorner[] Vertices { get; }
    internal int[] Indices { get; }

    /// <summary>Its showings for each pass of the picture at work.</summary>
    internal readonly Batch?[] Batches = new Batch?[3];
}
