/*
 * Plays the YARD scene with simulated keys and clicks and checks where things end up. xUnit makes
 * a new instance for each test, so the constructor loads the content and the scene anew each time.
 * Time passes only through World.Run and World.Step, so all seconds here are game time.
 */
using ENGINE;
using ENGINE.ANIMATION;
using ENGINE.CONTENT;
using ENGINE.DRAWING;
using ENGINE.INPUT;
using ENGINE.PHYSICS;
using GAME.PRESENTATION.CAMERAS;
using GAME.RPG.UNIT;

namespace TESTS.JOURNEYS;

public class YardTests : WorldTest
{
    public YardTests()
    {
        Assert.Empty(Content.Load(Content.FindFolder()));
        Scenes.Load(Content.Get<Scene>("YARD")!);
        World.Run(0.3f);
    }

    /// <summary>
    /// Searches the roots alone and gives null when nothing matches, which is how a collected coin
    /// is noticed.
    /// </summary>
    static SceneObject? Part(string name) => Scenes.Roots.FirstOrDefault(part => part.Name == name);
    static SceneObject Player => Units.Instance.CurrentUnit!.WorldUnit!.Object;
    static string State => Player.GetBelow<Animator>()!.CurrentState().Name;

    /// <summary>
    /// No step runs after the release, so what a test reads next is the state of the last step with
    /// the key still down.
    /// </summary>
    static void Hold(Key key, float seconds)
    {
        Input.Press(key);
        World.Run(seconds);
        Input.Release(key);
    }

    /// <summary>
    /// Aims half a unit above the part's position and projects that point through the main camera,
    /// so the part has to be in view.
    /// </summary>
    static void Click(SceneObject part)
    {
        var seen = Camera.Main!.ToScreen(part.Position + new Vector3(0, 0.5f, 0));
        Input.Click(new Vector2(seen.X, seen.Y));
    }

    [Fact]
    public void The_player_runs_where_the_camera_looks_is_held_by_the_fence_and_rests_on_the_ground()
    {
        // A yaw of -90 turns forward towards negative X, so W lowers X and the player ends up
        // facing 270, the same direction.
        CameraController.CurrentVirtualCamera!.Object.Angles = new Vector3(20, -90, 0);
        World.Step();
        Hold(Key.W, 0.5f);
        Assert.InRange(Player.Position.X, -2.4f, -2);
        Assert.Equal(270, Player.Angles.Y, 0);
        Assert.Equal("Run", State);

        // Forward is now positive Z, where the fence stops the player. The key is down until the
        // end, so Idle means that a blocked runner stops running.
        CameraController.CurrentVirtualCamera!.Object.Angles = new Vector3(20, 0, 0);
        Hold(Key.W, 2);
        Assert.InRange(Player.Position.Z, 5, 5.7f);
        Assert.InRange(Player.Position.Y, -0.05f, 0.05f);
        Assert.Equal("Idle", State);

        Hold(Key.S, 8);
        Assert.InRange(Player.Position.Z, -20, -19);
    }

    [Fact]
    public void The_yard_answers_to_steps_and_clicks()
    {
        var lever = Part("Lever")!;
        // The same click is made twice: from the starting place it lights no stone, from nearby
        // exactly one.
        Click(lever);
        World.Run(1);
        Assert.DoesNotContain(lever.Children, stone => stone.Get<MeshRenderer>()!.Material.GetFloat("glow") > 0);
        Player.Get<RigidBody>()!.Teleport(new Vector3(1.5f, 0, 0));
        World.Run(1);
        Click(lever);
        World.Run(1);
        Assert.Single(lever.Children, stone => stone.Get<MeshRenderer>()!.Material.GetFloat("glow") > 0);

        var crate = Part("Crate 1")!;
        Click(crate);
        World.Run(0.3f);
        Assert.False(crate.Find("Whole")!.IsActive);
        // Every plank must have flown more than half a unit from its parent's origin; four seconds
        // later all must lie near the ground.
        Assert.All(crate.Find("Pieces")!.Children, plank => Assert.True(plank.LocalPosition.Length() > 0.5f, $"{plank.LocalPosition}"));
        World.Run(4);
        Assert.All(crate.Find("Pieces")!.Children, plank => Assert.InRange(plank.Position.Y, -0.05f, 1.2f));

        Player.Get<RigidBody>()!.Teleport(Vector3.Zero);
        World.Run(0.5f);
        Hold(Key.A, 0.35f);
        Hold(Key.W, 0.5f);
        World.Run(0.5f);
        Assert.Null(Part("Coin 1"));
    }
}
