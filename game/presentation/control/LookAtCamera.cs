using ENGINE;
using ENGINE.DRAWING;

namespace GAME.PRESENTATION.CONTROL;

/// <summary>Keeps its object turned the way the camera looks, so that it is always seen from the front.</summary>
public sealed class LookAtCamera : SceneComponent
{
    [NonSerialized] Camera? _cam;

    protected override void OnCreate() => _cam = Camera.Main;

    protected override void OnLateUpdate()
    {
        if (_cam is not { IsGone: false })
            _cam = Camera.Main;
        if (_cam is not null)
            Object.Rotation = _cam.Object.Rotation;
    }
}
