using ENGINE;
using ENGINE.CANVAS;
using ENGINE.CONTENT;
using ENGINE.INPUT;

namespace TESTS.ENGINE;

public class WidgetPageTests : WorldTest
{
    public WidgetPageTests()
    {
        Assert.Empty(Content.Load(Content.FindFolder()));
        Scenes.Load(Content.Get<Scene>("WIDGETS")!);
        World.Run(0.1f);
    }

    public override void Dispose()
    {
        Window.Size = new Vector2(1280, 720);
        base.Dispose();
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(2560, 1080)]
    [InlineData(3840, 2160)]
    public void Keys_reach_every_part_and_each_is_then_in_sight(int width, int height)
    {
        Window.Size = new Vector2(width, height);
        var all = Scenes.FindAll<Control>().Where(control => control.IsUsable).ToList();
        var reached = new HashSet<Control>();
        foreach (var _ in all)
        {
            Input.Tap(Key.TAB);
            World.Run(0.1f);
            var control = Focus.Current!;
            reached.Add(control);
            var (part, rect) = (control.Object, control.Object.Rect);
            foreach (var corner in new[] { Vector2.Zero, Vector2.One })
            {
                var point = part.ToWorld(new Vector3((corner - rect.Pivot) * rect.Size, 0));
                Assert.True(point.X >= 0 && point.Y >= 0 && point.X <= width && point.Y <= height, $"{part.FullPath} reaches out of the window to {point}");
            }
        }
        Assert.Equal(all.Count, reached.Count);
    }

    [Fact]
    public void A_warm_page_makes_no_garbage()
    {
        World.Run(1);
        Assert.Equal(0, GarbageOf(() => World.Run(1)));
    }
}
