using ENGINE;
using ENGINE.CANVAS;
using ENGINE.INPUT;

namespace TESTS.ENGINE;

public class PointerTests : CanvasTest
{
    readonly List<string> _heard = [];

    sealed class Ear : SceneComponent, IPointerEnter, IPointerExit, IPointerClick, IDragBegin, IDragEnd, IDrop
    {
        [NonSerialized] public List<string> Heard = [];

        void Note(string what) => Heard.Add($"{Object.Name} {what}");
        public void OnPointerEnter(PointerEvent pointer) => Note("enter");
        public void OnPointerExit(PointerEvent pointer) => Note("exit");
        public void OnPointerClick(PointerEvent pointer) => Note("click");
        public void OnDragBegin(PointerEvent pointer) => Note("begin");
        public void OnDragEnd(PointerEvent pointer) => Note("end");
        public void OnDrop(PointerEvent pointer) => Note($"drop of {pointer.Dragged!.Name}");
    }

    SceneObject Listener(string name, float x)
    {
        var part = At(x, 0, 100, 100);
        part.Name = name;
        part.Add<Ear>().Heard = _heard;
        return part;
    }

    static void Drag(SceneObject from, SceneObject to)
    {
        Input.MovePointer(Canvas.ScreenPointOf(from));
        Input.Press(PointerButton.LEFT);
        World.Step();
        Input.MovePointer(Canvas.ScreenPointOf(to));
        World.Step();
        Input.Release(PointerButton.LEFT);
        World.Step();
    }

    [Fact]
    public void A_click_goes_to_the_nearest_listener_above_what_is_on_top()
    {
        var (a, b) = (Listener("a", 0), Listener("b", 0));
        var inner = Part(b, "fill");
        inner.Add<Image>().Panel = new PanelStyle();
        World.Step();
        Click(inner);
        b.SetActive(false);
        World.Step();
        Click(a);
        Assert.Equal(["b enter", "b click", "a enter", "a click"], _heard);
    }

    [Fact]
    public void A_drag_ends_on_the_part_below_the_pointer_and_is_no_click()
    {
        var (a, b) = (Listener("a", 0), Listener("b", 300));
        World.Step();
        Drag(a, b);
        Assert.Equal(["a enter", "a begin", "a exit", "b enter", "b drop of a", "a end"], _heard);
    }

    [Fact]
    public void Groups_let_the_pointer_through_or_put_controls_out_of_use()
    {
        var below = Listener("below", 0);
        var above = Listener("above", 0);
        var button = above.Add<Button>();
        button.OnClickEvent.Raised += () => _heard.Add("pressed");
        var group = above.Add<CanvasGroup>();
        group.Interactable = false;
        World.Step();
        Click(above);
        group.BlocksPointer = false;
        World.Step();
        Click(above);
        Assert.Equal(["above enter", "above click", "above exit", "below enter", "below click"], _heard);
    }

    [Fact]
    public void A_failing_listener_ends_only_its_own_call()
    {
        var part = At(0, 0, 100, 100);
        var button = part.Add<Button>();
        button.OnClickEvent.Raised += () => throw new InvalidOperationException("on purpose");
        part.Add<Ear>().Heard = _heard;
        World.Step();
        Click(part);
        Assert.Contains(" click", _heard[^1]);
        Assert.Contains("on purpose", Assert.Single(Errors));
    }

    [Fact]
    public void A_thousand_rows_scroll_inside_their_bounds_and_only_the_visible_ones_are_in_the_picture()
    {
        var view = At(0, 0, 300, 400);
        var rows = Part(view, "top");
        rows.Add<Stack>();
        for (var i = 0; i < 1000; i++)
            Part(rows, "", 0, 40, $"Row {i}").Add<Button>();
        var area = view.Add<ScrollArea>();
        area.Content = rows;
        World.Step();
        Assert.Equal(10, Picture.Parts.Count(shown => shown.Part.Name.StartsWith("Row")));

        Input.MovePointer(Canvas.ScreenPointOf(view));
        Input.TurnWheel(-Vector2.UnitY);
        World.Run(2);
        Assert.InRange(rows.Rect.AnchoredPosition.Y, 60, 200);
        Input.TurnWheel(Vector2.UnitY * 5);
        World.Run(2);
        Assert.Equal(0, rows.Rect.AnchoredPosition.Y, 0.1);
        area.Reveal(rows.Children[999]);
        Assert.Equal(Vector2.UnitY, area.Value);
        Assert.Equal(39600, rows.Rect.AnchoredPosition.Y, 0.1);
    }

    [Fact]
    public void A_scroll_bar_moves_by_as_much_as_its_handle_is_dragged()
    {
        var view = At(0, 0, 300, 400);
        var area = view.Add<ScrollArea>();
        area.Content = Part(view, "top", 0, 800);
        At(310, 0, 10, 400).Add<ScrollBar>().area = area;
        World.Step();
        Input.MovePointer(new Vector2(315, 390));
        Input.Press(PointerButton.LEFT);
        World.Step();
        Assert.Equal(0, area.Value.Y);
        Input.MovePointer(new Vector2(315, 290));
        World.Step();
        Assert.Equal(0.5f, area.Value.Y, 0.01f);
    }
}
