/*
 * Tests how virtual cameras lead the real one. The constructor makes an object with the real
 * Camera and a hero, both unmoved, and Virtual adds cameras with a priority and a place. After
 * World.Step the tests compare where the real camera stands and looks, mostly through Near, which
 * allows a small distance for rounding.
 */
using ENGINE;
using ENGINE.CAMERAS;
using ENGINE.DRAWING;
using ENGINE.PHYSICS;

namespace TESTS.ENGINE;

public class VirtualCameraTests : WorldTest
{
    readonly SceneObject _real, _hero;

    public VirtualCameraTests()
    {
        _real = SceneObject.Create("real");
        _hero = SceneObject.Create("hero");
        _real.Add<Camera>();
    }

    static VirtualCamera Virtual(int priority, Vector3 at = default)
    {
        var camera = SceneObject.Create($"camera {priority}").Add<VirtualCamera>();
        camera.Priority = priority;
        camera.Object.Position = at;
        return camera;
    }

    static void Near(Vector3 expected, Vector3 actual, float distance = 1e-3f) =>
        Assert.True((expected - actual).Length() <= distance, $"{expected} is not {actual}");

    [Fact]
    public void The_highest_priority_leads_and_a_change_goes_around_what_is_shown_while_others_keep_their_place()
    {
        var low = Virtual(1, new Vector3(10, 0, 0));
        var high = Virtual(2, new Vector3(0, 0, 10));
        high.Object.Angles = new Vector3(0, 180, 0);
        low.Follow = _hero;
        World.Step();
        Near(high.Object.Position, _real.Position);
        Near(new Vector3(10, 0, 0), low.Object.Position);

        high.Priority = 0;
        low.BlendTime = 1;
        for (var i = 0; i < 9; i++)
        {
            World.Step(0.1f);
            // The lower bound keeps the flight from cutting across close to the hero.
            Assert.InRange(Vector3.Distance(_hero.Position, _real.Position), 6, 10.2f);
            // The first five frames may look elsewhere; after that the hero must be within about
            // 37 degrees of the view's middle, whose cosine is 0.8.
            Assert.True(i < 5 || Vector3.Dot(_real.Forward, Vector3.Normalize(_hero.Position - _real.Position)) > 0.8f, "the hero is out of the picture");
        }
        // The tenth step of 0.1 completes the blend time of 1.
        World.Step(0.1f);
        Near(low.Object.Position, _real.Position);

        // A disabled camera does not compete, so the other leads despite its priority of 0, and
        // without blend time it does so at once.
        low.Enabled = false;
        high.BlendTime = 0;
        World.Step();
        Near(high.Object.Position, _real.Position);
    }

    [Fact]
    public void A_camera_that_sinks_while_it_takes_the_lead_does_not_dive_below_its_place()
    {
        var before = Virtual(2, new Vector3(0, 3, 0));
        var next = Virtual(1, new Vector3(0, 6, 0));
        World.Step();
        (before.Priority, next.BlendTime) = (0, 1);
        World.Step();
        // The blend began towards a height of 6 and now has to end at 1. The picture may neither
        // rise noticeably above its start at 3 nor fall below 1 on the way.
        next.Object.Position = new Vector3(0, 1, 0);
        for (var i = 0; i < 60; i++)
        {
            World.Step();
            Assert.InRange(_real.Position.Y, 1, 3.1f);
        }
    }

    [Fact]
    public void Turning_a_following_camera_by_hand_orbits_its_target()
    {
        var camera = Virtual(1);
        camera.Follow = _hero;
        camera.FollowOffset = new Vector3(0, 2, -5);
        camera.Object.Angles = new Vector3(0, 90, 0);
        World.Step();
        // A quarter turn carries the 5 units behind the hero over to -X.
        Near(new Vector3(-5, 2, 0), _real.Position);
        Near(Vector3.UnitX, _real.Forward);
        camera.Object.Angles = new Vector3(90, 0, 0);
        World.Step();
        // Looking straight down, the 5 units behind become 5 units above. The 2 units of height
        // are not tilted along, so the sum is 7.
        Near(new Vector3(0, 7, 0), _real.Position);
    }

    [Fact]
    public void With_something_to_look_at_the_camera_keeps_its_bearing_and_turns_by_itself()
    {
        var camera = Virtual(1);
        (camera.Follow, camera.LookAt, camera.FollowOffset) = (_hero, _hero, new Vector3(0, 5, -5));
        camera.Object.Angles = new Vector3(0, 90, 0);
        World.Step();
        // The camera is turned by 90 degrees, but with LookAt set the offset is not turned with
        // it.
        Near(new Vector3(0, 5, -5), _real.Position);
        Near(Vector3.Normalize(new Vector3(0, -1, 1)), _real.Forward);
        camera.LookAt = null;
        World.Step();
        // The downward look of 45 degrees stays when LookAt is taken away.
        Near(new Vector3(45, 0, 0), _real.Angles, 0.1f);
    }

