using ENGINE;
using ENGINE.CAMERAS;
using ENGINE.CANVAS;
using ENGINE.INPUT;
using ENGINE.PHYSICS;
using GAME.PRESENTATION.CAMERAS;
using GAME.PRESENTATION.COMPONENTS;

namespace TESTS.GAME.PRESENTATION;

public class ZoneTests : SceneTest
{
    const string Uses = "tag: HERO, useEnterEvent: true, useStayEvent: true, useExitEvent: true";

    readonly List<string> _told = [];

    void Listen(SceneEvent<SceneObject> enter, SceneEvent<SceneObject> stay, SceneEvent<SceneObject> exit)
    {
        enter.Raised += other => _told.Add($"{other.Name} in");
        stay.Raised += other => _told.Add($"{other.Name} stays");
        exit.Raised += other => _told.Add($"{other.Name} out");
    }

    string Steps(int count)
    {
        _told.Clear();
        for (var i = 0; i < count; i++)
            World.Step();
        return string.Join(", ", _told);
    }

    [Theory]
    [InlineData($"SphereCollider: {{trigger: true, radius: 3}}, ActivationZone: {{{Uses}}}")]
    [InlineData($"ActivationZoneRaycast: {{checkLayerMask: GROUND, {Uses}}}")]
    public void A_zone_tells_who_of_its_tag_comes_stays_and_goes(string zone)
    {
        Open($$"""
            /Zone: { {{zone}} }
            /Hero: {at: 50 0 0, tag: HERO, BoxCollider: }
            /Other: {at: 1 0 0, BoxCollider: }
            """);
        if (Part("Zone").Get<ActivationZone>() is { } trigger)
            Listen(trigger._OnEnterEvent, trigger._OnStayEvent, trigger._OnExitEvent);
        else if (Part("Zone").Get<ActivationZoneRaycast>() is { } raycast)
            Listen(raycast._OnEnterEvent, raycast._OnStayEvent, raycast._OnExitEvent);
        Part("Hero").Position = new Vector3(0, 1, 0);
        Assert.Equal("Hero in, Hero stays, Hero stays", Steps(3));
        Part("Hero").Position = new Vector3(50, 0, 0);
        Assert.Equal("Hero out", Steps(3));
    }

    [Fact]
    public void A_casting_zone_sees_five_forgets_when_asked_and_is_silent_about_the_destroyed()
    {
        Open($$"""
            /Zone: {ActivationZoneRaycast: {checkLayerMask: GROUND, {{Uses.Replace("useStayEvent: true", "useStayEvent: false")}} } }
            /Hero: {at: [0.1 0 0, 0.2 0 0, 0.3 0 0, 0.4 0 0, 0.5 0 0, 2.9 0 0], tag: HERO, SphereCollider: {radius: 0.01} }
            """);
        var zone = The<ActivationZoneRaycast>();
        Listen(zone._OnEnterEvent, zone._OnStayEvent, zone._OnExitEvent);
        zone.Recast();
        Assert.Equal("Hero 1 in, Hero 2 in, Hero 3 in, Hero 4 in, Hero 5 in", Steps(3));
        Part("Hero 1").Destroy();
        Assert.Equal("Hero 6 in", Steps(3));
    }

    [Fact]
    public void A_casting_zone_that_the_first_switches_off_takes_in_nobody_else()
    {
        Open($$"""
            /Zone: {ActivationZoneRaycast: {checkLayerMask: GROUND, {{Uses}} } }
            /Hero: {at: [50 0 0, 51 0 0], tag: HERO, SphereCollider: {radius: 0.01} }
            """);
        var zone = The<ActivationZoneRaycast>();
        Listen(zone._OnEnterEvent, zone._OnStayEvent, zone._OnExitEvent);
        zone._OnEnterEvent.Raised += _ => zone.Enabled = false;
        zone.Object.Position = new Vector3(50, 0, 0);
        Assert.Equal("Hero 1 in", Steps(3));
    }

    [Fact]
    public void The_second_of_two_quick_clicks_is_a_double_click()
    {
        Open("""
            /Eye: {at: 0 0 -5, Camera: }
            /Well: {BoxCollider: , MeshRenderer: , WorldObjectSelectionHandler: }
            """);
        var well = The<WorldObjectSelectionHandler>();
        well.OnPointerClickEvent.Raised += () => _told.Add("click");
        well.OnPointerDoubleClickEvent.Raised += () => _told.Add("double");
        foreach (var pause in new[] { 0.5f, 0.5f, 0.05f, 0.05f, 0.05f })
        {
            Input.Click(Window.Size / 2);
            World.Run(pause + 0.05f);
        }
        Input.Click(Window.Size / 2, PointerButton.RIGHT);
        World.Run(0.1f);
        Assert.Equal(["click", "click", "click", "double", "click"], _told);
        SceneObject.Create("Window").Add<Canvas>().TakesKeys = true;
        World.Run(0.1f);
        Input.Click(Window.Size / 2);
        World.Run(0.1f);
        Assert.Equal(5, _told.Count);
    }

    [Theory]
    [InlineData("", "click")]
    [InlineData("{reach: 4}", "too far")]
    public void A_click_counts_from_any_distance_unless_the_thing_says_how_near(string reach, string told)
    {
        Open($$"""
            /Eye: {at: 0 0 -5, Camera: }
            /Well: {BoxCollider: , MeshRenderer: , WorldObjectSelectionHandler: {{reach}} }
            /Hero: {at: 0 0 -5}
            """);
        The<WorldObjectSelectionHandler>().OnPointerClickEvent.Raised += () => _told.Add("click");
        The<WorldObjectSelectionHandler>().OnTooFarEvent.Raised += () => _told.Add("too far");
        var eye = SceneObject.Create("eye").Add<VirtualCamera>();
        (eye.Follow, eye.FollowOffset) = (Part("Hero"), Vector3.Zero);
        CameraController.Init();
        Input.Click(Window.Size / 2);
        World.Run(0.1f);
        Assert.Equal([told], _told);
    }

    [Fact]
    public void Points_are_drawn_from_the_box()
    {
        Open("/Area: {RectangleArea: {size: 2, center: 0 1 0}}");
        var area = The<RectangleArea>();
        Assert.Equal((new Vector3(-1, 0, -1), new Vector3(1, 2, 1)), (area.LeftDownPoint, area.RightUpPoint));
        for (var i = 0; i < 50; i++)
        {
            Assert.Equal(0, area.GetRandomPointOnGround().Y);
            Assert.True(new Bounds(Vector3.UnitY, Vector3.One).Contains(area.GetRandomPoint()));
        }
    }

    [Fact]
    public void Pushed_bodies_draw_their_own_force()
    {
        Open("""
            /Left: {SphereCollider: , RigidBody: {kinematic: true, useGravity: false}}
            /Right: {at: 9 0 0, SphereCollider: , RigidBody: {kinematic: true, useGravity: false}}
            /Push: {SimplePhysics: {initializeType: ON_START, rigidbodies: [/Left, /Right], physicsData: {forceMode: VELOCITY_CHANGE, forceVectorMin: 0 5 0, forceVectorMax: 0 10 0}}}
            """);
        World.Step();
        var (left, right) = (Part("Left").Get<RigidBody>()!.Velocity.Y, Part("Right").Get<RigidBody>()!.Velocity.Y);
        Assert.InRange(left, 4.9f, 10);
        Assert.InRange(right, 4.9f, 10);
        Assert.NotEqual(left, right);
        The<SimplePhysics>().Stop();
        Assert.Equal(0, Part("Left").Get<RigidBody>()!.Velocity.Length(), 3);
    }
}
