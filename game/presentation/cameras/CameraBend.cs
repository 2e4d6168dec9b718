using ENGINE;

namespace GAME.PRESENTATION.CAMERAS;

/// <summary>While it is switched on, draws the player's camera to a view of its own, as at a look-out or in a talk.</summary>
public sealed class CameraBend : SceneComponent
{
    /// <summary>From what the camera follows.</summary>
    Vector3 _position = new(0, 1.5f, -4);
    Quaternion _rotation;

    protected override void OnUpdate() => CameraController.BendTo(_position, _rotation == default ? Object.Rotation : _rotation);
}
