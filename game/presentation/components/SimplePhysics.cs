/*
 * Frees a list of bodies from being kinematic and then applies each entry of _physicsData, in
 * order, to all of them. Begin runs this through Invoke, which can also be called directly. Push
 * picks the method for an entry's type, and those methods are public, so a caller can pass an
 * entry of its own; they don't free the bodies first.
 */
using ENGINE;
using ENGINE.PHYSICS;

namespace GAME.PRESENTATION.COMPONENTS;

/// <summary>One push for all bodies of a <see cref="SimplePhysics"/>.</summary>
public sealed class SimplePhysicsData
{
    public enum PhysicsType { FORCE, FORCE_AT_POSITION, EXPLOSION_FORCE, TORQUE }

    public ForceMode forceMode;
    public PhysicsType physicsType;

    /// <summary>Where the force acts, or the middle of the explosion.</summary>
    public SceneObject? forcePosition;

    /// <summary>Each body draws its own force between these two.</summary>
    public Vector3 forceVectorMin, forceVectorMax;
    /// <summary>
    /// Read for EXPLOSION_FORCE only, which in turn ignores the two force vectors.
    /// </summary>
    public float explosionForce, explosionRadius, upwardModifier;
}

/// <summary>Lets bodies go and pushes them: the pieces of a crate, loot from a chest.</summary>
public sealed class SimplePhysics : SelfStarter
{
    List<RigidBody> _rigidbodies = [];
    List<SimplePhysicsData> _physicsData = [];

    protected override void Begin() => Invoke();

    public void Invoke()
    {
        // Has to come before the pushes, since forces don't move a kinematic body.
        UnsetKinematic();
        foreach (var data in _physicsData)
            Push(data);
    }

    public void UnsetKinematic() => _rigidbodies.ForEach(static body => body.Kinematic = false);

    /// <summary>
    /// Draw is called inside the lambda, once for each body; drawn outside, one force would be
    /// shared and the pieces would fly alike.
    /// </summary>
    public void AddForce(SimplePhysicsData data) => _rigidbodies.ForEach(body => body.AddForce(Draw(data), data.forceMode));

    public void AddForceAtPosition(SimplePhysicsData data) =>
        _rigidbodies.ForEach(body => body.AddForceAtPosition(Draw(data), PlaceOf(data), data.forceMode));

    public void AddExplosionForce(SimplePhysicsData data) => _rigidbodies.ForEach(
        body => body.AddExplosionForce(data.explosionForce, PlaceOf(data), data.explosionRadius, data.upwardModifier, data.forceMode));

    public void AddTorque(SimplePhysicsData data) => _rigidbodies.ForEach(body => body.AddTorque(Draw(data), data.forceMode));

    /// <summary>
    /// Takes the motion away but leaves Kinematic as it is, so bodies that were let go can be
    /// pushed again.
    /// </summary>
    public void Stop()
    {
        foreach (var body in _rigidbodies)
        {
            (body.Velocity, body.AngularVelocity) = (Vector3.Zero, Vector3.Zero);
            body.ResetMass();
        }
    }

    void Push(SimplePhysicsData data)
    {
        switch (data.physicsType)
        {
            case SimplePhysicsData.PhysicsType.FORCE:
                AddForce(data);
                break;
            case SimplePhysicsData.PhysicsType.FORCE_AT_POSITION:
                AddForceAtPosition(data);
                break;
            case SimplePhysicsData.PhysicsType.EXPLOSION_FORCE:
                AddExplosionForce(data);
                break;
            case SimplePhysicsData.PhysicsType.TORQUE:
                AddTorque(data);
                break;
        }
    }

    static Vector3 Draw(SimplePhysicsData data) => GameRandom.GetRandomPointFromVectors(data.forceVectorMin, data.forceVectorMax);

    /// <summary>
    /// Without a forcePosition, the place of this component's own object counts.
    /// </summary>
    Vector3 PlaceOf(SimplePhysicsData data) => (data.forcePosition ?? Object).Position;
}
