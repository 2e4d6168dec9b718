using ENGINE;
using ENGINE.CANVAS;
using ENGINE.DRAWING;
using ENGINE.PHYSICS;
using Picture = ENGINE.CANVAS.Picture;

namespace TESTS.ENGINE;

public class WorldPointTests : CanvasTest
{
    readonly SceneObject _thing;

    public WorldPointTests()
    {
        SceneObject.Create("Camera").Add<Camera>();
        _thing = SceneObject.Create("Thing");
        _thing.Position = new Vector3(0, 0, 10);
        _thing.Add<BoxCollider>();
    }

    [Fact]
    public void A_pinned_part_follows_its_target_and_hides_while_that_is_behind_the_camera()
    {
        var part = Part(Sheet, "center", 20, 20, "Pinned");
        part.Add<Image>().Panel = new PanelStyle();
        var pin = part.Add<WorldPin>();
        (pin.Offset, pin.Target) = (new Vector2(0, 50), _thing);
        World.Step();
        Assert.Equal("950 580 20 20", PlaceOf(part));
        _thing.Position = new Vector3(2, 0, 10);
        World.Step();
        Assert.True(Canvas.ScreenPointOf(part).X > 1000);
        _thing.Position = new Vector3(0, 0, -10);
        World.Step();
        Assert.DoesNotContain(Picture.Parts, shown => shown.Part == part);
    }

    sealed class Well : SceneComponent, IPointerClick
    {
        [NonSerialized] public int Clicks;
        public void OnPointerClick(PointerEvent pointer) => Clicks++;
    }

    [Fact]
    public void Objects_of_the_world_are_clicked_where_no_interface_covers_them()
    {
        var well = _thing.Add<Well>();
        _thing.Add<MeshRenderer>();
        Before(8).Trigger = true;
        Before(7);      // a mere barrier
        var cover = Part(Sheet, "center", 400, 400);
        World.Step();
        Click(cover);
        cover.Add<Image>().Panel = new PanelStyle();
        World.Step();
        Click(cover);
        Assert.Equal(1, well.Clicks);

        static BoxCollider Before(float z)
        {
            var part = SceneObject.Create("Before");
            part.Position = new Vector3(0, 0, z);
            return part.Add<BoxCollider>();
        }
    }
}
