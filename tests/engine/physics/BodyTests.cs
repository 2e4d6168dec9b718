/*
 * Checks rigid bodies and colliders in small scenes: falling, pushing, locking, teleporting and
 * resting. Each test places boxes and crates, runs the world for some time and compares places or
 * velocities with values worked out by hand. An object's Position is both what physics writes and
 * how a test moves things, so several tests pin when such a write means travelling and when it
 * means being placed.
 */
using ENGINE;
using ENGINE.PHYSICS;

namespace TESTS.ENGINE.PHYSICS;

public class BodyTests : PhysicsTest
{
    [Fact]
    public void A_crate_falls_and_rests_on_the_floor()
    {
        Floor();
        var crate = Crate(new Vector3(0, 3, 0));
        // Half a second of free fall at 9.81 covers about 1.23, which leaves the crate near 1.77.
        World.Run(0.5f);
        Assert.InRange(crate.Object.Position.Y, 1.6f, 1.9f);
        World.Run(2);
        Near(new Vector3(0, 0.5f, 0), crate.Object.Position);
    }

    [Fact]
    public void A_collider_off_its_middle_falls_about_its_centre_of_mass()
    {
        Floor();
        var crate = Crate(new Vector3(0, 3, 0));
        // Lifts the box by half its height, so its underside lies at the object's own place and it
        // rests at zero rather than 0.5.
        crate.Object.Get<BoxCollider>()!.Center = new Vector3(0, 0.5f, 0);
        World.Run(3);
        Near(Vector3.Zero, crate.Object.Position);
        Near(Vector3.UnitY, crate.Object.Up);
    }

    /// <summary>
    /// With mass 2, an impulse of 4 gives speed 2 and a velocity change of 4 gives 4. FORCE and
    /// ACCELERATION act over one step of a sixtieth: 240 / 60 = 4, halved by the mass for FORCE
    /// only.
    /// </summary>
    [Theory]
    [InlineData(ForceMode.IMPULSE, 4, 2)]
    [InlineData(ForceMode.VELOCITY_CHANGE, 4, 4)]
    [InlineData(ForceMode.FORCE, 240, 2)]
    [InlineData(ForceMode.ACCELERATION, 240, 4)]
    public void A_push_means_what_its_mode_says(ForceMode mode, float push, float speed)
    {
        var crate = Crate(Vector3.Zero);
        crate.Mass = 2;
        crate.UseGravity = false;
        crate.AddForce(new Vector3(push, 0, 0), mode);
        crate.AddTorque(new Vector3(0, push, 0), mode);
        // Read before any step, so a push must show in the velocity at once.
        Near(new Vector3(speed, 0, 0), crate.Velocity);
        Assert.True(crate.AngularVelocity.Y > 1);
        World.Run(1);
        Assert.InRange(crate.Object.Position.X, speed * 0.95f, speed * 1.01f);
    }

    [Fact]
    public void Pushes_wait_for_a_body_that_is_not_there_yet()
    {
        var part = SceneObject.Create("debris");
        // Inactive before the parts are added, so the push comes before physics has a body for it.
        // It must be kept until activation and then carry the object about one unit in a second.
        part.SetActive(false);
        part.Add<SphereCollider>();
        var body = part.Add<RigidBody>();
        body.UseGravity = false;
        body.AddForce(Vector3.UnitX, ForceMode.VELOCITY_CHANGE);
        part.SetActive(true);
        World.Run(1);
        Assert.InRange(part.Position.X, 0.9f, 1.1f);
    }

    [Fact]
    public void An_explosion_throws_away_from_its_centre_and_ends_at_its_radius()
    {
        var near = Crate(new Vector3(1, 0, 0));
        var far = Crate(new Vector3(0, 0, 4));
        var outside = Crate(new Vector3(0, 0, -9));
        foreach (var crate in (RigidBody[])[near, far, outside])
            crate.AddExplosionForce(10, Vector3.Zero, 8, 0, ForceMode.VELOCITY_CHANGE);
        // The push fades evenly with the distance of the crate's middle: 10 * (1 - 1/8) = 8.75,
        // then 10 * (1 - 4/8) = 5, and nothing at 9, beyond the radius of 8.
        Near(new Vector3(8.75f, 0, 0), near.Velocity);
        Near(new Vector3(0, 0, 5), far.Velocity);
        Near(Vector3.Zero, outside.Velocity);
    }

    [Fact]
    public void A_flat_body_stays_in_its_plane()
    {
        Floor();
        var crate = Crate(new Vector3(0, 0.6f, 0));
        crate.Locks = MotionLocks.FLAT;
        // Pushes off the middle and partly along Z, so both sliding out of the plane and tipping
        // out of it would show.
        crate.AddForceAtPosition(new Vector3(3, 2, 3), crate.Object.Position + new Vector3(0.3f, 0.5f, 0.2f), ForceMode.IMPULSE);
        World.Run(1);
        Assert.Equal(0, crate.Object.Position.Z, 3);
        Near(Vector3.UnitZ, crate.Object.Forward);
        Assert.True(crate.Object.Position.X > 0.5f);
    }

