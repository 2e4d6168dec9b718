/*
 * Checks where parts end up on a sheet of 1920 by 1080 units: through anchors and margins, stacks
 * and grids, the size of their text and a change of window size. A test builds parts, steps the
 * world so that the layout runs, and compares places written as "x y width height", measured from
 * the lower left corner with y pointing up. Changes made after a step need another one before
 * their layout is read.
 */
using ENGINE;
using ENGINE.CANVAS;

namespace TESTS.ENGINE;

public class LayoutTests : CanvasTest
{
    /// <summary>
    /// The margin is left, top, right, bottom, so filling leaves 1920 - 40 by 1080 - 60 at 10, 40.
    /// A size of zero fills that direction. "top right" gives x = 1920 - 30 - 200 = 1690 and y =
    /// 1080 - 20 - 100 = 960.
    /// </summary>
    [Theory]
    [InlineData("", 0, 0, "10 40 1880 1020")]
    [InlineData("fill", 0, 0, "10 40 1880 1020")]
    [InlineData("", 200, 100, "850 500 200 100")]
    [InlineData("left", 200, 0, "10 40 200 1020")]
    [InlineData("bottom", 0, 50, "10 40 1880 50")]
    [InlineData("top right", 200, 100, "1690 960 200 100")]
    [InlineData("top center", 200, 100, "850 960 200 100")]
    public void Anchors_margins_and_size_give_the_place(string anchor, float width, float height, string place)
    {
        var part = Part(Sheet, anchor, width, height);
        part.Rect.Margin = new Vector4(10, 20, 30, 40);
        World.Step();
        Assert.Equal(place, PlaceOf(part));
    }

    /// <summary>
    /// Twice the window doubles the scale: the part covers 400 by 200 pixels, so its centre is 200
    /// and 100 from the corner, while its own size stays 200 by 100. A window of size zero must
    /// leave the last layout as it was.
    /// </summary>
    [Fact]
    public void A_larger_window_enlarges_everything_and_keeps_the_anchors()
    {
        var part = Part(Sheet, "top right", 200, 100);
        World.Step();
        Window.Size = new Vector2(3840, 2160);
        World.Step();
        Assert.Equal(new Vector2(3840 - 200, 2160 - 100), Canvas.ScreenPointOf(part));
        Assert.Equal(new Vector2(200, 100), part.Rect.Size);

        Window.Size = Vector2.Zero;    // minimised
        World.Step();
        Assert.Equal(new Vector2(3840 - 200, 2160 - 100), Canvas.ScreenPointOf(part));
    }

    [Fact]
    public void Whoever_moves_a_part_moves_its_anchored_position()
    {
        var (a, b) = (Part(Sheet, "bottom left", 100, 100), Part(Sheet, "top right", 100, 100));
        a.Rect.AnchoredPosition = new Vector2(7, 7);
        // A position is that of the anchored corner. The top right corner of b lands on the bottom
        // left corner of a, so b starts at 7 - 100 = -93; a new parent must not move it.
        b.Position = a.Position;
        World.Step();
        Assert.Equal(new Vector2(7 - 1920, 7 - 1080), b.Rect.AnchoredPosition);
        b.SetParent(Part(Sheet, "left", 500));
        World.Step();
        Assert.Equal("-93 -93 100 100", PlaceOf(b));
    }

    /// <summary>
    /// Inside the padding 530 by 260 are left. Downwards the filling part gets 530 - 30 - 60 - 2 *
    /// 10 = 420, sideways 260 - 100 - 90 - 20 = 50. The hidden part takes up neither room nor a
    /// gap.
    /// </summary>
    [Theory]
    [InlineData(Direction.VERTICAL, "20 1030 260 30", "20 600 260 420", "20 530 260 60")]
    [InlineData(Direction.HORIZONTAL, "20 530 100 530", "130 530 50 530", "190 530 90 530")]
    public void A_stack_gives_what_is_left_to_those_that_fill(Direction direction, params string[] places)
    {
        var stack = Part(Sheet, "top left", 300, 570);
        var layout = stack.Add<Stack>();
        (layout.direction, layout.gap, layout.padding) = (direction, 10, new Vector4(20));
        var first = Part(stack, "", direction == Direction.HORIZONTAL ? 100 : 0, direction == Direction.HORIZONTAL ? 0 : 30);
        var second = Part(stack, "fill");
        var hidden = Part(stack, "", 500, 500);
        hidden.SetActive(false);
        var third = Part(stack, "", direction == Direction.HORIZONTAL ? 90 : 0, direction == Direction.HORIZONTAL ? 0 : 60);
        World.Step();
        Assert.Equal(places, new[] { PlaceOf(first), PlaceOf(second), PlaceOf(third) });
    }

