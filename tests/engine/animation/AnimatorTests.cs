/*
 * Tests how an Animator plays its controller: clip events, transitions, fades, layers, root motion
 * and garbage. Tests build states with Controller, Lift and To, and Animated puts them on a new
 * object "root" with a child "Arm". World.Step then moves time on by a chosen number of seconds.
 * What happened is read from the name of the current state, the height of the arm, the place of
 * the object or the lines that a Listener heard.
 */
using ENGINE;
using ENGINE.ANIMATION;

namespace TESTS.ENGINE;

public class AnimatorTests : WorldTest
{
    sealed class Listener : SceneComponent, IClipListener
    {
        public readonly List<string> Heard = [];
        /// <summary>
        /// Runs in the middle of OnAction, so a test can change the animator while it is still
        /// handing out events.
        /// </summary>
        public Action? Acting;

        public void OnAction(int index)
        {
            Heard.Add($"action {index}");
            Acting?.Invoke();
        }
        public void OnSound(int index) => Heard.Add($"sound {index}");
        public void OnVFX(int index) => Heard.Add($"vfx {index}");
    }

    /// <summary>A clip that lifts the arm to a height at its middle and lowers it again.</summary>
    static Clip Lift(string name, float height, float length, bool loop = false, params (float, string)[] events) => new()
    {
        Name = name,
        length = length,
        loop = loop,
        tracks = [new ClipTrack { part = "/Arm", at = [Key(0, 0), Key(length / 2, height), Key(length, 0)] }],
        events = [.. events.Select(e => new ClipEvent { time = e.Item1, call = ClipCall.Read(e.Item2) })],
    };

    static ClipKey Key(float time, float y) => new() { time = time, value = new Vector3(0, y, 0) };

    /// <summary>
    /// Condition.Read must understand the text, since its result is used without a check for null.
    /// A fade of 0 switches at once.
    /// </summary>
    static AnimatorTransition To(string state, string when, float fade = 0) => new() { state = state, when = [Condition.Read(when)!], fade = fade };

    static AnimatorController Controller(params AnimatorState[] states) => new() { Name = "TEST", states = [.. states] };

    static (Animator, Listener, SceneObject Arm) Animated(AnimatorController controller)
    {
        var root = SceneObject.Create("root");
        // The name has to match the "/Arm" of the tracks that Lift makes, or the clip would have
        // nothing to move.
        var arm = SceneObject.Create("Arm", root);
        var animator = root.Add<Animator>();
        animator.Controller = controller;
        return (animator, root.Add<Listener>(), arm);
    }

    [Theory]
    [InlineData(0.01f)]
    [InlineData(0.125f)]
    [InlineData(1.5f)]
    public void Events_come_once_a_pass_however_long_a_frame_is(float frame)
    {
        var (_, listener, _) = Animated(Controller(new AnimatorState
        {
            name = "WALK",
            clip = Lift("WALK", 1, 0.5f, true, (0, "OnSound(1)"), (0.3f, "OnAction(2)"), (0.3f, "OnVFX(3)")),
        }));
        // Half a frame is taken off the limit so that rounding in the sum cannot add or drop a
        // step: with frames of 1.5 the limit is 2.25, which gives two steps and 3 seconds.
        for (var time = 0f; time < 3 - frame / 2; time += frame)
            World.Step(frame);
        string[] pass = ["sound 1", "action 2", "vfx 3"];
        // 3 seconds hold six passes of 0.5 seconds with three events each, hence 18. A frame of
        // 1.5 has to deliver nine of them in one step, still in order.
        Assert.Equal([.. Enumerable.Repeat(pass, 6).SelectMany(p => p)], listener.Heard.Take(18));
        // The seventh pass begins at 3 seconds exactly, so rounding decides whether its opening
        // sound is heard as a nineteenth line.
        Assert.InRange(listener.Heard.Count, 18, 19);
    }

