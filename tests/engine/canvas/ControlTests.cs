/*
 * Drives buttons, windows, text fields, sliders, lists and bursts with simulated keys, typing and
 * clicks, and checks what they report and in which order. Handlers usually append a word to one
 * shared list; a test builds its parts, steps the world, sends input and compares the list as a
 * sequence. A missing, extra or misplaced event therefore fails the test. Where the keys are is
 * rarely asked directly: an Enter shows it by the name that gets heard.
 */
using ENGINE;
using ENGINE.CANVAS;
using ENGINE.INPUT;

namespace TESTS.ENGINE;

public class ControlTests : CanvasTest
{
    /// <summary>
    /// xUnit creates a new instance for each test case, so the list starts empty for every theory
    /// row too.
    /// </summary>
    readonly List<string> _heard = [];

    /// <summary>
    /// The name is both the part's name and the word heard on a click. The point is the lower left
    /// corner with y pointing up, so a button at y 300 lies below one at y 500.
    /// </summary>
    Button ButtonAt(string name, float x, float y)
    {
        var part = At(x, y, 100, 50);
        part.Name = name;
        var button = part.Add<Button>();
        button.OnClickEvent.Raised += () => _heard.Add(name);
        return button;
    }

    /// <summary>
    /// Enter before the first Tab finds nothing to press. After that Tab reaches a, Right b and
    /// Down c, because "off", straight below b, is not interactable; the last Tab wraps round to a.
    /// </summary>
    [Fact]
    public void Keys_alone_walk_to_every_part_and_use_it()
    {
        ButtonAt("a", 0, 500);
        ButtonAt("b", 200, 500);
        ButtonAt("c", 0, 300);
        ButtonAt("off", 200, 300).Interactable = false;
        World.Step();
        Tap(Key.ENTER);
        Assert.Empty(_heard);
        Tap(Key.TAB, Key.ENTER, Key.RIGHT, Key.SPACE, Key.DOWN, Key.ENTER, Key.TAB, Key.ENTER);
        // With Alt held Enter presses nothing, so the list stays at four entries.
        Input.Press(Key.LEFT_ALT);
        Tap(Key.ENTER);
        Assert.Equal(["a", "b", "c", "a"], _heard);
        Assert.Equal(0, Input.Axis("Horizontal"));
        Input.Release(Key.LEFT_ALT);
        // A letter key still drives the axis while a button, not a text field, has the keys.
        Input.Press(Key.D);
        World.Run(0.1f);
        Assert.Equal(1, Input.Axis("Horizontal"));
    }

    /// <summary>
    /// Left from the row finds nothing and stays. Up reaches "above" though it sits far to the
    /// right, Down returns to the row, and Right goes to "far", which starts beyond the row's right
    /// edge even though it is 200 lower.
    /// </summary>
    [Fact]
    public void Arrows_go_on_only_to_what_lies_ahead()
    {
        // Widened to end at x 500, the row spans "above" (380 to 480), which is therefore over it
        // and not to its right.
        ButtonAt("row", 0, 300).Object.Rect.OwnSize = new Vector2(500, 50);
        ButtonAt("above", 380, 400);
        ButtonAt("far", 600, 100);
        World.Step();
        Tap(Key.TAB, Key.LEFT, Key.ENTER, Key.UP, Key.ENTER, Key.DOWN, Key.ENTER, Key.RIGHT, Key.ENTER);
        Assert.Equal(["row", "above", "row", "far"], _heard);
    }

    /// <summary>
    /// Gives a window its reaction to Escape: the part that carries this component switches itself
    /// off.
    /// </summary>
    sealed class Exit : SceneComponent, ICancel
    {
        public void OnCancel() => Object.SetActive(false);
    }

