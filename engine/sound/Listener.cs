using ENGINE.CAMERAS;

namespace ENGINE.SOUND;

/// <summary>The ears of the player: at the camera, or where they are put while there is none.</summary>
public static class Listener
{
    public static Vector3 Position { get; set; }
    public static Quaternion Rotation { get; set; } = Quaternion.Identity;

    internal static Motion Motion { get; private set; }

    internal static void Step(float seconds)
    {
        if (VirtualCameras.Real is { } camera)
            (Position, Rotation) = (camera.Position, camera.Rotation);
        Motion = Motion.To(Position, seconds);
    }

    internal static void Reset() => (Position, Rotation, Motion) = (Vector3.Zero, Quaternion.Identity, default);
}
