/*
 * Turns a push into a change of the inner body's velocity or spin. Take reduces the force mode to
 * a time and a mass factor, then the kind decides how they are used. Explosions go on to Explode,
 * which weakens the impulse with distance.
 */
using Jitter2.LinearMath;

namespace ENGINE.PHYSICS;

sealed partial class Body
{
    public Vector3 Velocity => _inner.Velocity;

    public Vector3 Spin => _inner.AngularVelocity;

    public void Take(Push push)
    {
        var time = push.Mode is ForceMode.FORCE or ForceMode.ACCELERATION ? Time.FixedStep : 1;
        // An impulse is divided by the body's mass, so modes that ignore mass multiply by it
        // first: a VELOCITY_CHANGE of 3 on mass 4 becomes 12, and 12 / 4 is 3 again.
        var mass = push.Mode is ForceMode.FORCE or ForceMode.IMPULSE ? 1 : _inner.Mass;
        switch (push.Kind)
        {
            case PushKind.SET_VELOCITY:
                _inner.Velocity = push.Vector;
                break;
            case PushKind.SET_SPIN:
                _inner.AngularVelocity = push.Vector;
                break;
            case PushKind.FORCE:
                _inner.ApplyImpulse(push.Vector * time * mass);
                break;
            case PushKind.FORCE_AT:
                _inner.ApplyImpulse(push.Vector * time * mass, push.Point);
                break;
            case PushKind.TORQUE when IsDynamic:
                JVector turn = push.Vector * time;
                _inner.AngularVelocity += push.Mode is ForceMode.FORCE or ForceMode.IMPULSE ? JVector.Transform(turn, _inner.Data.InverseInertiaWorld) : turn;
                break;
            case PushKind.EXPLOSION:
                Explode(push.Point, push.Vector.X * time * mass, push.Vector.Y, push.Vector.Z);
                break;
        }
        Watch();
    }

    void Explode(Vector3 center, float impulse, float radius, float lift)
    {
        Vector3 position = _inner.Position;
        // At distance 1 of radius 4 the share is 0.75; without a radius it is whole.
        var share = radius <= 0 ? 1 : 1 - Vector3.Distance(position, center) / radius;
        if (share <= 0)
            return;
        // Lift bends only the direction, since the share is already taken from the true distance.
        var away = Maths.Normalize(position - center + new Vector3(0, lift, 0));
        _inner.ApplyImpulse((away == Vector3.Zero ? Vector3.UnitY : away) * impulse * share);
    }
}