    [Fact]
    public void An_interrupted_state_says_no_more()
    {
        var (animator, listener, _) = Animated(Controller(
            new AnimatorState { name = "BITE", clip = Lift("BITE", 1, 1, false, (0.2f, "OnAction(0)"), (0.3f, "OnAction(1)")) },
            new AnimatorState { name = "FLINCH", clip = Lift("FLINCH", 1, 1, false, (0, "OnSound(5)")) }));
        listener.Acting = () => animator.Play("FLINCH");
        // This one step covers both actions, at 0.2 and 0.3. The first one plays FLINCH, so the
        // second must no longer be heard although its time has passed too.
        World.Step(0.5f);
        World.Step(0.1f);
        Assert.Equal(["action 0", "sound 5"], listener.Heard);
        Assert.Equal("FLINCH", animator.CurrentState().Name);
    }

    [Fact]
    public void Parameters_choose_the_state_in_the_frame_in_which_they_are_set()
    {
        var controller = Controller(
            new AnimatorState { name = "IDLE", to = [To("WALK", "Speed > 0.1"), To("SIT", "Chair = 2")] },
            new AnimatorState { name = "WALK", clip = Lift("WALK", 1, 2, true), to = [To("IDLE", "Speed < 0.1")] },
            new AnimatorState { name = "SIT", to = [To("IDLE", "not Sitting")] },
            new AnimatorState { name = "HIT", clip = Lift("HIT", 1, 1), to = [new AnimatorTransition { state = "IDLE" }] });
        controller.floats["Speed"] = 0;
        controller.ints["Chair"] = 0;
        // Starts as true because SIT is left as soon as Sitting is false.
        controller.bools["Sitting"] = true;
        controller.triggers = ["Hit"];
        // These transitions apply whatever state is playing, even HIT itself.
        controller.always = [To("HIT", "Hit")];
        var (animator, _, _) = Animated(controller);
        // Sets something, makes a single step and returns the state, so a change that came a frame
        // late would fail.
        string After(Action set, float seconds = Time.FixedStep)
        {
            set();
            World.Step(seconds);
            return animator.CurrentState().Name;
        }
        Assert.Equal("IDLE", After(() => { }));
        Assert.Equal("WALK", After(() => animator.SetFloat("Speed", 1)));
        animator.SetFloat("AnimationSpeed", 4);
        // The 2 seconds of WALK at fourfold speed last 2 / 4 = 0.5, without a step in between. The
        // speed goes back to 1 afterwards because the later times count on it.
        Assert.Equal(0.5f, animator.CurrentState().Length);
        animator.SetFloat("AnimationSpeed", 1);
        Assert.Equal("IDLE", After(() => animator.SetFloat("Speed", 0)));
        Assert.Equal("SIT", After(() => animator.SetInt("Chair", 2)));
        // Chair led into SIT but does not lead out of it; the hash reaches the same parameter as
        // the name.
        Assert.Equal("SIT", After(() => animator.SetInt(Animator.Hash("Chair"), 0)));
        Assert.Equal("IDLE", After(() => animator.SetBool("Sitting", false)));
        Assert.Equal("HIT", After(() => animator.SetTrigger("Hit"), 0.9f));
        // The trigger starts HIT again. Without that, 0.9 + 0.9 seconds would have run past its
        // clip of one second.
        Assert.Equal("HIT", After(() => animator.SetTrigger("Hit"), 0.9f));
        // 0.9 + 0.2 passes the end of the clip, yet HIT is still the state; its transition without
        // a condition is taken in the next step.
        Assert.Equal("HIT", After(() => { }, 0.2f));
        Assert.Equal("IDLE", After(() => { }));
    }

