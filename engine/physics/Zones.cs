namespace ENGINE.PHYSICS;

/// <summary>Finds, at each fixed step, who is in which zone, and tells those who listen there.</summary>
static class Zones
{
    static readonly List<Zone> _zones = [], _telling = [];

    public static void Add(Collider collider) => _zones.Add(new Zone(collider));
    public static void Remove(Collider collider) => _zones.RemoveAll(zone => zone.Collider == collider);

    /// <summary>All look before anybody is told, since those who are told may change the scene.</summary>
    public static void Report()
    {
        _telling.Clear();
        _telling.AddRange(_zones);
        foreach (var zone in _telling)
            zone.Look();
        foreach (var zone in _telling)
            zone.Tell();
        _telling.Clear();    // none of them may outlast its scene
    }
}
