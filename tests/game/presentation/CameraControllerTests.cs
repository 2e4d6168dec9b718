/*
 * Drives the camera controller through a small scene with a main camera and two virtual ones, and
 * reads the outcome from the virtual camera that leads at the moment. Tests open the scene, step
 * the world so that components can act, then change cameras, move foes or feed pointer and key
 * input. The input and the controller's instance are shared static state, so the order of presses,
 * moves and steps matters. The map test at the end has a scene of its own and uses no controller.
 */
using ENGINE;
using ENGINE.CAMERAS;
using ENGINE.CANVAS;
using ENGINE.INPUT;
using ENGINE.PHYSICS;
using GAME.CORE.SAVES;
using GAME.PRESENTATION.CAMERAS;

namespace TESTS.GAME.PRESENTATION;

public class CameraControllerTests : SceneTest
{
    /// <summary>
    /// One has index 0 and Two index 1. INVERSE is a mark that has to be replaced by true or false
    /// before the text is opened. The shake curve rises from 0 to 1.
    /// </summary>
    const string Cameras = """
        /Eyes:
          CameraController: {mainCamera: /Real, mainVirtCamera: [/One, /Two], shakeCurve: {0: 0, 1: 1}, inverse: INVERSE}
          CameraOrbit:
          /Real: {Camera: }
          /One: {VirtualCamera: }
          /Two: {VirtualCamera: }
        """;

    static void OpenCameras(bool inverse = false)
    {
        Open(Cameras.Replace("INVERSE", inverse ? "true" : "false"));
        World.Step();
    }

    static VirtualCamera Current => CameraController.CurrentVirtualCamera!;

    [Fact]
    public void A_change_moves_the_lead_and_what_is_set_goes_to_the_new_camera()
    {
        OpenCameras();
        var first = Current;
        // Only indices 0 and 1 exist, so 2 is out of range and must leave the lead where it is.
        CameraController.ChangeCamera(2);
        Assert.Same(first, Current);
        CameraController.ChangeCamera(1);
        Assert.Equal(("Two", 999, 0), (Current.Object.Name, Current.Priority, first.Priority));
        var hero = SceneObject.Create("hero");
        CameraController.SetFollowTarget(hero);
        // The target is set on the leading camera alone; the other one gets it when it takes the
        // lead, as the last check shows.
        Assert.Equal((hero, null), (Current.Follow, first.Follow));
        Current.Object.Angles = new Vector3(30, 70, 0);
        first.Object.Angles = new Vector3(10, 0, 0);
        CameraController.ChangeCamera(0);
        // The camera that takes over keeps its own pitch of 10 and takes the yaw of 70 from the
        // one it relieves.
        Near(new Vector3(10, 70, 0), Current.Object.Angles, 0.01f);
        Assert.Same(hero, Current.Follow);
    }

    [Fact]
    public void The_view_of_a_fight_waits_until_a_foe_is_near_and_lasts_until_the_last_one_is_far()
    {
        Open(Cameras.Replace("INVERSE", "false") + """

            /Foe: {at: 0 0 30, CameraChange: {reach: 12}}
            /Other: {at: 0 0 30, CameraChange: {reach: 12}}
            """);
        World.Step();
        CameraController.SetFollowTarget(SceneObject.Create("hero"));
        // Distances from the hero, with a reach of 12. A foe at 11 starts the fight view and one
        // at 13 does not, but a foe already counted still holds it at 17 and lets go at 19. The
        // two limits keep the view from flickering when a foe stands near the edge, and the pair
        // 19 and 17 shows that one remaining foe is enough.
        foreach (var (foe, other, expected) in new[] { (30, 30, "One"), (11, 30, "Two"), (17, 11, "Two"), (19, 17, "Two"), (19, 19, "One"), (13, 19, "One") })
        {
            (Part("Foe").Position, Part("Other").Position) = (new Vector3(0, 0, foe), new Vector3(0, 0, other));
            World.Step();
            Assert.Equal(expected, Current.Object.Name);
        }
    }

