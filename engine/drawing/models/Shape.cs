using System.Runtime.CompilerServices;

namespace ENGINE.DRAWING;

/// <summary>A simple body that models are put together from. It lies around its own middle.</summary>
public abstract class Shape
{
    /// <summary>Several places make one copy each.</summary>
    public List<Vector3> at = [];
    public Quaternion turn;
    public Vector3 size = Vector3.One;

    /// <summary>Adds the same on the other side, seen along the model's z axis.</summary>
    public bool mirror;
    public Color color = Color.White;

    /// <summary>At the upper end, for a soft run of colour; without alpha, the colour goes on unchanged.</summary>
    public Color colorAbove = Color.Clear;

    /// <summary>How much lighter or darker single faces are, 0 to 1.</summary>
    public float shade;

    /// <summary>Light of its own, 0 to 1.</summary>
    public float glow;

    /// <summary>How wide the upper end is, measured by the lower.</summary>
    public float taper = 1;

    /// <summary>How far corners are pushed out of place, for rocks and leaves.</summary>
    public float rough;

    /// <summary>Rounds the edges between the faces to the eye.</summary>
    public bool smooth;

    /// <summary>Gives the faces in the shape's own frame and size.</summary>
    protected abstract void Build(Faces faces);

    /// <summary>Whether some of the faces are too small to be seen from far away.</summary>
    internal virtual bool HasFineFaces => false;

    /// <summary>The angle in degrees up to which neighbouring faces look like one.</summary>
    protected virtual float Crease => smooth ? 70 : 0;

    /// <summary>The colour at a point; the height runs from 0 at the lower end to 1.</summary>
    protected virtual Color ColorAt(Vector3 point, float height) => colorAbove.A > 0 ? Color.Blend(color, colorAbove, height) : color;

    internal void AddTo(MeshBuilder mesh, in Matrix4x4 place, bool isCoarse)
    {
        var faces = new Faces { AreCoarse = isCoarse };
        Build(faces);
        if (taper != 1 || rough != 0)
            faces.Bend(point => point * Narrowing(point) + rough * Scatter.At(point));
        var rotation = Matrix4x4.CreateFromQuaternion(turn == default ? Quaternion.Identity : turn);
        foreach (var point in at.Count > 0 ? at : [Vector3.Zero])
        {
            var own = rotation * Matrix4x4.CreateTranslation(point);
            mesh.Add(faces, own * place, Crease, glow, Paint);
            if (mirror)
                mesh.Add(faces, own * Matrix4x4.CreateScale(-1, 1, 1) * place, Crease, glow, Paint);
        }

        Vector3 Narrowing(Vector3 point)
        {
            var width = 1 + (taper - 1) * HeightOf(point);
            return new Vector3(width, 1, width);
        }

        [MethodImpl(MethodImplOptions.AggressiveOptimization)]
        Color Paint(Vector3 point, Vector3 middleOfFace)
        {
            var painted = ColorAt(point, HeightOf(point));
            if (shade == 0)
                return painted;
            var light = 1 + shade * Scatter.At(middleOfFace).X;
            return new Color(painted.R * light, painted.G * light, painted.B * light, painted.A);
        }

        float HeightOf(Vector3 point) => size.Y <= 0 ? 0 : Math.Clamp(point.Y / size.Y + 0.5f, 0, 1);
    }
}
