using ENGINE;

namespace GAME.PRESENTATION.MOVEMENT;

/// <summary>Walks and turns its object where the player steers, for a body without a will of its own.</summary>
public sealed class PlayerSteering : SceneComponent
{
    [NonSerialized] LocomotionControllerBase? _locomotion;
    [NonSerialized] RotationControllerBase? _rotation;

    protected override void OnEnable()
    {
        (_locomotion, _rotation) = (Object.Get<LocomotionControllerBase>(), Object.Get<RotationControllerBase>());
        PlayerController.OnPlayerMove += Steer;
    }

    protected override void OnDisable()
    {
        PlayerController.OnPlayerMove -= Steer;
        _locomotion?.MoveDirection(Vector3.Zero);
    }

    /// <summary>As fast as the stick is tilted, however steeply the camera looks down.</summary>
    void Steer(Vector3 direction)
    {
        direction = Maths.Normalize(direction) * InputController.JoystickDirection.Length();
        _locomotion?.MoveDirection(direction);
        _rotation?.RotateByAngle(direction);
    }
}
