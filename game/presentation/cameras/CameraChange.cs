using ENGINE;

namespace GAME.PRESENTATION.CAMERAS;

/// <summary>While it is switched on, another of the player's cameras leads: one that sees farther around, where there is danger.</summary>
public sealed class CameraChange : SceneComponent
{
    /// <summary>Its place in the list of the player's cameras; the first leads afterwards.</summary>
    int _index = 1;

    protected override void OnEnable() => CameraController.ChangeCamera(_index);
    protected override void OnDisable() => CameraController.ChangeCamera(0);
}
