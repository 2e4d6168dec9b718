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

    public static void Add(in PhysicsHit hit)
    {
        var place = Count;
        while (place > 0 && IsBefore(hit, _kept[place - 1]))
            place--;
        var end = Count;
        for (var i = 0; i < Count; i++)
            if (_kept[i].Collider == hit.Collider)
            {
                if (i < place)
                    return;
                end = i;
                break;
            }
        if (place >= _room)
            return;
        if (end == Count && Count < _room)
            Count++;
        Array.Copy(_kept, place, _kept, place + 1, Math.Min(end, _room - 1) - place);
        _kept[place] = hit;
    }

    /// <summary>Less than a millimetre makes no difference.</summary>
    static bool IsBefore(in PhysicsHit a, in PhysicsHit b)
    {
        var (near, far) = (MathF.Round(a.Distance * 1000), MathF.Round(b.Distance * 1000));
        return near < far || (near == far && a.Collider.Number < b.Collider.Number);
    }
}
