/*
 * Applies each entry of _physicsData to all listed bodies, keeping forces in the X and Y axes and
 * torque about Z. Begin and outside callers go through Invoke, where Push picks the method for an
 * entry's type; OnInvokeEvent follows once all entries are done. The public push methods can be
 * called alone, but they leave Kinematic untouched.
 */
using ENGINE;
using ENGINE.PHYSICS;

namespace GAME.PRESENTATION.COMPONENTS;

/// <summary>One push for all bodies of a <see cref="SimplePhysics2D"/>.</summary>
public sealed class SimplePhysicsData2D
{
    public enum PhysicsType { FORCE, FORCE_AT_POSITION, RELATIVE_FORCE, TORQUE }

    public enum ForceMode2D { FORCE, IMPULSE }

    public ForceMode2D forceMode;
    public PhysicsType physicsType;

    /// <summary>Where the force acts.</summary>
    public SceneObject? forcePosition;

    /// <summary>Each body draws its own force between these two.</summary>
    public Vector2 forceVectorMin, forceVectorMax;

    /// <summary>The same for all.</summary>
    public float torque;

    /// <summary>
    /// Translates the entry's own two modes into the engine's; whatever isn't IMPULSE becomes
    /// FORCE.
    /// </summary>
    internal ForceMode Mode => forceMode == ForceMode2D.IMPULSE ? ForceMode.IMPULSE : ForceMode.FORCE;
}

/// <summary>Lets bodies go and pushes them within the picture's plane, which their locks hold them to.</summary>
public sealed class SimplePhysics2D : SelfStarter
{
    public SceneEvent OnInvokeEvent = new();

    List<RigidBody> _rigidbodies = [];
    List<SimplePhysicsData2D> _physicsData = [];

    protected override void Begin() => Invoke();

    public void Invoke()
    {
        foreach (var data in _physicsData)
        {
            // Comes before each push, as a kinematic body wouldn't answer to it; with no entries
            // the bodies are not let go at all.
            UnsetKinematic();
            Push(data);
        }
        // Raised even if there was nothing to push.
        OnInvokeEvent.Invoke();
    }

    public void UnsetKinematic() => _rigidbodies.ForEach(static body => body.Kinematic = false);

    public void AddForce(SimplePhysicsData2D data) => _rigidbodies.ForEach(body => body.AddForce(Draw(data), data.Mode));

    /// <summary>
    /// The point takes over each body's own Z: a place at (1, 2, 5) becomes (1, 2, 3) for a body at
    /// Z 3. A point off the body's plane would also tip it about X or Y.
    /// </summary>
    public void AddForceAtPosition(SimplePhysicsData2D data) => _rigidbodies.ForEach(
        body => body.AddForceAtPosition(Draw(data), (data.forcePosition ?? Object).Position with { Z = body.Object.Position.Z }, data.Mode));

    public void AddRelativeForce(SimplePhysicsData2D data) => _rigidbodies.ForEach(body => body.AddRelativeForce(Draw(data), data.Mode));

    /// <summary>
    /// Turning about Z is the only turn that stays within the plane; nothing is drawn at random
    /// here.
    /// </summary>
    public void AddTorque(SimplePhysicsData2D data) => _rigidbodies.ForEach(body => body.AddTorque(Vector3.UnitZ * data.torque, data.Mode));

    public void Stop() => _rigidbodies.ForEach(static body => (body.Velocity, body.AngularVelocity) = (Vector3.Zero, Vector3.Zero));

    void Push(SimplePhysicsData2D data)
    {
        switch (data.physicsType)
        {
            case SimplePhysicsData2D.PhysicsType.FORCE:
                AddForce(data);
                break;
            case SimplePhysicsData2D.PhysicsType.FORCE_AT_POSITION:
                AddForceAtPosition(data);
                break;
            case SimplePhysicsData2D.PhysicsType.RELATIVE_FORCE:
                AddRelativeForce(data);
                break;
            case SimplePhysicsData2D.PhysicsType.TORQUE:
                AddTorque(data);
                break;
        }
    }

    /// <summary>
    /// Both ends get Z 0, so the range between them has no depth.
    /// </summary>
    static Vector3 Draw(SimplePhysicsData2D data) =>
        GameRandom.GetRandomPointFromVectors(new Vector3(data.forceVectorMin, 0), new Vector3(data.forceVectorMax, 0));
}
