namespace ENGINE.PHYSICS;

/// <summary>What a ray or a sweep has met. Where it began inside, the distance is 0 and the normal points back.</summary>
public readonly record struct PhysicsHit(Collider Collider, float Distance, Vector3 Point, Vector3 Normal);
