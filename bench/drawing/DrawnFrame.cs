using BENCH.FRAME;
using ENGINE;
using ENGINE.DRAWING;
using Raylib_cs;
using Color = Raylib_cs.Color;
using Material = Raylib_cs.Material;
using Mesh = Raylib_cs.Mesh;

namespace BENCH.DRAWING;

/// <summary>The crowd in a window, beside the same meshes handed to the drawing library one by one.</summary>
sealed unsafe class DrawnFrame : Measurement
{
    const int Pictures = 5;

    readonly List<(Mesh Mesh, Matrix4x4 Place)> _meshes = [];
    readonly Material _material = Raylib.LoadMaterialDefault();

    public DrawnFrame()
    {
        Crowd.Build();
        var eye = SceneObject.Create("Camera");
        eye.Position = new Vector3(0, 45, -75);
        eye.LookAt(Vector3.Zero);
        eye.Add<Camera>();
        var sun = SceneObject.Create("Sun");
        sun.Angles = new Vector3(50, 30, 0);
        sun.Add<Light>();
        World.Run(1);

        var uploaded = new Dictionary<ENGINE.DRAWING.Mesh, Mesh>();
        foreach (var renderer in Scenes.FindAll<MeshRenderer>())
            foreach (var (mesh, place) in PiecesOf(renderer))
                _meshes.Add((uploaded.TryGetValue(mesh, out var known) ? known : uploaded[mesh] = Upload(mesh), Matrix4x4.Transpose(place)));
    }

    public override string Name => "picture of them, without shadows";
    public override string Aim => "x 1.2";
    public override int Pieces => Pictures;

    public override void Ours()
    {
        for (var i = 0; i < Pictures; i++)
            Window.Show();
    }

    public override void Bare()
    {
        var camera = new Camera3D(new Vector3(0, 45, -75), Vector3.Zero, Vector3.UnitY, 45, CameraProjection.Perspective);
        for (var i = 0; i < Pictures; i++)
        {
            Raylib.BeginDrawing();
            Raylib.ClearBackground(Color.SkyBlue);
            Raylib.BeginMode3D(camera);
            foreach (var (mesh, place) in _meshes)
                Raylib.DrawMesh(mesh, _material, place);
            Raylib.EndMode3D();
            Raylib.EndDrawing();
        }
    }

    /// <summary>The meshes of a model's parts where they stand now.</summary>
    static IEnumerable<(ENGINE.DRAWING.Mesh, Matrix4x4)> PiecesOf(MeshRenderer renderer)
    {
        var pieces = Figure.Of(renderer.Model!).Pieces;
        for (var i = 0; i < pieces.Length; i++)
            if (pieces[i] is { } piece)
                yield return (piece, renderer.PlaceOf(i));
    }

    static Mesh Upload(ENGINE.DRAWING.Mesh mesh)
    {
        var copy = new Mesh(mesh.Corners.Length, mesh.Triangles.Length / 3);
        copy.AllocVertices();
        copy.AllocNormals();
        copy.AllocColors();
        copy.AllocIndices();
        mesh.Corners.CopyTo(copy.VerticesAs<Vector3>());
        copy.ColorsAs<Color>().Fill(Color.Brown);
        for (var i = 0; i < mesh.Triangles.Length; i++)
            copy.IndicesAs<ushort>()[i] = (ushort)mesh.Triangles[i];
        Raylib.UploadMesh(ref copy, false);
        return copy;
    }
}
