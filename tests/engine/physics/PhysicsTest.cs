/*
 * Gives physics tests short ways to place boxes, balls, crates and walkers in the test world, and
 * to compare vectors. Each helper that places something creates a scene object, positions it and
 * sets up its collider. Crate and Figure also add a RigidBody; what Box, Floor and Ball return has
 * none until a test adds it.
 */
using ENGINE;
using ENGINE.PHYSICS;

namespace TESTS.ENGINE.PHYSICS;

/// <summary>Sets up small physical scenes.</summary>
public abstract class PhysicsTest : WorldTest
{
    protected static SceneObject Box(string name, Vector3 position, Vector3 size, bool trigger = false)
    {
        var part = SceneObject.Create(name);
        part.Position = position;
        var box = part.Add<BoxCollider>();
        box.Size = size;
        box.Trigger = trigger;
        return part;
    }

    /// <summary>Its top lies at height 0.</summary>
    protected static SceneObject Floor() => Box("floor", new Vector3(0, -0.5f, 0), new Vector3(60, 1, 60));

    protected static SceneObject Ball(string name, Vector3 position, float radius = 0.5f)
    {
        var part = SceneObject.Create(name);
        part.Position = position;
        part.Add<SphereCollider>().Radius = radius;
        return part;
    }

    /// <summary>
    /// Returns the body, not the object, so a test reaches position and layer through its Object.
    /// </summary>
    protected static RigidBody Crate(Vector3 position, float size = 1) =>
        Box("crate", position, new Vector3(size)).Add<RigidBody>();

    /// <summary>A walker of 1.8 whose position is at its feet.</summary>
    protected static SceneObject Figure(Vector3 feet)
    {
        var part = SceneObject.Create("figure");
        part.Position = feet;
        var body = part.Add<RigidBody>();
        body.Locks = MotionLocks.TURN;
        body.Mass = 70;
        var capsule = part.Add<CapsuleCollider>();
        capsule.Radius = 0.3f;
        capsule.Height = 1.8f;
        // Half the height of 1.8, which puts the capsule's lower end at the object's position.
        capsule.Center = new Vector3(0, 0.9f, 0);
        return part;
    }

    /// <summary>
    /// The tolerance is a distance, not a limit for each axis.
    /// </summary>
    protected static void Near(Vector3 expected, Vector3 actual, float within = 0.02f) =>
        Assert.True((expected - actual).Length() < within, $"{expected} is not {actual}");
}