    /// <summary>
    /// Once the window is open, Tab and Enter reach only "inside". Escape ends in Exit.OnCancel,
    /// and after that the same two keys reach "outside" again.
    /// </summary>
    [Fact]
    public void A_window_holds_the_keys_until_escape_closes_it()
    {
        ButtonAt("outside", 0, 500);
        World.Step();
        // Puts the keys on the outer button first, so the window has to take them away from it.
        Tap(Key.TAB);
        var window = Part(Sheet, "center", 400, 400);
        var canvas = window.Add<Canvas>();
        (canvas.SortingOrder, canvas.TakesKeys) = (5, true);
        window.Add<Exit>();
        Part(window, "center", 50, 50).Add<Button>().OnClickEvent.Raised += () => _heard.Add("inside");
        World.Step();
        Tap(Key.TAB, Key.ENTER, Key.ESCAPE);
        Assert.False(window.IsActive);
        Tap(Key.TAB, Key.ENTER);
        Assert.Equal(["inside", "outside"], _heard);
    }

    /// <summary>
    /// The first Enter opens the window and the second presses "yes", the main control, although
    /// "no" was added before it. Left and Enter then press "no".
    /// </summary>
    [Fact]
    public void Keys_begin_with_what_a_window_is_there_for_each_time_it_opens()
    {
        var opener = ButtonAt("open", 0, 500);
        var window = Part(Sheet, "center", 400, 400);
        window.SetActive(false);
        var no = Part(window, "left", 50, 50).Add<Button>();
        var yes = Part(window, "right", 50, 50).Add<Button>();
        no.OnClickEvent.Raised += () => _heard.Add("no");
        yes.OnClickEvent.Raised += () => _heard.Add("yes");
        var canvas = window.Add<Canvas>();
        (canvas.SortingOrder, canvas.TakesKeys, canvas.MainControl) = (5, true, yes);
        opener.OnClickEvent.Raised += () => window.SetActive(true);
        World.Step();
        Tap(Key.TAB, Key.ENTER, Key.ENTER, Key.LEFT, Key.ENTER);
        // Closes the window while "no" has the keys; the next opening must start at "yes" again
        // and not where the keys were last.
        window.SetActive(false);
        Tap(Key.TAB, Key.ENTER, Key.ENTER);
        Assert.Equal(["open", "yes", "no", "open", "yes"], _heard);
    }

    /// <summary>
    /// Follows the keys through controls that appear, hide and are destroyed. Each Enter must land
    /// on a living button, so the list of names is the path the keys took.
    /// </summary>
    [Fact]
    public void Keys_that_lead_are_never_lost_in_a_window_and_come_to_its_cross_last()
    {
        var opener = ButtonAt("open", 0, 900);
        var window = Part(Sheet, "fill");
        window.SetActive(false);
        var canvas = window.Add<Canvas>();
        (canvas.SortingOrder, canvas.TakesKeys) = (5, true);
        opener.OnClickEvent.Raised += () => window.SetActive(true);
        // Added first and placed highest, yet the keys enter the window at "row" because this one
        // comes last.
        In(window, "close", 300, 600).ComesLast = true;
        var (row, next) = (In(window, "row", 0, 500), In(window, "next", 0, 400));
        var (buy, far) = (In(window, "buy", 900, 300), In(window, "far", 900, 100));
        buy.Object.SetActive(false);
        // Names "buy" as what a choice leads to: pressing "row", which chooses, shows it and the
        // keys jump there. When "buy" hides itself they return to "row".
        canvas.Deeds.Add(buy);
        row.Chooses = true;
        row.OnClickEvent.Raised += () => buy.Object.SetActive(true);
        buy.OnClickEvent.Raised += () => buy.Object.SetActive(false);
        // Destroys the button that has the keys; the following Enter is heard from "row", its
        // neighbour.
        next.OnClickEvent.Raised += () => next.Object.Destroy();
        World.Step();
        // A choice leads to what one does with it, and back once that is done; what has gone hands on to its neighbour.
        Tap(Key.TAB, Key.ENTER, Key.ENTER, Key.ENTER, Key.DOWN, Key.ENTER, Key.ENTER);
        Assert.Equal(["open", "row", "buy", "next", "row"], _heard);
        // To the right, the cross is nearer than the rest.
        row.Object.SetActive(true);
        // The last press of "row" showed "buy" again; hiding it hands the keys back to "row"
        // before Right is tried.
        buy.Object.SetActive(false);
        World.Step();
        // Right skips the nearer "close" at x 300 for "far" at x 900; only Tab then arrives at
        // "close".
        Tap(Key.RIGHT, Key.ENTER, Key.TAB, Key.ENTER);
        Assert.Equal(["far", "close"], _heard[5..]);

        // Moves the button below the window, which fills the sheet, so coordinates mean the same
        // place in both.
        Button In(SceneObject parent, string name, float x, float y)
        {
            var button = ButtonAt(name, x, y);
            button.Object.SetParent(parent);
            return button;
        }
    }

