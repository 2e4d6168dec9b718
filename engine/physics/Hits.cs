namespace ENGINE.PHYSICS;

/// <summary>The nearest finds of the query that is running, in order, each collider once.</summary>
static class Hits
{
    static PhysicsHit[] _kept = new PhysicsHit[16];
    static int _room;

    public static int Count { get; private set; }

    public static ReadOnlySpan<PhysicsHit> Kept => _kept.AsSpan(0, Count);

    public static void Start(int room)
    {
        if (_kept.Length < room)
            _kept = new PhysicsHit[room];
        (_room, Count) = (room, 0);
    }

    public static void Add(Collider collider, float distance, Vector3 point, Vector3 normal)
    {
        var place = Count;
        while (place > 0 && IsBefore(collider, distance, _kept[place - 1]))
            place--;
        if (place == _room)
            return;
        var end = Math.Min(Count, _room - 1);
        if (collider is MeshCollider && Find(collider) is var known && known >= 0)
        {
            if (known < place)
                return;
            end = known;
        }
        else
            Count = end + 1;
        for (var i = end; i > place; i--)
            _kept[i] = _kept[i - 1];
        _kept[place] = new PhysicsHit(collider, distance, point, normal);
    }

    /// <summary>Less than a millimetre makes no difference.</summary>
    static bool IsBefore(Collider collider, float distance, in PhysicsHit other)
    {
        var (near, far) = (MathF.Round(distance * 1000), MathF.Round(other.Distance * 1000));
        return near < far || (near == far && collider.Number < other.Collider.Number);
    }

    /// <summary>Only a mesh has many shapes.</summary>
    static int Find(Collider collider)
    {
        for (var i = 0; i < Count; i++)
            if (_kept[i].Collider == collider)
                return i;
        return -1;
    }
}
