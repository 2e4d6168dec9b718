/*
 * Works out the corners of a box from the object's position, _center and _size at each read, and
 * gives GameRandom two of them to draw a point between.
 */
using ENGINE;

namespace GAME.PRESENTATION.COMPONENTS;

/// <summary>A box along the world's axes, to draw points from.</summary>
public sealed class RectangleArea : SceneComponent
{
    Vector3 _size;

    /// <summary>From the object's place.</summary>
    Vector3 _center;

    public Vector3 Size { get => _size; set => _size = value; }
    public Vector3 Center { get => _center; set => _center = value; }

    public Vector3 LeftDownPoint => Corner(-1, -1, -1);
    public Vector3 LeftUpPoint => Corner(-1, 1, -1);
    public Vector3 RightUpPoint => Corner(1, 1, 1);
    public Vector3 RightDownPoint => Corner(1, -1, 1);

    public Vector3 GetRandomPoint() => GameRandom.GetRandomPointFromVectors(LeftDownPoint, RightUpPoint);
    /// <summary>
    /// Both corners lie at the bottom, so the range has no height.
    /// </summary>
    public Vector3 GetRandomPointOnGround() => GameRandom.GetRandomPointFromVectors(LeftDownPoint, RightDownPoint);

    /// <summary>
    /// With the middle at (0, 0, 0) and _size (4, 2, 6), Corner(-1, 1, -1) gives (-2, 1, -3).
    /// </summary>
    Vector3 Corner(int x, int y, int z) => Object.Position + _center + new Vector3(x, y, z) * _size / 2;
}