    /// <summary>
    /// Tab starts at "listen" although "out" was added first. From "listen", Right passes "out" at
    /// the same height and takes "thank" further down; Up from "thank" does reach "out", so it is
    /// put last but not shut off.
    /// </summary>
    [Fact]
    public void Keys_pass_the_way_out_by_and_follow_what_takes_the_place_of_a_button()
    {
        var window = Part(Sheet, "center", 400, 400);
        var canvas = window.Add<Canvas>();
        (canvas.SortingOrder, canvas.TakesKeys) = (5, true);
        Add("out", "right top").ComesLast = true;
        var listen = Add("listen", "left top");
        var thank = Add("thank", "right center", 100);
        thank.Object.SetActive(false);
        // Hides the pressed button and shows another in the same click. The next Enter is heard as
        // "thank", so the keys followed without a further Tab.
        listen.OnClickEvent.Raised += () =>
        {
            listen.Object.SetActive(false);
            thank.Object.SetActive(true);
        };
        World.Step();
        Tap(Key.TAB, Key.ENTER, Key.ENTER);
        listen.Object.SetActive(true);
        Tap(Key.LEFT, Key.RIGHT, Key.ENTER, Key.UP, Key.ENTER);
        Assert.Equal(["listen", "thank", "thank", "out"], _heard);

        Button Add(string name, string anchor, float height = 50)
        {
            var button = Part(window, anchor, 50, height).Add<Button>();
            button.OnClickEvent.Raised += () => _heard.Add(name);
            return button;
        }
    }

    /// <summary>
    /// Right from "first" goes to "last", 600 away in the same row, and not to "below", which is
    /// nearer but 60 lower. The first Down reaches "below"; the second finds no control beneath and
    /// scrolls the text, while "below" keeps the keys for the final Enter.
    /// </summary>
    [Fact]
    public void Arrows_keep_to_their_row_and_scroll_what_is_only_there_to_be_read()
    {
        var canvas = Sheet.Get<Canvas>()!;
        canvas.TakesKeys = true;
        ButtonAt("first", 0, 500);
        ButtonAt("below", 100, 440);
        ButtonAt("last", 600, 500);
        var text = At(0, 0, 300, 400).Add<ScrollArea>();
        // Content of 800 in a view of 400 leaves 400 to scroll; Value.Y runs from 0 at the top to
        // 1 at the end.
        text.Content = Part(text.Object, "top", 0, 800);
        World.Step();
        Tap(Key.TAB, Key.RIGHT, Key.ENTER, Key.LEFT, Key.ENTER, Key.DOWN, Key.DOWN, Key.ENTER);
        Assert.Equal(["last", "first", "below"], _heard);
        World.Run(1);
        Assert.True(text.Value.Y > 0.1f);
    }

    /// <summary>
    /// The choice is made on another canvas than the one that lists the deed. Enter on "ask" opens
    /// that window, the next Enter picks there, and the third must press "feed" on the sheet.
    /// </summary>
    [Fact]
    public void What_was_asked_for_in_another_window_leads_on_to_the_deed()
    {
        var ask = ButtonAt("ask", 0, 500);
        var feed = ButtonAt("feed", 300, 300);
        feed.Object.SetActive(false);
        var canvas = Sheet.Get<Canvas>()!;
        (canvas.TakesKeys, ask.Chooses) = (true, true);
        canvas.Deeds.Add(feed);
        var choice = Part(Sheet, "center", 400, 400);
        choice.SetActive(false);
        var choices = choice.Add<Canvas>();
        (choices.SortingOrder, choices.TakesKeys) = (5, true);
        ask.OnClickEvent.Raised += () => choice.SetActive(true);
        // This button adds no word of its own, so three Enters leave only two entries.
        Part(choice, "center", 50, 50).Add<Button>().OnClickEvent.Raised += () =>
        {
            feed.Object.SetActive(true);
            choice.SetActive(false);
        };
        World.Step();
        Tap(Key.TAB, Key.ENTER, Key.ENTER, Key.ENTER);
        Assert.Equal(["ask", "feed"], _heard);
    }