    [Theory]
    [InlineData(0, -2)]
    [InlineData(2, 0)]
    [InlineData(-1, 1)]
    public void In_a_talk_both_face_each_other_and_are_seen_from_wherever_the_player_came(float x, float z)
    {
        Open(Cameras.Replace("INVERSE", "false") + """

            /Marta: {turn: 0 70 0, /Eye: {active: false, TalkView: , VirtualCamera: {followOffset: 0.35 1.2 -3.8, priority: 2000, blendTime: 0}}}
            """);
        var (marta, hero) = (Part("Marta"), SceneObject.Create("hero"));
        hero.Position = new Vector3(x, 0, z);
        CameraController.SetFollowTarget(hero);
        World.Step();
        marta.Find("Eye")!.SetActive(true);
        World.Run(2);
        // Marta stands at the origin, so the hero's position is also the direction from her to
        // him.
        var toHero = Maths.Normalize(hero.Position);
        Near(toHero, marta.Forward, 0.05f);
        var camera = CameraController.CurrentCamera!;
        foreach (var head in new[] { marta.Position, hero.Position })
        {
            // Takes a point 1.6 above the feet as the head. Z is the depth in front of the camera,
            // and X and Y are divided by the screen size to give fractions of it.
            var seen = camera.ToScreen(head + Vector3.UnitY * 1.6f);
            Assert.True(seen.Z > 0.5f);
            Assert.InRange(seen.X / camera.Size.X, 0.2f, 0.8f);
            Assert.InRange(seen.Y / camera.Size.Y, 0.4f, 0.95f);
        }
        // A dot product below -0.5 means the two directions are more than 120 degrees apart, so
        // the camera looks towards her front.
        Assert.True(Vector3.Dot(camera.Object.Forward, marta.Forward) < -0.5f, "her face is not seen");
        var eye = camera.Object.Position;

        marta.Find("Eye")!.SetActive(false);
        World.Run(1);
        // Once the talk ends she turns back to the 70 degrees she was written with.
        Near(new Vector3(0, 70, 0), marta.Angles, 0.1f);

        // A post before them is seen past from the other side.
        var post = SceneObject.Create("post");
        // Halfway between the earlier camera place and Marta, and 6 high, so it cuts the line of
        // sight from that place.
        post.Position = (eye + marta.Position) / 2;
        post.Add<BoxCollider>().Size = new Vector3(0.2f, 6, 0.2f);
        World.Step();
        marta.Find("Eye")!.SetActive(true);
        World.Run(2);
        Assert.True(Vector3.Distance(eye, camera.Object.Position) > 2, "the post stands before them");
    }

    [Theory]
    [InlineData(false, 25, -20, 60)]
    [InlineData(true, -20, 25, -60)]
    public void The_player_orbits_the_camera_between_its_limits(bool inverse, float down, float up, float yaw)
    {
        OpenCameras(inverse);
        // A drag this long runs into the limits, so the pitch stops at 25 and -20; inverse swaps
        // which way leads to which limit.
        Assert.Equal(down, Drag(0, -720), 2);
        Assert.Equal(up, Drag(0, 720), 2);
        // Settings are given outright here because the yaw has no limit to stop at, and its exact
        // 60 depends on the turning rate.
        CameraController.instance!.InitSettings(1, inverse);
        Drag(960, 0);
        Assert.Equal(yaw, Maths.AngleBetween(0, Current.Object.Angles.Y), 2);
        // The last drag moved the pointer by 960, yet it is back at zero: orbiting does not carry
        // the pointer away.
        Assert.Equal(Vector2.Zero, Input.PointerPosition);
        Input.Press(Key.RIGHT);
        World.Run(1);
        // Dividing by the yaw lets one range serve both signs. From 60 the held key turns the
        // camera to between 81 and 90 in a second.
        Assert.InRange(Maths.AngleBetween(0, Current.Object.Angles.Y) / yaw, 1.35f, 1.5f);
        // In a window the arrows choose.
        SceneObject.Create("Window").Add<Canvas>().TakesKeys = true;
        // The key is still held, so another second of turning would add at least 0.35 and pass
        // 1.6; the upper bound leaves room only for a short run-out.
        World.Run(1);
        Assert.InRange(Maths.AngleBetween(0, Current.Object.Angles.Y) / yaw, 1.35f, 1.6f);
    }

    /// <summary>Drags by so many pixels and gives the camera's pitch.</summary>
    static float Drag(float x, float y)
    {
        // The button goes down a step before the pointer moves, so that the move is seen as a
        // drag, and each change gets its own step.
        Input.Press(PointerButton.RIGHT);
        World.Step();
        Input.MovePointer(Input.PointerPosition + new Vector2(x, y));
        World.Step();
        Input.Release(PointerButton.RIGHT);
        World.Step();
        // Gives a signed angle, so a camera looking up reads -20 and not 340.
        return Maths.AngleBetween(0, Current.Object.Angles.X);
    }

