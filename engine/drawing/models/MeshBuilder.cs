using System.Runtime.CompilerServices;

namespace ENGINE.DRAWING;

/// <summary>Bakes the faces of shapes into one mesh.</summary>
sealed class MeshBuilder
{
    readonly List<MeshCorner> _corners = [];
    readonly List<int> _triangles = [];
    readonly Dictionary<MeshCorner, int> _known = [];

    public Mesh Finish(Mesh? coarse = null) => new([.. _corners], [.. _triangles]) { Coarse = coarse };

    /// <summary>
    /// The paint gives a corner's colour from its place and the middle of its face. Whole landscapes come through
    /// here once, before the runtime would find out by itself that it is worth its while to be quick.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void Add(Faces faces, in Matrix4x4 place, float crease, float glow, Func<Vector3, Vector3, Color> paint)
    {
        var normals = faces.All.ConvertAll(face => NormalOf(faces, face));
        var meetings = crease > 0 ? Meetings(faces) : null;
        var limit = MathF.Cos(crease * MathF.PI / 180);
        var isMirrored = place.GetDeterminant() < 0;
        Matrix4x4.Invert(place, out var inverse);
        var direction = Matrix4x4.Transpose(inverse);
        Span<int> numbers = stackalloc int[64];
        for (var i = 0; i < faces.All.Count; i++)
        {
            var (first, count) = faces.All[i];
            if (normals[i].LengthSquared() < 1e-14f)
                continue;
            var middle = Vector3.Zero;
            for (var c = 0; c < count; c++)
                middle += faces.Corners[first + c] / count;
            for (var c = 0; c < count; c++)
            {
                var point = faces.Corners[first + c];
                var outward = meetings is null ? normals[i] : Blend(meetings[Key(point)], i);
                // Made long first, since the faces of small things are tiny.
                var normal = Maths.Normalize(Vector3.TransformNormal(outward * 1e4f, direction)) * short.MaxValue;
                var corner = new MeshCorner(Vector3.Transform(point, place), (short)normal.X, (short)normal.Y, (short)normal.Z,
                    (short)(Math.Clamp(glow, 0, 1) * short.MaxValue), Draw2D.Pack(paint(point, middle)));
                numbers[c] = Number(corner, isShared: meetings is not null);
            }
            for (var c = 2; c < count; c++)
                _triangles.AddRange(isMirrored ? [numbers[0], numbers[c], numbers[c - 1]] : [numbers[0], numbers[c - 1], numbers[c]]);
        }

        Vector3 Blend(List<int> meeting, int face)
        {
            var sum = Vector3.Zero;
            foreach (var other in meeting)
                if (other == face || Vector3.Dot(Vector3.Normalize(normals[other]), Vector3.Normalize(normals[face])) > limit)
                    sum += normals[other];
            return sum;
        }
    }

    /// <summary>As long as the face is large, so that large faces lead where several meet.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static Vector3 NormalOf(Faces faces, (int First, int Count) face)
    {
        var sum = Vector3.Zero;
        var start = faces.Corners[face.First];
        for (var i = 2; i < face.Count; i++)
            sum += Vector3.Cross(faces.Corners[face.First + i - 1] - start, faces.Corners[face.First + i] - start);
        return sum;
    }

    static Dictionary<(int, int, int), List<int>> Meetings(Faces faces)
    {
        var meetings = new Dictionary<(int, int, int), List<int>>();
        for (var i = 0; i < faces.All.Count; i++)
            for (var c = 0; c < faces.All[i].Count; c++)
            {
                var key = Key(faces.Corners[faces.All[i].First + c]);
                if (!meetings.TryGetValue(key, out var meeting))
                    meetings[key] = meeting = [];
                if (!meeting.Contains(i))
                    meeting.Add(i);
            }
        return meetings;
    }

    static (int, int, int) Key(Vector3 point) =>
        ((int)MathF.Round(point.X * 2048), (int)MathF.Round(point.Y * 2048), (int)MathF.Round(point.Z * 2048));

    /// <summary>Flat faces never have the same corner as their neighbours, so nothing is searched for them.</summary>
    int Number(MeshCorner corner, bool isShared)
    {
        if (isShared && _known.TryGetValue(corner, out var number))
            return number;
        _corners.Add(corner);
        if (isShared)
            _known[corner] = _corners.Count - 1;
        return _corners.Count - 1;
    }
}
