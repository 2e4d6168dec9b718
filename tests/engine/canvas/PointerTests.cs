/*
 * Checks which part hears of the pointer when it enters, clicks, drags, drops or turns the wheel,
 * and how scroll areas answer. Listening parts write their name and the event into one list, whose
 * order is compared. Input is only set by the calls and takes effect as the world steps, so a
 * press, a move and a release that should be seen apart need a step between them.
 */
using ENGINE;
using ENGINE.CANVAS;
using ENGINE.INPUT;

namespace TESTS.ENGINE;

public class PointerTests : CanvasTest
{
    readonly List<string> _heard = [];

    /// <summary>
    /// Notes the pointer events it receives under the name of its part, so several ears can share
    /// one list and the order between parts stays visible.
    /// </summary>
    sealed class Ear : SceneComponent, IPointerEnter, IPointerExit, IPointerClick, IDragBegin, IDragEnd, IDrop
    {
        [NonSerialized] public List<string> Heard = [];

        void Note(string what) => Heard.Add($"{Object.Name} {what}");
        public void OnPointerEnter(PointerEvent pointer) => Note("enter");
        public void OnPointerExit(PointerEvent pointer) => Note("exit");
        public void OnPointerClick(PointerEvent pointer) => Note("click");
        public void OnDragBegin(PointerEvent pointer) => Note("begin");
        public void OnDragEnd(PointerEvent pointer) => Note("end");
        /// <summary>
        /// Relies on a dragged part being present, as a drop without one has nothing to name.
        /// </summary>
        public void OnDrop(PointerEvent pointer) => Note($"drop of {pointer.Dragged!.Name}");
    }

    /// <summary>
    /// Parts made at the same x cover each other, and the one made later is on top.
    /// </summary>
    SceneObject Listener(string name, float x)
    {
        var part = At(x, 0, 100, 100);
        part.Name = name;
        part.Add<Ear>().Heard = _heard;
        return part;
    }

    /// <summary>
    /// Presses at the centre of one part and releases at the centre of the other, with a step after
    /// each action so that the drag is begun before it is dropped.
    /// </summary>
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

    /// <summary>
    /// The topmost part, inner, has no ear, so the click climbs to its parent b; a, which lies
    /// underneath, hears nothing. Once b is switched off the same spot belongs to a, and b reports
    /// no exit.
    /// </summary>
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

    /// <summary>
    /// The first click closes the window and uncovers the part below. A second click 0.1 seconds
    /// later at the same spot is dropped; after 0.5 seconds it counts as a new one.
    /// </summary>
    [Theory]
    [InlineData(0.1f, "")]
    [InlineData(0.5f, "below click")]
    public void The_second_of_two_quick_clicks_is_for_no_other_window_than_the_first(float pause, string second)
    {
        Listener("below", 0);
        var above = SceneObject.Create("Window");
        above.Add<Canvas>().SortingOrder = 1;
        var cross = Part(above, "bottom left", 100, 100).Add<Button>();
        cross.Object.Add<Image>().Panel = new PanelStyle();
        cross.OnClickEvent.Raised += () => above.SetActive(false);
        World.Step();
        Click(cross.Object);
        Assert.False(above.ActiveSelf);
        World.Run(pause);
        // Forgets whatever the uncovered part heard during the pause, so that only the second
        // click is judged.
        _heard.Clear();
        Input.Click(new Vector2(50, 50));
        World.Run(0.1f);
        Assert.Equal(second, string.Join(", ", _heard));
    }

    /// <summary>
    /// The target hears the drop before the dragged part hears its end, and neither gets a click.
    /// </summary>
    [Fact]
    public void A_drag_ends_on_the_part_below_the_pointer_and_is_no_click()
    {
        var (a, b) = (Listener("a", 0), Listener("b", 300));
        World.Step();
        Drag(a, b);
        Assert.Equal(["a enter", "a begin", "a exit", "b enter", "b drop of a", "a end"], _heard);
    }

    /// <summary>
    /// The button covers the left half of the row: x 80 is on the row alone, 20 on both and 300 on
    /// neither. Going onto the button must not count as leaving the row.
    /// </summary>
    [Fact]
    public void Whoever_is_on_a_button_in_a_row_is_still_on_the_row()
    {
        var row = Listener("row", 0);
        var button = Part(row, "left", 50);
        button.Name = "button";
        button.Add<Ear>().Heard = _heard;
        World.Step();
        foreach (var x in new[] { 80, 20, 80, 300 })
        {
            Input.MovePointer(new Vector2(x, 50));
            World.Step();
        }
        Assert.Equal(["row enter", "button enter", "button exit", "row exit"], _heard);
    }

    [Theory]
    [InlineData(false, "click")]
    [InlineData(true, "")]
    public void A_click_means_what_was_pressed_though_it_has_moved_but_not_what_took_its_place(bool isOther, string heard)
    {
        var (a, b) = (Listener("a", 0), Listener("b", 200));
        World.Step();
        Input.MovePointer(Canvas.ScreenPointOf(a));
        Input.Press(PointerButton.LEFT);
        // The press is taken in while a is under the pointer; then the two parts change places,
        // and the release happens over b.
        World.Step();
        (a.Rect.AnchoredPosition, b.Rect.AnchoredPosition) = (new Vector2(200, 0), Vector2.Zero);
        // After this the press has no part left that it belongs to, and b must not get the click
        // in its stead.
        if (isOther)
            a.EndUse();
        World.Step();
        _heard.Clear();
        Input.Release(PointerButton.LEFT);
        World.Step();
        // Only a's name is cut away, so a click that wrongly went to b would remain as "b click"
        // and fail.
        Assert.Equal(heard, string.Join(' ', _heard.Where(what => what.Contains("click"))).Replace("a ", ""));
    }