    [Fact]
    public void The_players_settings_count_at_once()
    {
        PlayerData.LoadData();
        OpenCameras();
        // The pitches add up from drag to drag and stay below the limit of 25. At first 72 pixels
        // give 18 degrees. A sensability of 2 halves that, and inverse turns it round: 18 - 9 = 9.
        // ClearData brings back the first rate and direction, so 36 pixels add 9, giving 18; with
        // 2 again they take off 4.5, giving 13.5.
        Assert.Equal(18, Drag(0, -72), 2);
        PlayerData.Settings.sensabilityCamera = 2;
        PlayerData.Settings.inverseCamera = true;
        PlayerData.Settings.OnChange();
        Assert.Equal(9, Drag(0, -72), 2);
        PlayerData.ClearData();
        Assert.Equal(18, Drag(0, -36), 2);
        PlayerData.Settings.sensabilityCamera = 2;
        PlayerData.Settings.OnChange();
        Assert.Equal(13.5, Drag(0, 36), 2);
    }

    [Fact]
    public void A_shake_follows_its_curve_bears_no_second_one_and_goes_along_to_another_camera()
    {
        OpenCameras();
        var first = Current;
        CameraController.Shake(1, 2, 10);
        World.Run(0.5f);
        // The arguments are duration, amplitude and frequency. Halfway through the curve stands at
        // 0.5, so an amplitude of 2 gives about 1.
        Assert.InRange(first.NoiseAmplitude, 0.9f, 1.1f);
        CameraController.Shake(5, 50, 50);
        CameraController.ChangeCamera(1);
        World.Run(0.6f);
        // The first shake has run out after 1.1 seconds and its last curve value remains, 2 and
        // not 50, now on the second camera.
        Assert.Equal((2, 10), (Current.NoiseAmplitude, Current.NoiseFrequency));

        CameraController.Shake(1, 4, 10);
        // Switching the controller off drops the running shake. Otherwise the next one would be
        // refused and the amplitude would end at 4 instead of 3.
        CameraController.instance!.Enabled = false;
        CameraController.instance.Enabled = true;
        CameraController.Shake(1, 3, 10);
        World.Run(1.1f);
        Assert.Equal(3, Current.NoiseAmplitude);
    }

    [Fact]
    public void A_bent_camera_goes_back_to_where_the_player_had_it()
    {
        OpenCameras();
        // Set before the bend exists, as these are the angles the camera must find again when the
        // bend is switched off.
        Current.Object.Angles = new Vector3(10, 40, 0);
        var bend = SceneObject.Create("bend").Add<CameraBend>();
        bend.Object.Angles = new Vector3(0, 90, 0);
        World.Run(8);
        Near(new Vector3(0, 1.5f, -4), Current.FollowOffset, 0.05f);
        Assert.Equal(90, Current.Object.Angles.Y, 0);
        bend.Enabled = false;
        World.Run(15);
        Near(new Vector3(0, 1.5f, -6), Current.FollowOffset);
        Near(new Vector3(10, 40, 0), Current.Object.Angles, 0.1f);
    }

    [Theory]
    [InlineData(60)]
    [InlineData(30)]
    public void A_dragged_map_follows_the_finger_at_any_frame_rate_and_stays_in_sight(int frames)
    {
        Open("""
            /Map: {at: 5 0 0, BoxCollider: {size: 40 30 1}}
            /Eye: {at: 5 0 -10, Camera: {halfHeight: 5}, CameraTouchMove: {worldBoundries: /Map, speed: 1, panSpeed: 1}}
            """);
        Input.MovePointer(new Vector2(300, 300));
        Input.Press(PointerButton.LEFT);
        // A step with the button down and the pointer still at rest fixes the start of the drag at
        // 300.
        World.Step(1f / frames);
        for (var i = 0; i < frames; i++)
        {
            // With i + 1 the last move lands exactly on 420, so both frame rates drag 120 pixels
            // in one second.
            Input.MovePointer(new Vector2(300 + 120f * (i + 1) / frames, 300));
            World.Step(1f / frames);
        }
        Near(new Vector3(3, 0, -10), Part("Eye").Position);
        The<CameraTouchMove>().MoveToPosition(new Vector3(100, -100, 0));
        // The map reaches from -15 to 25 in x and from -15 to 15 in y. The view's half height of 5
        // and half width of about 8.89 are kept inside it, which gives 16.11 and -10; the depth of
        // -10 stays although 0 was asked for.
        Near(new Vector3(25 - 5 * 1280 / 720f, -10, -10), Part("Eye").Position);
    }
}
