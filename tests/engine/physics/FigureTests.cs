/*
 * Checks how upright figures behave when code moves them by writing Position each frame. Walker
 * lets a figure settle and then gives it Legs, which add Pace times the frame's length; physics
 * must turn that wish into sliding, climbing, stopping or falling. Run steps the world at a chosen
 * frame rate, because the results must hold for short and long frames alike. Expected places
 * follow from pace times time and from the figure stopping 0.3 from a wall's face.
 */
using ENGINE;
using ENGINE.DRAWING;
using ENGINE.PHYSICS;

namespace TESTS.ENGINE.PHYSICS;

/// <summary>Figures that code moves by their place, as players and creatures are.</summary>
public class FigureTests : PhysicsTest
{
    /// <summary>
    /// Asks for the same step whether or not the way is free, so a blocked figure keeps pressing
    /// against what holds it.
    /// </summary>
    sealed class Legs : SceneComponent
    {
        [NonSerialized] public Vector3 Pace;

        protected override void OnUpdate() => Object.Position += Pace * Time.Delta;
    }

    /// <summary>
    /// Legs come after a second of rest, so the figure stands on its ground before it walks. The
    /// place given is that of its feet.
    /// </summary>
    static SceneObject Walker(Vector3 feet, Vector3 pace)
    {
        var figure = Figure(feet);
        World.Run(1);
        figure.Add<Legs>().Pace = pace;
        return figure;
    }

