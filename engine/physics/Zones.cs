namespace ENGINE.PHYSICS;

/// <summary>Finds, at each fixed step, who is in which zone, and tells those who listen there.</summary>
static class Zones
{
    static readonly List<Zone> _zones = [];

    public static void Add(Collider collider) => _zones.Add(new Zone(collider));
    public static void Remove(Collider collider) => _zones.RemoveAll(zone => zone.Collider == collider);

    /// <summary>All look before anybody is told, since those who are told may change the scene.</summary>
    public static void Report()
    {
        foreach (var zone in _zones)
            zone.Look();
        foreach (var zone in _zones)
            zone.Tell();
    }
}