    /// <summary>
    /// The two letters typed together are reported once, as "id". Left puts the caret between them,
    /// Backspace removes the "i", and "&lt;b&gt;" goes in before the "d", giving "&lt;b&gt;d".
    /// </summary>
    [Fact]
    public void A_field_takes_the_keyboard_while_it_is_edited()
    {
        var part = At(0, 0, 300, 50);
        var field = part.Add<InputField>();
        field.label = Part(part, "fill").Add<Label>();
        field.Masked = true;
        field.OnValueChangedEvent.Raised += text => _heard.Add(text);
        field.OnEndEditEvent.Raised += text => _heard.Add($"end {text}");
        World.Step();
        Click(part);
        Input.Press(Key.D);
        Input.Type("id");
        World.Step();
        // D is held down, yet the axis stays at zero because the field has the keyboard.
        Assert.Equal(0, Input.Axis("Horizontal"));
        Input.Release(Key.D);
        Tap(Key.LEFT, Key.BACKSPACE);
        Input.Type("<b>");
        World.Step();
        // One dot for each of the four characters, with the angle brackets counted like any other;
        // the events still carry the plain text.
        Assert.Equal("••••", field.label.Text);
        Tap(Key.ENTER);
        Assert.Equal(["id", "d", "<b>d", "end <b>d"], _heard);
        Assert.False(field.HasFocus);
    }

    /// <summary>
    /// Submit and cancel are heard before the end of editing, and exactly one of them at most;
    /// leaving with Tab reports the end alone.
    /// </summary>
    [Theory]
    [InlineData(Key.ENTER, "submit end")]
    [InlineData(Key.ESCAPE, "cancel end")]
    [InlineData(Key.TAB, "end")]
    public void A_field_tells_apart_how_it_is_left(Key key, string heard)
    {
        var field = At(0, 0, 300, 50).Add<InputField>();
        // Gives Tab another control to go to; if a key pressed it by mistake, "next" would show up
        // in the list.
        ButtonAt("next", 0, 300);
        field.OnSubmitEvent.Raised += _ => _heard.Add("submit");
        field.OnCancelEvent.Raised += _ => _heard.Add("cancel");
        field.OnEndEditEvent.Raised += _ => _heard.Add("end");
        World.Step();
        Click(field.Object);
        Input.Type("x");    // in the same frame
        Tap(key);
        Assert.Equal(heard, string.Join(' ', _heard));
    }

    /// <summary>
    /// Something the keys can carry, placed on the same object as a button. It notes when it is
    /// taken and whether it came back or on which part it landed.
    /// </summary>
    sealed class Cargo : SceneComponent, ICarried
    {
        /// <summary>
        /// The test puts its own list here, so carrying and button clicks appear in one order.
        /// </summary>
        [NonSerialized] public List<string> Heard = [];
        [NonSerialized] public string Fits = "";

        public bool CanBeCarried => true;
        /// <summary>
        /// Looks at every part under the pointer, not just the topmost.
        /// </summary>
        public bool FitsThere(PointerEvent pointer) => pointer.Under.Any(part => part.Name == Fits);
        public void OnDragBegin(PointerEvent pointer) => Heard.Add("taken");
        public void OnDrag(PointerEvent pointer) { }
        /// <summary>
        /// The first part under the pointer is read only if the drag was not cancelled; a completed
        /// drop needs at least one part there.
        /// </summary>
        public void OnDragEnd(PointerEvent pointer) => Heard.Add(pointer.IsCancelled ? "back" : $"on {pointer.Under[0].Name}");
    }

