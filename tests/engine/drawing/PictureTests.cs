using ENGINE;
using ENGINE.DRAWING;

namespace TESTS.ENGINE;

public class PictureTests : WorldTest
{
    static T At<T>(string name, float depth) where T : SceneRenderer, new()
    {
        var part = SceneObject.Create(name);
        part.Position = new Vector3(0, 0, depth);
        return part.Add<T>();
    }

    [Fact]
    public void What_one_sees_through_is_drawn_from_far_to_near_whatever_it_is()
    {
        At<MeshRenderer>("pane", 5).Color = Color.White.WithAlpha(0.5f);
        At<WorldText>("text", 10).Text = "behind";
        At<MeshRenderer>("far pane", 20).Material.Color = Color.White.WithAlpha(0.5f);
        At<LineRenderer>("line", 2).PointCount = 2;
        At<WorldText>("label on the pane", 5).Text = "on it";
        var camera = SceneObject.Create("Camera").Add<Camera>();
        camera.Object.Position = new Vector3(0, 0, -1);

        var picture = new Picture();
        picture.Begin(camera.Object, isShadow: false);
        picture.Collect(camera.Frustum, camera.Layers);
        Assert.Equal(["far pane", "text", "pane", "label on the pane", "line"], picture.SeeThrough.Select(seen => seen.Renderer.Object.Name));
    }

    [Theory]
    [InlineData(10)]
    [InlineData(200)]
    public void Shadows_lie_where_the_things_are_that_a_camera_without_perspective_sees(float away)
    {
        At<WorldText>("thing", away).Text = "here";
        At<WorldText>("beside", 0).Object.Position = new Vector3(100, 0, 0);
        var camera = SceneObject.Create("Camera").Add<Camera>();
        camera.HalfHeight = 10;
        Assert.Equal(away, ShadowMap.Surround(camera).Middle.Z, 1f);
    }
}
