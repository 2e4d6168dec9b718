using ENGINE;
using ENGINE.INPUT;

namespace TESTS.ENGINE;

public class InputTests : WorldTest
{
    [Fact]
    public void A_quick_click_is_pressed_in_one_frame_and_released_in_the_next_where_it_was_made()
    {
        Input.Click(new Vector2(100, 50));
        Input.MovePointer(new Vector2(300, 50));
        World.Step();
        Assert.Equal((TouchPhase.BEGAN, new Vector2(100, 50)), (Input.FirstTouch!.Value.Phase, Input.PointerPosition));
        World.Step();
        Assert.Equal((TouchPhase.ENDED, new Vector2(100, 50)), (Input.FirstTouch!.Value.Phase, Input.PointerPosition));
        World.Step();
        Assert.Null(Input.FirstTouch);
        Assert.Equal(new Vector2(200, 0), Input.PointerDelta);
    }

    [Fact]
    public void Quick_clicks_and_keys_are_all_seen_before_the_next_slow_picture()
    {
        var presses = SceneObject.Create("Presses").Add<Presses>();
        World.Step();
        for (var picture = 1; picture <= 3; picture++)
        {
            Input.Click(new Vector2(100, 50));
            Input.Click(new Vector2(100, 50));
            Input.Tap(Key.F);
            Window.Step(0.1f);
            Assert.Equal((2 * picture, picture), (presses.Clicks, presses.Keys));
        }
    }

    sealed class Presses : SceneComponent
    {
        public int Clicks, Keys;

        protected override void OnUpdate()
        {
            Clicks += Input.WasPressed(PointerButton.LEFT) ? 1 : 0;
            Keys += Input.WasPressed(Key.F) ? 1 : 0;
        }
    }

    [Fact]
    public void A_touch_moves_rests_and_is_cancelled_when_the_window_loses_the_focus()
    {
        var phases = new List<TouchPhase?>();
        void Step()
        {
            World.Step();
            phases.Add(Input.FirstTouch?.Phase);
        }
        Input.Press(PointerButton.LEFT);
        Step();
        Input.MovePointer(new Vector2(5, 5));
        Step();
        Step();
        Input.LetGo();
        Step();
        Step();
        Assert.Equal([TouchPhase.BEGAN, TouchPhase.MOVED, TouchPhase.STATIONARY, TouchPhase.CANCELLED, null], phases);
    }

    [Fact]
    public void A_caught_pointer_stays_and_tells_how_far_it_is_pulled()
    {
        Input.MovePointer(new Vector2(1200, 50));
        World.Step();
        Input.IsPointerCaught = true;
        Input.MovePointer(new Vector2(1900, 50));
        World.Step();
        Assert.Equal((new Vector2(1200, 50), Vector2.Zero, new Vector2(700, 0)), (Input.PointerPosition, Input.PointerDelta, Input.PointerPull));
        Input.IsPointerCaught = false;
        World.Step();
        Assert.Equal((new Vector2(1200, 50), Vector2.Zero), (Input.PointerPosition, Input.PointerPull));
    }

    [Fact]
    public void Keys_lead_the_axes_and_the_stick_takes_over_past_its_rest()
    {
        (float, float) Axes()
        {
            World.Step();
            return (Input.Axis("Horizontal"), Input.Axis("Vertical"));
        }
        Input.Press(Key.W);
        Input.Press(Key.A);
        Assert.Equal((-1, 1), Axes());
        Input.Press(Key.D);
        Assert.Equal((0, 1), Axes());
        Input.LetGo();
        Input.TiltLeftStick(new Vector2(0.1f, 0.1f));
        Assert.Equal((0, 0), Axes());
        Input.TiltLeftStick(new Vector2(0, -1));
        Assert.Equal((0, -1), Axes());
    }

    [Fact]
    public void Whoever_types_has_the_keyboard_alone_until_the_frame_after()
    {
        var field = new object();
        Input.KeyboardOwner = field;
        Input.Press(Key.W);
        Input.Type("wé");
        World.Step();
        Assert.Equal("wé", Input.Typed);
        Assert.Equal((0, false, true), (Input.Axis("Vertical"), Input.WasPressed(Key.W), Input.WasPressed(Key.W, field)));
        Input.KeyboardOwner = null;
        Assert.False(Input.IsDown(Key.W));
        World.Step();
        Assert.Equal(("", 1), (Input.Typed, Input.Axis("Vertical")));
    }

    [Fact]
    public void A_destroyed_field_gives_the_keyboard_back()
    {
        var field = SceneObject.Create("field");
        Input.KeyboardOwner = field;
        Input.Press(Key.W);
        World.Step();
        field.Destroy();
        Assert.True(Input.IsDown(Key.W));
    }

    [Fact]
    public void A_held_key_repeats_after_a_while()
    {
        Input.Press(Key.BACKSPACE);
        var strokes = 0;
        for (var frame = 0; frame < 60; frame++)
        {
            World.Step();
            if (Input.Repeats(Key.BACKSPACE))
                strokes++;
            if (frame == 20)
                Assert.Equal(1, strokes);
        }
        Assert.InRange(strokes, 12, 18);
    }
}
