using ENGINE;
using ENGINE.CONTENT;
using ENGINE.DRAWING;

namespace TESTS.GAME;

public class ContentTests : WorldTest
{
    [Fact]
    public void All_content_fits() => Assert.Empty(Content.Check(Content.FindFolder()).Problems);

    [Fact]
    public void Nothing_flickers()
    {
        Content.Load(Content.FindFolder());
        var models = Content.All<Model>().Select(model => (model.Name, Flicker.In((model.Mesh, Matrix4x4.Identity))));
        var scenes = Content.All<Scene>().Select(scene => (scene.Name, Flicker.In(BodiesOf(scene.Root))));

        Assert.Empty(models.Concat(scenes).SelectMany(thing => thing.Item2.Select(found => $"{thing.Name} at {found.Place:0.00}: {found.Area:0.000} m²")));
    }

    static IEnumerable<(Mesh, Matrix4x4)> BodiesOf(SceneObject part) => !part.ActiveSelf ? []
        : part.ChildList.SelectMany(BodiesOf).Concat(part.Get<MeshRenderer>() is { Model: { } model } ? [(model.Mesh, part.World)] : []);
}
