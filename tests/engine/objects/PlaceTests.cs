/*
 * Checks the arithmetic of turns and of places below a parent, comparing vectors within a
 * thousandth because float rotations rarely give exact results.
 */
using ENGINE;

namespace TESTS.ENGINE;

public class PlaceTests : WorldTest
{
    static void Near(Vector3 expected, Vector3 actual) => Assert.True((expected - actual).Length() < 1e-3f, $"{expected} is not {actual}");

    [Fact]
    public void Yaw_turns_forward_to_the_right_and_pitch_looks_down()
    {
        Near(Vector3.UnitX, Vector3.Transform(Vector3.UnitZ, Maths.Euler(0, 90, 0)));
        Near(-Vector3.UnitY, Vector3.Transform(Vector3.UnitZ, Maths.Euler(90, 0, 0)));
    }

    /// <summary>
    /// Angles return between 0 and 360, so 300 must not come back as -60. At pitch 90 yaw and roll
    /// turn about the same axis, and the whole turn must return as yaw.
    /// </summary>
    [Theory]
    [InlineData(10, 20, 30)]
    [InlineData(300, 170, 5)]
    [InlineData(90, 40, 0)]
    [InlineData(0, 0, 359)]
    public void Angles_come_back(float x, float y, float z) => Near(new Vector3(x, y, z), Maths.Angles(Maths.Euler(x, y, z)));

    [Theory]
    [InlineData(1, 0, 0)]
    [InlineData(0, 1, 0)]
    [InlineData(0.3f, -0.9f, -0.2f)]
    public void Looking_along_a_direction_makes_it_forward(float x, float y, float z)
    {
        var direction = Vector3.Normalize(new Vector3(x, y, z));
        Near(direction, Vector3.Transform(Vector3.UnitZ, Maths.Look(direction)));
    }

    [Fact]
    public void A_new_parent_keeps_the_world_place_or_the_local_one()
    {
        var parent = SceneObject.Create("parent");
        parent.Position = new Vector3(1, 2, 3);
        parent.Angles = new Vector3(0, 90, 0);
        parent.LocalScale = new Vector3(2);
        var child = SceneObject.Create("child");
        child.Position = new Vector3(5, 0, 0);
        child.SetParent(parent);
        Near(new Vector3(5, 0, 0), child.Position);
        // A world scale of 1 below a parent of scale 2 needs a local scale of 0.5.
        Near(new Vector3(0.5f), child.LocalScale);
        child.SetParent(null);
        child.SetParent(parent, keepWorldPlace: false);
        // Local (5, 0, 0) is doubled, turned to -Z and moved by the parent, giving (1, 2, -7).
        Near(parent.ToWorld(new Vector3(5, 0, 0)), child.Position);
        parent.Position += Vector3.UnitY;
        Near(parent.ToWorld(new Vector3(5, 0, 0)), child.Position);
    }
}
