namespace ENGINE.SOUND;

/// <summary>The ears of the player. The camera system puts them where the picture is taken from.</summary>
public static class Listener
{
    public static Vector3 Position { get; set; }
    public static Quaternion Rotation { get; set; } = Quaternion.Identity;

    internal static Motion Motion { get; private set; }

    internal static void Step(float seconds) => Motion = Motion.To(Position, seconds);

    internal static void Reset() => (Position, Rotation, Motion) = (Vector3.Zero, Quaternion.Identity, default);
}
