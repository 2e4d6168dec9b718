using ENGINE.DRAWING;

namespace GAME.BEHAVIOUR.TREE;

/// <summary>Asks whether a camera sees the unit. Without a camera, or with nothing to see, it fails either way.</summary>
public sealed class ACTION_CAMERA_IsSeenByCamera : TestAction
{
    TagSO _cameraTagSO = null!;
    TagSO _rendererTagSO = null!;
    bool _reverse;

    public override string Title => $"Is {(_reverse ? "cant" : "")} see by camera {_cameraTagSO?.ID}";

    protected override bool Test() => _cameraTagSO.FindFirstOneOfType<Camera>() is { } camera
        && _rendererTagSO.GetComponent<SceneRenderer>(Unit?.Object) is { } renderer && CameraExtensions.IsObjectVisible(camera, renderer) != _reverse;
}
