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
        if (corners.Length > 0)
            Bounds = Bounds.Around(_points);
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

    /// <summary>Whether a face lies between two points, from whichever side.</summary>
    internal bool IsBetween(Vector3 from, Vector3 to)
    {
        var way = to - from;
        for (var i = 0; i < Indices.Length; i += 3)
        {
            var corner = _points[Indices[i]];
            var (a, b) = (_points[Indices[i + 1]] - corner, _points[Indices[i + 2]] - corner);
            var across = Vector3.Cross(way, b);
            var scale = 1 / Vector3.Dot(a, across);
            var start = from - corner;
            var u = Vector3.Dot(start, across) * scale;
            if (!(u is >= 0 and <= 1))
                continue;
            var aside = Vector3.Cross(start, a);
            var v = Vector3.Dot(way, aside) * scale;
            if (v >= 0 && u + v <= 1 && Vector3.Dot(b, aside) * scale is > 0 and < 1)
                return true;
        }
        return false;
    }

    /// <summary>Its showings for each pass of the picture at work.</summary>
    internal readonly Batch?[] Batches = new Batch?[3];
}
