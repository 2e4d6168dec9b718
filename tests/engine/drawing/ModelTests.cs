using ENGINE;
using ENGINE.ANIMATION;
using ENGINE.DRAWING;

namespace TESTS.ENGINE;

public class ModelTests : WorldTest
{
    static Model Of(params Shape[] shapes) => new() { shapes = [.. shapes] };

    static void Near(Vector3 expected, Vector3 actual) => Assert.True((expected - actual).Length() < 1e-3f, $"{expected} is not {actual}");

    public static TheoryData<Shape> Closed =>
    [
        new Box { size = new(1, 2, 3) },
        new Box { size = new(1, 2, 3), bevel = 0.2f, turn = Maths.Euler(20, 40, 60), at = [new(3, 1, -2)] },
        new Box { size = new(1), bevel = 5 },
        new Cylinder { size = new(1, 2, 1), bevel = 0.1f },
        new Cone { size = new(1, 2, 1), sides = 3 },
        new Sphere { detail = 2, rough = 0.05f },
        new Wedge { ridge = 0.5f },
        new Wedge { ridge = 1, mirror = true, at = [new(2, 0, 0)] },
        new Lathe { profile = [new(0, 0), new(1, 0.3f), new(0.5f, 0.6f), new(0, 1)], taper = 0.5f },
    ];

    [Theory]
    [MemberData(nameof(Closed))]
    public void Closed_bodies_have_no_holes_and_show_their_outside(Shape shape)
    {
        var mesh = Of(shape).Mesh;
        var (volume, edges) = (0f, new Dictionary<(Vector3, Vector3), int>());
        for (var i = 0; i < mesh.Triangles.Length; i += 3)
        {
            var corners = new[] { 0, 1, 2 }.Select(c => Round(mesh.Corners[mesh.Triangles[i + c]])).ToArray();
            volume += Vector3.Dot(corners[0], Vector3.Cross(corners[1], corners[2])) / 6;
            for (var c = 0; c < 3; c++)
            {
                var (from, to) = (corners[c], corners[(c + 1) % 3]);
                edges[(from, to)] = edges.GetValueOrDefault((from, to)) + 1;
            }
        }
        Assert.True(volume > 0.05f, $"volume {volume}");
        Assert.All(edges, edge => Assert.Equal(edge.Value, edges.GetValueOrDefault((edge.Key.Item2, edge.Key.Item1))));

        static Vector3 Round(Vector3 v) => new(MathF.Round(v.X, 3), MathF.Round(v.Y, 3), MathF.Round(v.Z, 3));
    }

    [Fact]
    public void A_mirrored_shape_stands_on_both_sides_and_a_list_of_places_makes_copies()
    {
        var mesh = Of(new Box { size = new(1), at = [new(2, 0, 0), new(2, 5, 0)], mirror = true }).Mesh;
        Near(new Vector3(-2.5f, -0.5f, -0.5f), mesh.Bounds.Min);
        Near(new Vector3(2.5f, 5.5f, 0.5f), mesh.Bounds.Max);
        Assert.Equal(4 * 12 * 3, mesh.Triangles.Length);
    }

    [Fact]
    public void Parts_hang_on_parts_and_move_when_they_are_told()
    {
        var arm = new ModelPart { name = "Arm", at = new(0, 1, 0), shapes = [new Box { size = new(0.1f), at = [new(0, 0, 1)] }] };
        var model = new Model { parts = [new ModelPart { name = "Body", at = new(0, 2, 0), turn = Maths.Euler(0, 90, 0), parts = [arm] }] };
        Near(new Vector3(1, 3, 0), model.Mesh.Bounds.Center);

        var renderer = SceneObject.Create("unit").Add<MeshRenderer>();
        renderer.Model = model;
        renderer.Object.Position = new Vector3(10, 0, 0);
        Near(new Vector3(11, 3, 0), renderer.Bounds.Center);

        var part = renderer.FindPart("/Body/Arm");
        Near(new Vector3(10, 3, 0), renderer.PlaceOf(part).Translation);
        renderer.MoveParts()[renderer.FindPart("Body")] = new Pose(new Vector3(0, 4, 0), Quaternion.Identity, Vector3.One);
        Near(new Vector3(10, 5, 0), renderer.PlaceOf(part).Translation);
        Near(new Vector3(0, 1, 0), renderer.RestOf(part).At);
        Assert.Equal(-1, renderer.FindPart("/Body/Leg"));
    }

    [Fact]
    public void A_renderer_colours_its_own_copy_of_the_material()
    {
        var shared = new Material();
        var (one, other) = (SceneObject.Create("one").Add<MeshRenderer>(), SceneObject.Create("other").Add<MeshRenderer>());
        one.SharedMaterial = other.SharedMaterial = shared;
        one.Material.Color = new Color(1, 0, 0);
        one.Material.SetFloat("glow", 2);
        one.Material.SetFloat(NameHash.Of("wetness"), 3);
        Assert.Equal((2f, 3f), (one.Material.GetFloat(NameHash.Of("glow")), one.Material.GetFloat("wetness")));
        Assert.Equal((Color.White, 0f), (other.Material.Color, shared.GetFloat("glow")));
    }
}