    [Fact]
    public void Kinematic_bodies_and_moved_colliders_push_and_do_not_give_way()
    {
        Floor();
        var crate = Crate(new Vector3(2, 0.5f, 0));
        var pusher = Crate(new Vector3(0, 0.5f, 0));
        pusher.Kinematic = true;
        var other = Crate(new Vector3(2, 0.5f, 5));
        // A collider without a body of its own, moved by its place like the kinematic pusher.
        var door = Box("door", new Vector3(0, 0.5f, 5), Vector3.One);
        World.Run(2);
        for (var i = 0; i < 60; i++)
        {
            pusher.Object.Position += new Vector3(2 / 60f, 0, 0);
            door.Position += new Vector3(2 / 60f, 0, 0);
            World.Step();
        }
        Near(new Vector3(2, 0.5f, 0), pusher.Object.Position);
        Near(new Vector3(2, 0.5f, 5), door.Position);
        // Both pushers travel 2 units and end with their front at 2.5, so a crate of half width
        // 0.5 must have its middle at about 3.
        Assert.InRange(crate.Object.Position.X, 2.95f, 3.5f);
        Assert.InRange(other.Object.Position.X, 2.95f, 3.5f);
    }

    [Fact]
    public void What_is_first_placed_or_teleported_does_not_travel_there()
    {
        Box("wall", new Vector3(5, 0, 0), new Vector3(1, 10, 10));
        var crate = Crate(Vector3.Zero);
        crate.UseGravity = false;
        Physics.Raycast(Vector3.Zero, Vector3.UnitX, 1, new PhysicsHit[1], LayerMask.All);
        // No step has run yet, so this still counts as placing: the crate must appear beyond the
        // wall instead of being stopped by it.
        crate.Object.Position = new Vector3(10, 0, 0);
        World.Step();
        Near(new Vector3(10, 0, 0), crate.Object.Position);
        // Crosses the wall again, now after a step, and must leave no velocity behind.
        crate.Teleport(Vector3.Zero);
        World.Run(0.5f);
        Near(Vector3.Zero, crate.Object.Position);
        Near(Vector3.Zero, crate.Velocity);
    }

    [Fact]
    public void Nothing_fast_passes_a_thin_wall()
    {
        // Thinner than one step of either crate: 70 / 60 is about 1.17 units, and the other is
        // moved by 1 each frame.
        Box("wall", new Vector3(5, 0, 0), new Vector3(0.05f, 20, 20));
        var (thrown, moved) = (Crate(Vector3.Zero, 0.3f), Crate(new Vector3(0, 0, 3), 0.3f));
        thrown.UseGravity = moved.UseGravity = false;
        thrown.Velocity = new Vector3(70, 0, 0);
        for (var i = 0; i < 30; i++)
        {
            World.Step();
            moved.Object.Position += Vector3.UnitX;
        }
        // The loop moves after stepping, so the last move needs one more step to be held back.
        World.Step();
        Assert.InRange(thrown.Object.Position.X, 4, 5);
        Assert.InRange(moved.Object.Position.X, 4, 5);
    }

    [Fact]
    public void A_pile_stands_still()
    {
        Floor();
        var crates = Enumerable.Range(0, 6).Select(i => Crate(new Vector3(0, 0.5f + i, 0))).ToArray();
        World.Run(5);
        for (var i = 0; i < crates.Length; i++)
            Near(new Vector3(0, 0.5f + i, 0), crates[i].Object.Position, 0.06f);
    }

    /// <summary>
    /// A body without any collider has no shape to take a mass or inertia from, yet must follow its
    /// place.
    /// </summary>
    [Theory]
    [InlineData(MotionLocks.NONE)]
    [InlineData(MotionLocks.TURN)]
    public void What_has_no_outline_goes_where_it_is_moved(MotionLocks locks)
    {
        var body = SceneObject.Create("spirit").Add<RigidBody>();
        (body.UseGravity, body.Locks) = (false, locks);
        World.Step();
        body.Object.Position = new Vector3(0, 0, 3);
        World.Run(0.1f);
        Assert.Equal(3, body.Object.Position.Z, 2);
    }

    [Fact]
    public void Colliders_below_a_body_belong_to_it()
    {
        Floor();
        var crate = Crate(new Vector3(0, 2, 0));
        var leg = Box("leg", new Vector3(0, 1, 0), Vector3.One);
        // Keeps its world place, so the leg's underside lies 1.5 below the crate's middle and both
        // rest as one body at that height.
        leg.SetParent(crate.Object);
        World.Run(3);
        Assert.Equal(1.5f, crate.Object.Position.Y, 1);
        leg.SetParent(null);
        crate.Teleport(new Vector3(9, 2, 0));
        World.Run(3);
        Assert.Equal(0.5f, crate.Object.Position.Y, 1);
        // The freed leg stays behind as a collider of its own and is found once; the small sphere
        // at its middle does not reach the floor.
        Assert.Equal(1, Physics.OverlapSphere(leg.Position, 0.1f, new Collider[4], LayerMask.All));
    }
}
