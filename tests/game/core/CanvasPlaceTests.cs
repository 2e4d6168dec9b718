using ENGINE;
using ENGINE.CANVAS;
using GAME.UTILS;

namespace TESTS.GAME.CORE;

public class CanvasPlaceTests : WorldTest
{
    [Theory]
    [InlineData(0, 0, 0, 0)]
    [InlineData(900, 0, 860, 0)]
    [InlineData(-900, 500, -860, 440)]
    [InlineData(100, -539, 100, -440)]
    public void A_part_moved_onto_another_stays_inside_the_canvas(float x, float y, float expectedX, float expectedY)
    {
        var canvas = SceneObject.Create("canvas");
        canvas.Add<Canvas>();
        var (source, tip) = (SceneObject.Create("source", canvas), SceneObject.Create("tip", canvas));
        source.Rect.OwnSize = new Vector2(10, 10);
        tip.Rect.OwnSize = new Vector2(200, 200);
        World.Step();
        source.Rect.AnchoredPosition = new Vector2(x, y);
        Utils.SetRelativeUIPosition(canvas.Rect, source, tip);
        Assert.True(Vector2.Distance(new Vector2(expectedX, expectedY), tip.Rect.AnchoredPosition) < 0.01f, tip.Rect.AnchoredPosition.ToString());
    }
}
