using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace ENGINE.PHYSICS;

/// <summary>
/// The very surface of a mesh, for ground and walls. On a moving body, and as a zone, it is the hull around the mesh.
/// </summary>
public sealed class MeshCollider : Collider
{
    /// <summary>How deep a surface is solid, as far as the mesh has room for it.</summary>
    const float Depth = 0.4f;

    /// <summary>None shares what the object itself shows.</summary>
    ISurface? _sharedMesh;

    public ISurface? SharedMesh
    {
        get => _sharedMesh ?? Object.Get<ISurfaceHolder>()?.Surface;
        set => Set(ref _sharedMesh, value);
    }

    internal override void Build(List<RigidBodyShape> shapes, Vector3 scale, bool filled)
    {
        if (SharedMesh is not { Triangles.Length: > 0 } surface)
            return;
        var corners = new JVector[surface.Corners.Length];
        for (var i = 0; i < corners.Length; i++)
            corners[i] = surface.Corners[i] * scale;
        var size = SizeOf(corners);
        if (filled)
        {
            // A flat sheet has no inside of its own.
            var lift = new Vector3(size.X < Thinnest ? Thinnest : 0, size.Y < Thinnest ? Thinnest : 0, size.Z < Thinnest ? Thinnest : 0);
            shapes.Add(new OwnedHull(this, lift == Vector3.Zero ? corners : [.. corners, .. corners.Select(corner => corner + lift)]));
            return;
        }
        var triangles = surface.Triangles.ToArray();
        if (scale.X * scale.Y * scale.Z < 0)
            for (var i = 0; i < triangles.Length; i += 3)
                (triangles[i], triangles[i + 1]) = (triangles[i + 1], triangles[i]);
        var mesh = new TriangleMesh(corners, triangles, ignoreDegenerated: true);
        var depth = DepthOf(size);
        for (var i = 0; i < mesh.Indices.Length; i++)
            shapes.Add(new OwnedTriangle(this, mesh, i, mesh.Indices[i].Normal.Y > 0 ? depth : 0));
    }

    /// <summary>Less in thin things, or it would come out on their other side; a flat sheet has none.</summary>
    static float DepthOf(Vector3 size)
    {
        var thickness = MathF.Min(size.X, MathF.Min(size.Y, size.Z));
        return thickness < Thinnest ? Depth : MathF.Min(Depth, thickness / 2);
    }

    static Vector3 SizeOf(JVector[] corners)
    {
        var bounds = JBoundingBox.CreateFromPoints(corners);
        return bounds.Max - bounds.Min;
    }
}