    [Fact]
    public void A_cross_fade_takes_its_part_of_the_new_state()
    {
        // A single key holds the arm at 8 for the whole clip, so any other height comes from the
        // fade.
        var still = new Clip { Name = "UP", length = 2, tracks = [new ClipTrack { part = "/Arm", at = [Key(0, 8)] }] };
        var (animator, _, arm) = Animated(Controller(new AnimatorState { name = "DOWN" }, new AnimatorState { name = "UP", clip = still }));
        arm.LocalPosition = new Vector3(0, 4, 0);
        World.Step();
        // The fade is a share of the new state's length: 0.5 of 2 seconds is 1 second. After half
        // of that the arm is midway between 4 and 8, at 6.
        animator.CrossFade("UP", 0.5f);
        Assert.Equal("UP", animator.CurrentState().Name);
        World.Step(0.5f);
        Assert.Equal(6, arm.LocalPosition.Y, 3);
        World.Step(0.5f);
        Assert.Equal(8, arm.LocalPosition.Y, 3);
        // Returns the arm to the 4 it had before a clip moved it.
        animator.Reset();
        Assert.Equal(4, arm.LocalPosition.Y, 3);
    }

    [Fact]
    public void An_upper_layer_moves_only_what_its_clip_speaks_of()
    {
        var wave = new Clip { Name = "WAVE", length = 1, loop = true, tracks = [new ClipTrack { part = "/Arm/Hand", at = [Key(0, 3)] }] };
        var (animator, _, arm) = Animated(Controller(
            new AnimatorState { name = "LIFT", clip = Lift("LIFT", 2, 4, true) },
            new AnimatorState { name = "EMPTY", layer = 1 },
            new AnimatorState { name = "WAVE", clip = wave, layer = 1 }));
        var hand = SceneObject.Create("Hand", arm);
        World.Step(1);
        // WAVE is on layer 1 and speaks only of the hand, so LIFT goes on moving the arm below it.
        // The fade takes 1 second: the hand is at 1.5 after half of it and at 3 in the end.
        animator.CrossFade("WAVE", 1);
        World.Step(0.5f);
        var (armAt, handAt) = (arm.LocalPosition.Y, hand.LocalPosition.Y);
        World.Step(0.5f);
        Assert.Equal((2, 3), (arm.LocalPosition.Y, hand.LocalPosition.Y));
        Assert.Equal(1.5f, handAt, 3);
        // At 1.5 seconds LIFT is between its start and its peak of 2 at 2 seconds. The wide range
        // leaves the shape of the curve open.
        Assert.InRange(armAt, 1.1f, 1.99f);
    }

    [Fact]
    public void Other_clips_take_over_where_the_old_ones_stand()
    {
        AnimatorController Of(string clip, float height) => Controller(
            new AnimatorState { name = "IDLE" },
            new AnimatorState { name = "BITE", clip = Lift(clip, height, 1), speedParameter = "AttackSpeed" });
        var (animator, _, arm) = Animated(Of("WOLF_BITE", 1));
        animator.Play("BITE");
        animator.SetFloat("AttackSpeed", 0.5f);
        // At half speed this second plays 0.5 seconds of the clip, which is its middle and so its
        // full height.
        World.Step(1);
        Assert.Equal(1, arm.LocalPosition.Y, 3);
        animator.Controller = Of("BEAR_BITE", 5);
        // A step of no time only poses the arm anew. It stands at the peak of the new clip, so the
        // state, its progress and the parameter outlived the change of controller.
        World.Step(0);
        Assert.Equal(5, arm.LocalPosition.Y, 3);
        Assert.Equal(0.5f, animator.GetFloat("AttackSpeed"));
        // A clip is found by its own name or by the name of the state that plays it, and upper and
        // lower case matter.
        Assert.Equal((1, "BEAR_BITE", null), (animator.Controller.FindClip("BEAR_BITE")!.Length, animator.Controller.FindClip("BITE")!.Name, animator.Controller.FindClip("bite")));
    }

