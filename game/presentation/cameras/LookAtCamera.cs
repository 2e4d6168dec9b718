using ENGINE;
using ENGINE.DRAWING;

namespace GAME.PRESENTATION.CAMERAS;

/// <summary>Keeps its object turned the way the camera looks, so that it is always seen from the front.</summary>
public sealed class LookAtCamera : SceneComponent
{
    protected override void OnLateUpdate()
    {
        if (Camera.Main is { } camera)
            Object.Rotation = camera.Object.Rotation;
    }
}