    /// <summary>
    /// The number of frames is rounded up: 0.8 seconds at 14 frames a second take 12 steps. The
    /// check runs after each step, not only at the end.
    /// </summary>
    static void Run(float seconds, float framesPerSecond, Action? each = null)
    {
        for (var i = 0; i < seconds * framesPerSecond; i++)
        {
            World.Step(1 / framesPerSecond);
            each?.Invoke();
        }
    }

    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(144)]
    public void A_wall_holds_without_trembling(float framesPerSecond)
    {
        Floor();
        Box("wall", new Vector3(3, 1, 0), new Vector3(1, 2, 10));
        var figure = Walker(Vector3.Zero, new Vector3(5, 0, 0));
        Run(1, framesPerSecond);
        var held = figure.Position;
        // The wall's face is at 2.5, so the figure stops at about 2.2.
        Assert.InRange(held.X, 2.15f, 2.25f);
        // It goes on walking into the wall here, and no frame may shift it by more than 0.002.
        Run(0.5f, framesPerSecond, () => Near(held, figure.Position, 0.002f));
    }

    [Fact]
    public void It_slides_along_a_wall_and_stops_in_a_corner()
    {
        Floor();
        Box("wall", new Vector3(3, 1, 0), new Vector3(1, 2, 20));
        Box("end", new Vector3(0, 1, 6), new Vector3(20, 2, 1));
        var figure = Walker(Vector3.Zero, new Vector3(3, 0, 3));
        Run(1.5f, 60);
        // The wall takes only the part of the pace that points into it: along Z the figure still
        // covers 3 * 1.5 = 4.5.
        Near(new Vector3(2.2f, 0, 4.5f), figure.Position, 0.1f);
        Run(1, 60);
        Near(new Vector3(2.2f, 0, 5.2f), figure.Position, 0.05f);
    }

    [Fact]
    public void It_does_not_squeeze_through_a_gap_of_half_its_girth()
    {
        Floor();
        Box("wall", new Vector3(0, 1, -1), new Vector3(8, 2, 2));
        var block = Box("block", new Vector3(0, 1, 1.3f), new Vector3(1.7f, 2, 1.2f));
        // Turned like this, the block's nearest corner is about 0.32 from the wall's face at Z 0,
        // roughly half the figure's width of 0.6.
        block.Angles = new Vector3(0, 75, 0);
        var figure = Walker(new Vector3(1.6f, 0, 0.35f), new Vector3(-4.3f, 0, -1));
        Run(2, 60);
        Assert.InRange(figure.Position.X, 0, 2);
    }

    [Theory]
    [InlineData(0.5f)]
    [InlineData(0.52f)]
    [InlineData(0.55f)]
    public void It_comes_out_of_a_gap_that_it_was_pressed_into(float width)
    {
        Floor();
        // Puts the wall's face exactly the given width from the trunk's side, 0.05 to 0.1 narrower
        // than the figure.
        Box("wall", new Vector3(0, 1, -0.8f - width), new Vector3(6, 2, 1));
        var trunk = SceneObject.Create("trunk").Add<CapsuleCollider>();
        (trunk.Radius, trunk.Height, trunk.Center) = (0.3f, 3, new Vector3(0, 1.5f, 0));
        var figure = Walker(new Vector3(0.8f, 0, -0.5f), new Vector3(-4.3f, 0, -1.5f));
        Run(1, 60);
        // Half a second at 4 covers 2 units, so a figure that comes free at once gets well past
        // 1.5.
        figure.Get<Legs>()!.Pace = new Vector3(4, 0, 0);
        Run(0.5f, 60);
        Assert.True(figure.Position.X > 1.5f, $"stuck at {figure.Position}");
    }

    /// <summary>
    /// The step begins at X 2. A climbed one is walked to X 4 at its full height, while a higher
    /// one stops the figure 0.3 before its face, at 1.7.
    /// </summary>
    [Theory]
    [InlineData(0.25f, true)]
    [InlineData(0.4f, false)]
    [InlineData(0.5f, false)]
    public void Small_steps_are_climbed_up_and_down(float height, bool isClimbed)
    {
        Floor();
        Box("step", new Vector3(4, height / 2, 0), new Vector3(4, height, 10));
        var figure = Walker(Vector3.Zero, new Vector3(4, 0, 0));
        Run(1, 60);
        Near(isClimbed ? new Vector3(4, height, 0) : new Vector3(1.7f, 0, 0), figure.Position, 0.04f);
        // A climbing figure leaves the step at X 6 on its way to 8, and must come down without
        // hopping above the top.
        Run(1, 60, () => Assert.True(figure.Position.Y < height + 0.01f));
        Assert.Equal(0, figure.Position.Y, 2);
    }

    [Fact]
    public void Long_frames_throw_nobody_up_from_the_edge_of_a_step()
    {
        Floor();
        Box("step", new Vector3(0, 0.125f, 0), new Vector3(1.7f, 0.25f, 1.2f)).Angles = new Vector3(0, 30, 0);
        var figure = Walker(Vector3.Zero, new Vector3(-2.7f, 0, -3.8f));
        // Each try starts from a slightly different place and at 14 to 22 frames a second, so the
        // edge is met at many angles and depths. The step is 0.25 high, so rising to 0.3 counts as
        // thrown.
        for (var i = 0; i < 40; i++)
        {
            figure.Get<RigidBody>()!.Teleport(new Vector3(0.8f + i * 0.01f, 0, 1.1f + i * 0.03f));
            Run(0.8f, 14 + i % 9, () => Assert.True(figure.Position.Y < 0.3f, $"thrown to {figure.Position} in try {i}"));
        }
    }

    [Theory]
    [InlineData(0.35f)]
    [InlineData(0.46f)]
    [InlineData(1.5f)]
    public void It_slips_past_a_corner_at_every_frame_rate(float height)
    {
        Floor();
        Box("bench", new Vector3(0, height / 2, 0), new Vector3(2, height, 0.5f));
        var figure = Walker(new Vector3(5, 0, 0), new Vector3(0, 0, 4.6f));
        // The bench ends at X 1 and the figure is 0.3 wide to each side, so with these offsets it
        // always overlaps the corner a little. It must be pushed aside and get by instead of being
        // caught.
        for (var aside = 0.04f; aside < 0.3f; aside += 0.02f)
            foreach (var framesPerSecond in new[] { 10, 20, 30, 60, 144 })
            {
                // Teleports rather than writing Position, so the way back is not a walk that the
                // bench could stop.
                figure.Get<RigidBody>()!.Teleport(new Vector3(1 + aside, 0, -1.5f));
                Run(1, framesPerSecond);
                Assert.True(figure.Position.Z > 1, $"caught at {figure.Position}, {framesPerSecond} frames a second");
            }
    }

    [Theory]
    [InlineData(35, true)]
    [InlineData(65, false)]
    public void Slopes_are_walked_up_to_a_limit_and_stood_on(float angle, bool isClimbed)
    {
        Floor();
        Box("slope", new Vector3(5, 0, 0), new Vector3(10, 1, 10)).Angles = new Vector3(0, 0, angle);
        var figure = Walker(new Vector3(1, 0, 0), new Vector3(3, 0, 0));
        Run(2, 60);
        if (!isClimbed)
        {
            Assert.InRange(figure.Position.Y, -0.01f, 0.1f);
            return;
        }
        // Two seconds at 3 lead from 1 to 7, so climbing costs no horizontal speed.
        Assert.InRange(figure.Position.X, 6.9f, 7.1f);
        Assert.True(figure.Position.Y > 1.5f);
        // Standing still for three seconds must not let it slide down by more than 0.03.
        figure.Get<Legs>()!.Pace = Vector3.Zero;
        var stood = figure.Position;
        Run(3, 60);
        Near(stood, figure.Position, 0.03f);
        figure.Get<Legs>()!.Pace = new Vector3(-3, 0, 0);
        Run(1, 60);
        // Going down it must stay on the slope: 3 units back at 35 degrees are about 2.1 lower.
        Near(new Vector3(stood.X - 3, stood.Y - 3 * MathF.Tan(angle * MathF.PI / 180), 0), figure.Position, 0.1f);
    }

    [Fact]
    public void A_ramp_is_walked_up_from_its_thin_end()
    {
        Floor();
        var ramp = SceneObject.Create("ramp");
        ramp.Position = new Vector3(0, 1, 6);
        // The wedge reaches from Z 2 to 10 and rises to 2, so halfway, at Z 6, its surface is 1
        // high.
        ramp.Add<MeshCollider>().SharedMesh = new Model { shapes = [new Wedge { size = new Vector3(4, 2, 8) }] };
        var figure = Walker(Vector3.Zero, new Vector3(0, 0, 3));
        Run(2, 60);
        Near(new Vector3(0, 1, 6), figure.Position, 0.1f);
    }

    [Fact]
    public void Uneven_ground_keeps_the_feet_on_it_and_the_head_up()
    {
        SceneObject.Create("ground").Add<MeshCollider>().SharedMesh = new Hills();
        var figure = Walker(new Vector3(-8, 1, 0.3f), new Vector3(3, 0, 1));
        var rise = 0f;
        var last = figure.Position.Y;
        Run(5, 60, () =>
        {
            // Turns the figure while it walks. Pace is in world directions, so its path stays the
            // same, but its upright stance is put to the test.
            figure.Rotate(new Vector3(0, 2, 0));
            var (x, y, z) = (figure.Position.X, figure.Position.Y, figure.Position.Z);
            Assert.InRange(y - Hills.HeightAt(x, z), -0.05f, 0.12f);
            // Compares this frame's rise with the one before, so a steady climb passes and a
            // sudden jolt fails.
            Assert.True(MathF.Abs(y - last - rise) < 0.04f, $"trembles {last} {rise} {y} {figure.Position}");
            (rise, last) = (y - last, y);
        });
        Assert.InRange(figure.Position.X, 6.8f, 7.1f);
        Near(Vector3.UnitY, figure.Up);
    }

    [Fact]
    public void A_dash_ends_at_a_thin_wall()
    {
        Floor();
        Box("wall", new Vector3(3, 1, 0), new Vector3(0.05f, 2, 10));
        // Moves 1.5 units a frame, thirty times the thickness of the wall. It must stop 0.3 before
        // the face at 2.975.
        var figure = Walker(Vector3.Zero, new Vector3(90, 0, 0));
        Run(0.2f, 60);
        Assert.InRange(figure.Position.X, 2.6f, 2.7f);
    }

    [Fact]
    public void It_falls_off_a_ledge_and_lands()
    {
        Floor();
        Box("ledge", new Vector3(-5, 1, 0), new Vector3(10, 2, 10));
        var figure = Walker(new Vector3(-1, 2, 0), new Vector3(4, 0, 0));
        Run(0.55f, 60);
        // The ledge ends at X 0, which its middle passes after 0.25 seconds, so by now it must be
        // falling but not yet down.
        Assert.InRange(figure.Position.Y, 1, 1.95f);
        Run(1, 60);
        Assert.Equal(0, figure.Position.Y, 2);
        // Walking goes on in the air: 1.55 seconds at 4 from -1 end near 5.2.
        Assert.InRange(figure.Position.X, 5, 5.4f);
    }

    [Fact]
    public void It_pushes_what_can_be_pushed_and_is_pushed_by_what_cannot()
    {
        Floor();
        var crate = Crate(new Vector3(2, 0.5f, 0));
        crate.Mass = 20;
        var figure = Walker(Vector3.Zero, new Vector3(3, 0, 0));
        Run(1.5f, 60);
        Assert.InRange(figure.Position.X, 3.5f, 4.5f);
        // Touching, their middles are 0.8 apart, so the crate was pushed ahead and not walked
        // through.
        Assert.True(crate.Object.Position.X > figure.Position.X + 0.7f, $"{crate.Object.Position} {figure.Position}");
        figure.Get<Legs>()!.Pace = Vector3.Zero;
        var wall = Box("wall", figure.Position + new Vector3(0, 1, -2), new Vector3(2, 2, 1));
        // Lets the wall be placed first, so that only the moves below count as pushing.
        World.Step();
        Run(2, 60, () => wall.Position += new Vector3(0, 0, 1 / 60f));
        // Half the wall's thickness and the figure's 0.3 make 0.8 when it is shoved along.
        Assert.InRange(figure.Position.Z, wall.Position.Z + 0.75f, wall.Position.Z + 0.9f);
    }

    [Fact]
    public void It_steps_over_what_lies_low()
    {
        Floor();
        // Has a body of its own, so low loose things must be stepped on like fixed steps, not
        // pushed ahead.
        var plank = Box("plank", new Vector3(3, 0.1f, 0), new Vector3(2, 0.2f, 3)).Add<RigidBody>();
        plank.Mass = 300;
        var figure = Walker(Vector3.Zero, new Vector3(3, 0, 0));
        Run(1, 60);
        Near(new Vector3(3, 0.2f, 0), figure.Position);
        // Still on the plank, which ends at X 4, so the height must not change in any frame.
        Run(0.2f, 60, () => Assert.Equal(0.2f, figure.Position.Y, 2));
        Run(0.8f, 60);
        Near(new Vector3(6, 0, 0), figure.Position, 0.05f);
    }

    /// <summary>Finds stand upright too, two of them once held a wolf for ever.</summary>
    [Fact]
    public void What_stands_no_higher_than_its_ankles_is_not_in_its_way()
    {
        Floor();
        foreach (var z in new[] { -0.5f, 0.5f })
        {
            var find = Ball("find", new Vector3(2, 0, z), 0.16f);
            // Lifts each ball so that it stands on its object's place, as a figure stands on its
            // feet.
            find.Get<SphereCollider>()!.Center = new Vector3(0, 0.16f, 0);
            find.Add<RigidBody>().Locks = MotionLocks.TURN;
        }
        var wolf = Walker(Vector3.Zero, new Vector3(3, 0, 0));
        var capsule = wolf.Get<CapsuleCollider>()!;
        (capsule.Radius, capsule.Height, capsule.Center) = (0.4f, 1.4f, new Vector3(0, 0.7f, 0));
        Run(1.5f, 60);
        // 1.5 seconds at 3 make 4.5, so the balls may hardly slow it.
        Assert.InRange(wolf.Position.X, 4.4f, 4.6f);
    }

    [Fact]
    public void A_blow_throws_it_while_it_walks()
    {
        Floor();
        var figure = Walker(Vector3.Zero, new Vector3(0, 0, 2));
        Run(0.2f, 60);
        figure.Get<RigidBody>()!.AddForce(new Vector3(4, 4, 0), ForceMode.VELOCITY_CHANGE);
        Run(0.4f, 60);
        // The blow adds to walking: 4 * 0.4 = 1.6 sideways, and upwards 1.6 less about 0.78 of
        // falling.
        Assert.InRange(figure.Position.X, 1.3f, 1.7f);
        Assert.InRange(figure.Position.Y, 0.5f, 1);
        Run(2, 60);
        Assert.Equal(0, figure.Position.Y, 2);
        // Legs still walk along Z, but walking by place does not show in Velocity, so only the
        // blow's remainder is measured here.
        Near(new Vector3(0, 0, 0), figure.Get<RigidBody>()!.Velocity, 0.1f);
    }

    [Fact]
    public void Somebody_may_stop_walking_in_the_midst_of_others()
    {
        Floor();
        // Only 0.2 apart, so the two overlap from the start and push at each other.
        var (one, other) = (Figure(Vector3.Zero), Figure(new Vector3(0.2f, 0, 0)));
        for (var i = 0; i < 6; i++)
        {
            World.Step(Time.FixedStep);
            // Switches between immovable and movable on every fixed step, while they overlap. The
            // other one may be pushed aside, but neither thrown up nor pressed through the floor.
            other.Get<RigidBody>()!.Kinematic = i % 2 == 0;
        }
        Assert.InRange(one.Position.Y, -0.1f, 0.3f);
    }
}