    /// <summary>
    /// The right button begins no drag and causes no click. Escape ends a running drag, so the
    /// later release over b brings neither a drop nor a click.
    /// </summary>
    [Theory]
    [InlineData(PointerButton.RIGHT, Key.NONE, "")]
    [InlineData(PointerButton.LEFT, Key.ESCAPE, "a begin a end")]
    public void Only_the_left_button_drags_and_escape_ends_it(PointerButton button, Key key, string heard)
    {
        var (a, b) = (Listener("a", 0), Listener("b", 300));
        World.Step();
        Input.MovePointer(Canvas.ScreenPointOf(a));
        Input.Press(button);
        World.Step();
        Input.MovePointer(Canvas.ScreenPointOf(b));
        World.Step();
        Input.Tap(key);
        World.Step();
        Input.Release(button);
        World.Step();
        Assert.Equal(heard, string.Join(' ', _heard.Where(what => !what.EndsWith("enter") && !what.EndsWith("exit"))));
    }

    /// <summary>
    /// A group out of use still stops the pointer: the ear hears the click, but the button never
    /// says "pressed". Without blocking, the click falls through to the part below, and an alpha of
    /// zero does the same even with blocking on. The last click brings no new enter as the pointer
    /// never left.
    /// </summary>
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
        (group.BlocksPointer, group.Alpha) = (true, 0);
        World.Step();
        Click(above);
        Assert.Equal(["above enter", "above click", "above exit", "below enter", "below click", "below click"], _heard);
    }

    /// <summary>
    /// The ear sits on the same part as the button whose handler throws and must still hear the
    /// click; the failure is logged exactly once.
    /// </summary>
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

    /// <summary>
    /// The rows are 1000 * 40 = 40000 high and the view shows 400, so just ten of them are in the
    /// picture.
    /// </summary>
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
        // Turned back by more than was scrolled, the list has to stop at its top and not go past
        // it.
        Input.TurnWheel(Vector2.UnitY * 5);
        World.Run(2);
        Assert.Equal(0, rows.Rect.AnchoredPosition.Y, 0.1);
        // Reveal works at once, without a step: the last row brings the list to its end, at 40000
        // - 400 = 39600.
        area.Reveal(rows.Children[999]);
        Assert.Equal(Vector2.UnitY, area.Value);
        Assert.Equal(39600, rows.Rect.AnchoredPosition.Y, 0.1);
    }

    /// <summary>
    /// Half the content is visible, so the handle fills half of the 400 high bar and has 200 to
    /// travel; dragging it by 100 gives 0.5. The press alone must not make it jump.
    /// </summary>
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

    /// <summary>A wide list inside a long page.</summary>
    (ScrollArea Page, ScrollArea Strip) Areas()
    {
        var view = At(0, 0, 300, 400);
        var page = view.Add<ScrollArea>();
        page.Content = Part(view, "top", 0, 800);
        var strip = Part(page.Content, "top", 0, 100).Add<ScrollArea>();
        (strip.horizontal, strip.vertical) = (true, false);
        strip.Content = Part(strip.Object, "left", 500);
        World.Step();
        // Points at the middle of the strip, which covers y 300 to 400 at the top of the page, so
        // both areas are under the pointer. The strip has 200 to scroll sideways, the page 400
        // downwards.
        Input.MovePointer(new Vector2(150, 350));
        World.Step();
        return (page, strip);
    }

    /// <summary>
    /// Nine notches bring the strip to its end, and what is left over of them does not reach the
    /// page; only a new turn after that moves it.
    /// </summary>
    [Fact]
    public void The_wheel_turns_what_lies_behind_once_a_list_is_at_its_end()
    {
        var (page, strip) = Areas();
        Input.TurnWheel(-Vector2.UnitY * 9);
        World.Run(1);
        Assert.Equal((1, 0), (strip.Value.X, page.Value.Y));
        Input.TurnWheel(-Vector2.UnitY);
        World.Run(1);
        Assert.True(page.Value.Y > 0);
    }

    /// <summary>
    /// Dragging left moves only the strip and dragging up only the page, though both start on the
    /// same point of the strip.
    /// </summary>
    [Theory]
    [InlineData(-100, 0, true, false)]
    [InlineData(0, 100, false, true)]
    public void A_drag_moves_the_list_that_can_go_that_way(int x, int y, bool strip, bool page)
    {
        var areas = Areas();
        Input.Press(PointerButton.LEFT);
        World.Step();
        Input.MovePointer(new Vector2(150 + x, 350 + y));
        World.Step();
        Assert.Equal((strip, page), (areas.Strip.Value.X > 0, areas.Page.Value.Y > 0));
    }

    /// <summary>
    /// Twenty lines of 40 fill 800 in a view of 400, and the area follows them to the end.
    /// </summary>
    [Fact]
    public void A_list_that_shows_its_end_goes_on_showing_it()
    {
        var view = At(0, 0, 300, 400);
        var area = view.Add<ScrollArea>();
        area.staysAtEnd = true;
        area.Content = Part(view, "top");
        area.Content.Add<Stack>();
        Add(20);
        Assert.Equal(1, area.Value.Y);
        // Scrolled away from its end, the area must keep its place in units when a line is added,
        // even though the same place is then a smaller share of the longer list.
        area.Value = new Vector2(0, 0.5f);
        var place = area.Content.Rect.AnchoredPosition;
        Add(1);
        Assert.Equal(place, area.Content.Rect.AnchoredPosition);

        void Add(int lines)
        {
            for (; lines > 0; lines--)
                Part(area.Content!, "", 0, 40);
            // Lets the new lines be laid out before the caller looks at the area.
            World.Run(0.05f);
        }
    }
}