    /// <summary>
    /// Tab moves the carried thing from a over b to c. In the second row Space over b does nothing,
    /// as it doesn't fit there, and Enter puts it down on c; Left and Enter then press b. Space at
    /// its own place, like Escape, brings it back, and Space on b, which carries nothing, is a
    /// plain click.
    /// </summary>
    [Theory]
    [InlineData("taken on c", Key.SPACE, Key.TAB, Key.TAB, Key.SPACE)]
    [InlineData("taken on c b", Key.SPACE, Key.TAB, Key.SPACE, Key.TAB, Key.ENTER, Key.LEFT, Key.ENTER)]
    [InlineData("taken back", Key.SPACE, Key.TAB, Key.ESCAPE)]
    [InlineData("taken back a", Key.SPACE, Key.SPACE, Key.ENTER)]
    [InlineData("b", Key.TAB, Key.SPACE)]
    public void Keys_pick_a_thing_up_and_put_it_down_where_it_fits(string heard, params Key[] keys)
    {
        var cargo = ButtonAt("a", 0, 300).Object.Add<Cargo>();
        (cargo.Heard, cargo.Fits) = (_heard, "c");
        ButtonAt("b", 200, 300);
        ButtonAt("c", 400, 300);
        World.Step();
        Tap(Key.TAB);
        Tap(keys);
        Assert.Equal(heard, string.Join(' ', _heard));
    }

    /// <summary>
    /// One case grows sideways in a single line, the other downwards by twenty lines in a field 50
    /// high.
    /// </summary>
    [Theory]
    [InlineData(TextFlow.OVERFLOW, "A word")]
    [InlineData(TextFlow.WRAP, "A line\n")]
    public void The_end_of_a_long_text_is_seen_while_it_is_written(TextFlow flow, string more)
    {
        var part = At(0, 0, 300, 50);
        var field = part.Add<InputField>();
        var view = Part(part, "fill");
        view.Add<Clip>();
        field.label = Part(view, "fill").Add<Label>();
        (field.label.flow, field.label.stand, field.hasLines) = (flow, TextStand.TOP, true);
        World.Step();
        Click(part);
        for (var i = 0; i < 20; i++)
        {
            // The line break is cut off here and sent as Enter below, which in a field with lines
            // adds a break instead of ending the edit.
            Input.Type(more.TrimEnd());
            if (more.EndsWith('\n'))
                Tap(Key.ENTER);
            World.Step();
        }
        Assert.Equal(string.Concat(Enumerable.Repeat(more, 20)), field.Text);
        // The label has to be among the drawn parts although its text has long outgrown the
        // clipped view.
        Assert.Contains(Picture.Parts, shown => shown.Part == field.label.Object);
        Tap(Key.ESCAPE);
        // A short text set by code must also undo the shift that kept the end of the long one in
        // view.
        field.Text = "short";
        Assert.Equal(Vector2.Zero, field.label.Object.Rect.AnchoredPosition);
    }

    /// <summary>
    /// The emoji takes two UTF-16 units, and one Backspace must remove both.
    /// </summary>
    [Fact]
    public void What_is_selected_is_copied_replaced_and_taken_away_whole()
    {
        var part = At(0, 0, 300, 50);
        var field = part.Add<InputField>();
        field.label = Part(part, "fill").Add<Label>();
        field.Text = "old name😀";
        World.Step();
        Click(part);
        Tap(Key.END, Key.BACKSPACE);
        Assert.Equal("old name", field.Text);
        Input.Press(Key.LEFT_SHIFT);
        Tap(Key.LEFT, Key.LEFT, Key.LEFT, Key.LEFT);
        Input.Release(Key.LEFT_SHIFT);
        Input.Press(Key.LEFT_CONTROL);
        // X cuts "name" and leaves "old "; A selects that rest, the first V replaces it and the
        // second adds another "name" behind it.
        Tap(Key.X, Key.A, Key.V, Key.V);
        Input.Release(Key.LEFT_CONTROL);
        Assert.Equal("namename", field.Text);
        Input.Press(Key.LEFT_CONTROL);
        Tap(Key.A);
        Input.Release(Key.LEFT_CONTROL);
        // Everything is selected at this point, so typing replaces the whole text instead of
        // adding to it.
        Input.Type("Ida");
        World.Step();
        Assert.Equal("Ida", field.Text);
    }