    [Theory]
    [InlineData(1 / 144f)]
    [InlineData(1 / 20f)]
    public void It_comes_after_a_running_hero_smoothly_at_every_frame_rate(float frame)
    {
        var camera = Virtual(1);
        (camera.Follow, camera.FollowOffset, camera.Damping) = (_hero, Vector3.Zero, 0.2f);
        World.Step(frame);
        _hero.Position = new Vector3(10, 0, 0);
        var before = 0f;
        for (var time = 0f; time < 0.4f - frame / 2; time += frame)
        {
            World.Step(frame);
            // The camera may only come closer in each frame, without falling back or passing the
            // hero.
            Assert.InRange(_real.Position.X, before, 10);
            before = _real.Position.X;
        }
        // The value agrees with a critically damped approach at a rate of 2 / 0.2 = 10: after 0.4
        // seconds 10 * (1 - 5 * e^-4) is about 9.08.
        Assert.Equal(9.08f, before, 1);
    }

    [Fact]
    public void Below_a_ledge_it_rises_until_it_sees_the_whole_hero_and_sinks_gently_again()
    {
        var camera = Virtual(1);
        (camera.Follow, camera.FollowOffset, camera.Walls, camera.Damping) = (_hero, new Vector3(0, 1.6f, -7), LayerMask.Of(3), 0);
        camera.Object.Angles = new Vector3(20, 0, 0);
        var ledge = SceneObject.Create("ledge");
        ledge.Layer = 3;
        // The box reaches from the ground to 1.8 and from 0.4 to 10.4 behind the hero, so it
        // stands between him and a low camera. Its layer must be the one in Walls.
        ledge.Position = new Vector3(0, 0.9f, -5.4f);
        ledge.Add<BoxCollider>().Size = new Vector3(20, 1.8f, 10);
        World.Run(2);
        var waist = new Vector3(0, 0.8f, 0);
        // Nothing on that layer may lie between the hero's waist and the camera, and the next
        // check shows that the view was not won by moving in close.
        Assert.Equal(0, Physics.Raycast(waist, _real.Position - waist, 7, new PhysicsHit[1], LayerMask.Of(3)));
        Assert.InRange(_real.Position.Length(), 6, 9);

        _hero.Position = new Vector3(0, 0, 20);
        World.Step(0.1f);
        // The hero is clear of the ledge, but after 0.1 seconds the camera must still be steep; a
        // jump back to 20 degrees would fail.
        Assert.InRange(_real.Angles.X, 45, 80);
        World.Run(3);
        Assert.Equal(20, _real.Angles.X, 0);
    }

    [Fact]
    public void To_a_far_place_it_cuts_and_to_a_near_one_it_flies()
    {
        var here = Virtual(2);
        var (near, far) = (Virtual(0, new Vector3(6, 0, 0)), Virtual(0, new Vector3(60, 0, 0)));
        World.Step();
        near.Priority = 3;
        World.Step();
        // Six units away is flown to, so one step covers half the way at most. Sixty units away is
        // reached within a single step.
        Assert.InRange(_real.Position.X, 0, 3);
        World.Run(1);
        Near(near.Object.Position, _real.Position);
        far.Priority = 4;
        World.Step();
        Near(far.Object.Position, _real.Position);
    }

    [Fact]
    public void Noise_shakes_the_picture_and_leaves_the_camera_in_place()
    {
        var camera = Virtual(1);
        World.Step();
        camera.NoiseAmplitude = 1;
        World.Step(0.1f);
        Assert.InRange(_real.Position.Length(), 0.001f, 0.2f);
        Assert.Equal(Vector3.Zero, camera.Object.Position);
        camera.NoiseAmplitude = 0;
        World.Step();
        // Exactly zero, so the shaking leaves no drift behind.
        Assert.Equal(Vector3.Zero, _real.Position);
    }

    [Fact]
    public void A_new_scene_begins_with_a_cut()
    {
        Virtual(1, new Vector3(50, 0, 0));
        World.Step();
        Scenes.Load("next", () => []);
        // The new scene needs this step to take over before objects are made for it.
        World.Step();
        SceneObject.Create("real").Add<Camera>();
        Virtual(1);
        World.Step();
        // The real camera of the constructor belonged to the old scene, so the new one is asked
        // for here. A blend would still show some of the old 50 units.
        Assert.Equal(Vector3.Zero, VirtualCameras.Real!.Position);
    }
}
