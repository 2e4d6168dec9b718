using ENGINE;
using ENGINE.INPUT;
using ENGINE.PHYSICS;
using GAME.PRESENTATION.INPUT;
using GAME.PRESENTATION.MOVEMENT;
using GAME.UTILS;

namespace TESTS.GAME.PRESENTATION;

public class MovementTests : SceneTest
{
    [Fact]
    public void The_stick_steers_by_finger_and_keys_and_tells_of_the_first_time_once()
    {
        Open("""
            /Canvas: {Canvas: , InputController: , /Stick: {FloatingJoystick: {handleRange: 100}}}
            /Eye: {turn: 45 90 0, Camera: }
            """);
        var moves = 0;
        The<InputController>().OnFirstTimeMovedEvent.Raised += () => moves++;
        Input.MovePointer(new Vector2(200, 200));
        Input.Press(PointerButton.LEFT);
        World.Step();
        Assert.Equal((Vector2.Zero, 0), (InputController.JoystickDirection, moves));
        Input.MovePointer(new Vector2(200, 600));
        World.Run(0.1f);
        Assert.Equal((Vector2.UnitY, 1), (InputController.JoystickDirection, moves));
        Near(new Vector3(0.7071f, 0, 0), InputController.CameraWorldUpProjectionDirection);
        Input.Release(PointerButton.LEFT);
        Input.Press(Key.D);
        Input.Press(Key.W);
        World.Run(0.1f);
        Near(new Vector3(0.7071f, 0, 0.7071f), InputController.WorldDirection);
        Assert.Equal(1, moves);
        The<InputController>().Enabled = false;
        Assert.Equal(Vector2.Zero, InputController.JoystickDirection);
    }

    [Theory]
    [InlineData("{moveSpeed: 2}")]
    [InlineData("{moveSpeed: 2, space: SELF}")]
    [InlineData("{moveSpeed: 2, movementPhysicsType: RIGIDBODY, selfRB: RigidBody}")]
    public void Who_was_told_to_move_goes_on_at_its_speed_until_told_to_stop(string locomotion)
    {
        Open($"/Unit: {{turn: 180, SphereCollider: , RigidBody: {{useGravity: false}}, LocomotionController3D: {locomotion}}}");
        var controller = The<LocomotionController3D>();
        controller.MoveTo(new Vector3(0, 0, 0.5f));
        World.Run(1);
        Near(new Vector3(0, 0, 2), Part("Unit").Position, 0.15f);
        Stays(() => Time.Scale = 0);
        Time.Scale = 1;
        controller.MoveTo(Part("Unit").Position);
        World.Run(0.2f);
        Stays(static () => { });

        static void Stays(Action change)
        {
            change();
            var place = Part("Unit").Position;
            World.Run(1);
            Near(place, Part("Unit").Position);
        }
    }

    [Theory]
    [InlineData("{}", VectorElementType.X, 1, 0, 1, 45)]
    [InlineData("{rotationControllerType: BY_ANGLE}", VectorElementType.Z, 1, 5, 0, 90)]
    [InlineData("{rotationControllerType: BY_ANGLE}", VectorElementType.Y, 1, 1, 0, 45)]
    [InlineData("{rotationPhysicsType: RIGIDBODY, selfRB: /Unit}", VectorElementType.X, -1, 0, 0, 270)]
    public void Turning_ends_at_the_direction(string rotation, VectorElementType ahead, float x, float y, float z, float yaw)
    {
        Open($"/Unit: {{RigidBody: {{useGravity: false}}}}\n/Will: {{RotationController3D: {rotation.Replace("{", "{self: /Unit, rotateSpeed: 10, ").Replace(", }", "}")}}}");
        var controller = The<RotationController3D>();
        controller.SetVectorElement(ahead);
        controller.RotateByAngle(new Vector3(x, y, z));
        World.Run(2);
        Assert.Equal(yaw, Part("Unit").Angles.Y, 1);
        controller.RotateByAngle(Vector3.Zero);
        controller.ResetRotation();
        World.Run(0.1f);
        Assert.Equal(0, Maths.AngleBetween(0, Part("Unit").Angles.Y), 1);
    }

    /// <summary>The player stands beside a ledge or on it; the others begin on both levels.</summary>
    [Theory]
    [InlineData(0, 3)]
    [InlineData(2, 9)]
    public void Twenty_who_chase_and_face_a_player_stay_upright_and_on_the_ground_and_push_nobody(float height, float ahead)
    {
        Open("""
            /Floor: {at: 0 -0.5 0, BoxCollider: {size: 60 1 60}}
            /Ledge: {at: 0 1 10, BoxCollider: {size: 60 2 10}}
            /Player: {CapsuleCollider: {radius: 0.3, height: 1.8, center: 0 0.9 0}, RigidBody: {mass: 80, locks: TURN}}
            """);
        var player = Part("Player");
        var place = new Vector3(0, height, ahead);
        player.Get<RigidBody>()!.Teleport(place);
        var chasers = Enumerable.Range(0, 20).Select(i =>
        {
            var chaser = player.Copy();
            chaser.Position = new Vector3(i % 10 * 1.5f - 7, i < 10 ? 2 : 0, i < 10 ? 12 : -4);
            chaser.Add<LocomotionController3D>().SetSpeed(4);
            chaser.Add<RotationController3D>().SetSpeed(10);
            return chaser;
        }).ToArray();
        for (var i = 0; i < 900; i++)
        {
            foreach (var chaser in chasers)
            {
                chaser.Get<LocomotionController3D>()!.MoveTo(player.Position);
                chaser.Get<RotationController3D>()!.RotateTo(player.Position);
            }
            World.Step();
            Assert.All(chasers, chaser => Near(Vector3.UnitY, chaser.Up));
        }
        Near(place, player.Position, 0.1f);
        Assert.All(chasers, chaser =>
        {
            Assert.Equal(chaser.Position.Z is > 4.9f and < 15.1f && chaser.Position.Y > 1 ? 2 : 0, chaser.Position.Y, 2);
            Assert.True(Vector3.Dot(chaser.Forward, Maths.Normalize((player.Position - chaser.Position) with { Y = 0 })) > 0.95f, $"looks past the player at {chaser.Position}");
        });
        Assert.Equal(height == 0 ? 0 : 10, chasers.Count(chaser => chaser.Position.Y > 1));
    }
}
