using ENGINE.DRAWING;

namespace GAME.UTILS;

public static class CameraExtensions
{
    /// <summary>Whether anything of the box around a picture may be in the camera's sight.</summary>
    public static bool IsObjectVisible(this Camera camera, SceneRenderer renderer) => camera.Frustum.Sees(renderer.Bounds);
}