    /// <summary>
    /// Both handlers throw, yet the steps run on, the typed "a" is kept for the second event, and
    /// each failure is logged once.
    /// </summary>
    [Fact]
    public void Whoever_fails_over_a_text_spoils_no_frame()
    {
        var part = At(0, 0, 300, 50);
        part.Name = "field";
        var field = part.Add<InputField>();
        field.OnValueChangedEvent.Raised += text => throw new InvalidOperationException($"not {text}");
        field.OnEndEditEvent.Raised += text => throw new InvalidOperationException($"never {text}");
        World.Step();
        Click(part);
        Input.Type("a");
        World.Step();
        // A click on an empty spot outside the field ends the edit and so raises the second
        // failing event.
        Input.Click(new Vector2(1200, 700));
        World.Run(0.1f);
        Assert.Collection(Errors, error => Assert.Contains("not a", error), error => Assert.Contains("never a", error));
        // Each message closes with the part's name and the component's type, which tells where the
        // handler was attached.
        Assert.All(Errors, error => Assert.EndsWith("field.InputField]", error));
    }

    /// <summary>
    /// A click in the middle of -80 to 20 gives -30. The silent 500 is cut to 20 without being
    /// heard, which Left proves by giving 15; Right goes back to 20. "set" follows each finished
    /// change.
    /// </summary>
    [Fact]
    public void A_slider_follows_the_pointer_and_the_arrows_within_its_bounds()
    {
        var slider = At(0, 0, 200, 20).Add<Slider>();
        (slider.Min, slider.Max) = (-80, 20);
        slider.OnValueChangedEvent.Raised += value => _heard.Add($"{value:0}");
        slider.OnSetEvent.Raised += () => _heard.Add("set");
        World.Step();
        Click(slider.Object);
        slider.SetWithoutEvent(500);
        Tap(Key.TAB, Key.LEFT, Key.RIGHT);
        Assert.Equal(["-30", "set", "15", "set", "20", "set"], _heard);
    }

    /// <summary>
    /// Setting 9 with three options gives index 2 and is not reported, or a "2" would come before
    /// the "1" of the click.
    /// </summary>
    [Fact]
    public void A_drop_down_reports_what_is_picked_and_closes()
    {
        var list = At(0, 500, 200, 50).Add<DropDown>();
        foreach (var option in new[] { "English", "German", "Polish" })
            list.Add(option);
        list.OnValueChangedEvent.Raised += index => _heard.Add(index.ToString());
        list.Value = 9;
        Assert.Equal(2, list.Value);
        World.Step();
        Click(list.Object);
        World.Step();
        // The options of the open list are buttons, so index 1 is the second option.
        Click(Scenes.FindAll<Button>()[1].Object);
        Assert.False(list.IsOpen);
        // Enter opens the list, Down goes from option 1 to 2 and Enter picks it. Then Enter opens
        // it again and Escape closes it without a report, leaving the focus on the list.
        Tap(Key.TAB, Key.ENTER, Key.DOWN, Key.ENTER, Key.ENTER, Key.ESCAPE);
        Assert.Equal(["1", "2"], _heard);
        Assert.False(list.IsOpen);
        Assert.True(list.HasFocus);
    }

    /// <summary>
    /// Option 20 was chosen already, so the value alone proves little: the list closing shows that
    /// the click hit the option, which therefore lay in view.
    /// </summary>
    [Fact]
    public void A_long_list_opens_where_the_chosen_option_is()
    {
        var list = At(0, 900, 200, 50).Add<DropDown>();
        for (var i = 0; i < 30; i++)
            list.Add($"Option {i}");
        list.Value = 20;
        World.Step();
        Click(list.Object);
        World.Step();
        Click(Scenes.FindAll<Button>()[20].Object);
        Assert.False(list.IsOpen);
        Assert.Equal(20, list.Value);
    }

    /// <summary>
    /// An empty burst must raise both events too, within the first step. With five particles they
    /// may not both have come by then, but after three seconds each has come once, the arrival
    /// first.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(5)]
    public void A_burst_tells_once_that_the_last_has_arrived_and_that_it_ended(int count)
    {
        var burst = At(0, 0, 10, 10).Add<BurstEffect>();
        burst.OnLastParticleEvent.Raised += () => _heard.Add("arrived");
        burst.OnEndEvent.Raised += () => _heard.Add("ended");
        burst.SetBurst(0, 0, count);
        burst.Play();
        World.Step();
        Assert.Equal(count == 0, _heard.Count == 2);
        World.Run(3);
        Assert.Equal(["arrived", "ended"], _heard);
    }
}