    [Fact]
    public void A_state_waits_while_the_object_is_switched_off()
    {
        var (animator, _, arm) = Animated(Controller(new AnimatorState { name = "IDLE" }, new AnimatorState { name = "LIFT", clip = Lift("LIFT", 1, 2) }));
        animator.Play("LIFT");
        World.Step(1);
        animator.Object.SetActive(false);
        World.Step(1);
        animator.Object.SetActive(true);
        animator.Enabled = false;
        World.Step(1);
        animator.Enabled = true;
        World.Step(0);
        // Of the three seconds only the first one counts, once for the switched-off object and
        // once for the disabled animator: 1 of 2 seconds is a progress of 0.5.
        Assert.Equal(("LIFT", 0.5f, 1f), (animator.CurrentState().Name, animator.CurrentState().Progress, arm.LocalPosition.Y));
    }

    [Fact]
    public void A_missing_state_is_logged_by_its_name_and_changes_nothing()
    {
        var (animator, _, _) = Animated(Controller(new AnimatorState { name = "IDLE" }));
        animator.Play(Animator.Hash("FLY"));
        // Only the hash was passed in, yet the message must give the readable name.
        Assert.Contains("no state \"FLY\"", Assert.Single(Errors));
        Assert.Equal("IDLE", animator.CurrentState().Name);
    }

    [Fact]
    public void Root_motion_walks_on_through_loops_the_way_the_object_faces()
    {
        var walk = new Clip { Name = "WALK", length = 1, loop = true };
        // The part "this" is the animated object itself, which here walks one unit forward a
        // second.
        walk.tracks = [new ClipTrack { part = "this", at = [new ClipKey(), new ClipKey { time = 1, value = Vector3.UnitZ }] }];
        var (animator, _, _) = Animated(Controller(new AnimatorState { name = "WALK", clip = walk }));
        animator.Object.Angles = new Vector3(0, 90, 0);
        World.Step(1);
        Assert.Equal(Vector3.Zero, animator.Object.Position);
        animator.RootMotion = true;
        for (var i = 0; i < 5; i++)
            World.Step(0.5f);
        // Five steps of 0.5 seconds give 2.5 units across the seams of the loop. Turned by 90
        // degrees, forward is +X.
        Assert.True((animator.Object.Position - new Vector3(2.5f, 0, 0)).Length() < 1e-3f, $"{animator.Object.Position}");
    }

    [Fact]
    public void A_loop_is_as_smooth_at_its_seam_as_in_its_middle_and_can_turn_right_round()
    {
        var clip = Lift("SWING", 1, 1, true);
        // As rotations 0 and 360 degrees are the same, so the turn between them only happens if
        // the angle itself is interpolated.
        clip.tracks[0].turn = [new ClipTurn(), new ClipTurn { time = 1, value = Degrees.Read("360")! }];
        var (_, _, arm) = Animated(Controller(new AnimatorState { name = "SWING", clip = clip }));
        float HeightAfter(float seconds)
        {
            World.Step(seconds);
            return arm.LocalPosition.Y;
        }
        // Straight lines between the keys would give 0.02 here, so the bound demands a gentle
        // start at the seam.
        Assert.InRange(HeightAfter(0.01f), 0, 0.01f);
        // The left side is read first, at 0.01 seconds, and the right side then moves on to 0.51:
        // the curve must leave its peak just as it left the ground.
        Assert.Equal(1 - HeightAfter(0), HeightAfter(0.5f), 3);
        World.Step(0.24f);
        // 0.75 of the pass is 270 degrees.
        Assert.InRange(arm.LocalAngles.Y, 265, 275);
    }

    [Fact]
    public void Playing_leaves_no_garbage()
    {
        for (var i = 0; i < 20; i++)
            Animated(Controller(new AnimatorState { name = "LIFT", clip = Lift("LIFT", 1, 0.5f, true, (0.1f, "OnVFX(0)")) })).Item2.Heard.Capacity = 1000;
        // Runs the clips through first, so that what is set up only once is not measured.
        World.Run(1);
        Assert.Equal(0, GarbageOf(Animator.StepAll));
    }
}
