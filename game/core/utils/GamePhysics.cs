/*
 * Hands each query on to Physics, with the arguments in the order expected there. Results land in
 * the caller's array, so only entries below the returned count belong to the call.
 */
using ENGINE;
using ENGINE.PHYSICS;

namespace GAME.UTILS;

/// <summary>Casts that fill the caller's buffer and give the number of results, nearest first.</summary>
public static class GamePhysics
{
    public static int Raycast(Vector3 origin, Vector3 direction, PhysicsHit[] results, float maxDistance, LayerMask layerMask, TriggerMode queryTrigger) =>
        Physics.Raycast(origin, direction, maxDistance, results, layerMask, queryTrigger);

    /// <summary>
    /// Nothing travels here: it finds the colliders that overlap a sphere resting at origin.
    /// </summary>
    public static int CheckOverlapSphereCast(Vector3 origin, float radius, LayerMask layerMask, Collider[] results, TriggerMode queryTrigger) =>
        Physics.OverlapSphere(origin, radius, results, layerMask, queryTrigger);

    /// <summary>
    /// halfExtents reach from the center to the sides: 1 on an axis makes the box 2 long there.
    /// </summary>
    public static int CheckBoxCast(
        Vector3 center, Vector3 halfExtents, Vector3 direction, Quaternion orientation, PhysicsHit[] results, LayerMask layerMask, float maxDistance, TriggerMode queryTrigger) =>
        Physics.SweepBox(center, halfExtents, direction, orientation, maxDistance, results, layerMask, queryTrigger);
}