    /// <summary>
    /// Three cells and two gaps need 320 of the 350, so the fourth starts a second row and the
    /// height becomes 50 + 10 + 50 = 110. With one cell gone a single row of 50 is left, and
    /// sibling order decides the column.
    /// </summary>
    [Fact]
    public void A_grid_breaks_its_rows_and_grows_with_them()
    {
        var grid = Part(Sheet, "top left", 350);
        var layout = grid.Add<Grid>();
        (layout.cell, layout.gap) = (new Vector2(100, 50), new Vector2(10, 10));
        var cells = Enumerable.Range(0, 4).Select(_ => Part(grid)).ToArray();
        World.Step();
        Assert.Equal(110, grid.Rect.Size.Y);
        Assert.Equal("0 970 100 50", PlaceOf(cells[3]));
        cells[0].Destroy();
        World.Step();
        Assert.Equal(50, grid.Rect.Size.Y);
        Assert.Equal("220 1030 100 50", PlaceOf(cells[3]));
        cells[3].SiblingIndex = 0;
        World.Step();
        Assert.Equal("0 1030 100 50", PlaceOf(cells[3]));
    }

    [Fact]
    public void A_copy_can_be_laid_over_its_original_anywhere_on_the_canvas()
    {
        var grid = Part(Sheet, "center", 350, 200);
        grid.Add<Grid>();
        Part(grid);
        var cell = Part(grid);
        Part(cell, "fill", name: "Icon");
        World.Step();
        // Copied straight onto the sheet, the cell is no longer placed by the grid, so position
        // and size have to be taken over by hand; the icon inside follows by filling its parent.
        var copy = cell.Copy(Sheet);
        (copy.Position, copy.Rect.Size) = (cell.Position, cell.Rect.Size);
        World.Step();
        Assert.Equal(PlaceOf(cell), PlaceOf(copy));
        Assert.Equal(PlaceOf(cell), PlaceOf(copy.Find("Icon")!));
        copy.Rect.AnchoredPosition += new Vector2(30, 0);
        Assert.Equal(Canvas.ScreenPointOf(cell) + new Vector2(30, 0), Canvas.ScreenPointOf(copy));
    }

    /// <summary>
    /// At half the window size the canvas itself is scaled, and the part's local scale must not be
    /// adjusted to make up for it.
    /// </summary>
    [Fact]
    public void Hung_onto_a_canvas_a_part_keeps_its_own_scale()
    {
        Window.Size /= 2;
        World.Step();
        var popup = SceneObject.Create("popup");
        popup.LocalScale = new Vector3(3);
        popup.SetParent(Sheet);
        Assert.Equal(new Vector3(3), popup.LocalScale);
    }

    /// <summary>
    /// The button takes the label's preferred size plus the margins, 20 + 20 wide and 10 + 10 high.
    /// A longer text widens it but adds no height.
    /// </summary>
    [Fact]
    public void A_part_without_a_size_is_as_large_as_its_text()
    {
        var button = Part(Sheet, "center");
        var words = Part(button, "fill");
        words.Rect.Margin = new Vector4(20, 10, 20, 10);
        var label = words.Add<Label>();
        label.Text = "Go";
        World.Step();
        var before = button.Rect.Size;
        Assert.Equal(label.PreferredSize + new Vector2(40, 20), before);
        label.Text = "Go there";
        World.Step();
        Assert.True(button.Rect.Size.X > before.X && button.Rect.Size.Y == before.Y);
    }

    /// <summary>
    /// Layers run from bottom to top. Equal orders keep the order in the tree, so Low stays below
    /// High until its order is raised to 4.
    /// </summary>
    [Fact]
    public void Raised_canvases_come_last()
    {
        var low = Part(Sheet, "fill", name: "Low").Add<Canvas>();
        var high = Part(Sheet, "fill", name: "High").Add<Canvas>();
        (low.SortingOrder, high.SortingOrder) = (3, 3);
        World.Step();
        Assert.Equal(["Canvas", "Low", "High"], Canvases.Layers.Select(canvas => canvas.Object.Name));
        low.SortingOrder = 4;
        World.Step();
        Assert.Equal(["Canvas", "High", "Low"], Canvases.Layers.Select(canvas => canvas.Object.Name));
    }
}
