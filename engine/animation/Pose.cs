/*
 * Holds a part's place, turn and size, and makes a matrix or a blend of them.
 */
namespace ENGINE.ANIMATION;

/// <summary>How a part stands to the one above it.</summary>
public record struct Pose(Vector3 At, Quaternion Turn, Vector3 Scale)
{
    public static readonly Pose Rest = new(Vector3.Zero, Quaternion.Identity, Vector3.One);

    public readonly Matrix4x4 ToMatrix()
    {
        // Scale stands left of the turn, so it works along the part's own axes.
        var place = Matrix4x4.CreateScale(Scale) * Matrix4x4.CreateFromQuaternion(Turn);
        place.Translation = At;
        return place;
    }

    public static Pose Blend(in Pose a, in Pose b, float t) =>
        new(Maths.Blend(a.At, b.At, t), Maths.Blend(a.Turn, b.Turn, t), Maths.Blend(a.Scale, b.Scale, t));
}
