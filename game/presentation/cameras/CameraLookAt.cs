using ENGINE;
using ENGINE.CAMERAS;

namespace GAME.PRESENTATION.CAMERAS;

/// <summary>Lets the scene say what the virtual camera on this object follows and looks at.</summary>
public sealed class CameraLookAt : SceneComponent
{
    [NonSerialized] VirtualCamera? _vCam;

    public void SetLookAt(SceneObject source) => _vCam?.LookAt = source;
    public void UnsetLookAt() => _vCam?.LookAt = null;
    public void SetFollow(SceneObject source) => _vCam?.Follow = source;
    public void UnsetFollow() => _vCam?.Follow = null;

    protected override void OnCreate() => _vCam = Object.Get<VirtualCamera>();
}
