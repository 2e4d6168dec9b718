namespace ENGINE.PHYSICS;

/// <summary>The nearest finds of the query that is running, each collider once.</summary>
static class Hits
{
    static PhysicsHit[] _hits = new PhysicsHit[16];

    /// <summary>The finds in order: how far, in whole millimetres since less makes no difference, and where kept.</summary>
    static (float Distance, int Slot)[] _order = new (float, int)[16];
    static int _room;

    public static int Count { get; private set; }

    public static ref readonly PhysicsHit At(int place) => ref _hits[_order[place].Slot];

    public static void Start(int room)
    {
        // What was found in a scene that is gone would keep all of it.
        Array.Clear(_hits, 0, Count);
        if (_hits.Length < room)
            (_hits, _order) = (new PhysicsHit[room], new (float, int)[room]);
        (_room, Count) = (room, 0);
    }

    public static void Add(Collider collider, float distance, Vector3 point, Vector3 normal)
    {
        var whole = MathF.Round(distance * 1000);
        var place = Count;
        while (place > 0 && (whole < _order[place - 1].Distance || (whole == _order[place - 1].Distance && collider.Number < At(place - 1).Collider.Number)))
            place--;
        if (place == _room)
            return;
        var end = collider is MeshCollider ? Find(collider) : -1;
        if (end >= 0 && end < place)
            return;
        if (end < 0 && Count < _room)
        {
            end = Count++;
            _order[end].Slot = end;
        }
        else if (end < 0)
            end = _room - 1;
        var slot = _order[end].Slot;
        for (; end > place; end--)
            _order[end] = _order[end - 1];
        _order[place] = (whole, slot);
        _hits[slot] = new PhysicsHit(collider, distance, point, normal);
    }

    /// <summary>Only a mesh has many shapes.</summary>
    static int Find(Collider collider)
    {
        for (var i = 0; i < Count; i++)
            if (At(i).Collider == collider)
                return i;
        return -1;
    }
}
