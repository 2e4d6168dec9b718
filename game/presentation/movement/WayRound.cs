using ENGINE;
using ENGINE.PHYSICS;

namespace GAME.PRESENTATION.MOVEMENT;

/// <summary>
/// Finds the way on foot round what stands between somebody and a place near by. It feels its way from that place, since
/// one that nobody gets to is mostly small, and goes on first where the whole way looks shortest.
/// </summary>
public static class WayRound
{
    /// <summary>From step to step, how high one climbs with it, and how near is there.</summary>
    const float Stride = 0.3f, Climb = 0.3f, Near = 1.1f;

    /// <summary>However free the land is, no search goes on for longer.</summary>
    const int MostSteps = 3000;

    static readonly Collider[] _walls = new Collider[1];
    static readonly PhysicsHit[] _hits = new PhysicsHit[1];
    static readonly Dictionary<(int X, int Z), Step> _steps = [];
    static readonly HashSet<(int X, int Z, int Level)> _blocked = [];
    static readonly PriorityQueue<(int X, int Z), float> _open = new();

    /// <summary>Length is what is left of the way from here.</summary>
    readonly record struct Step(Vector3 Place, (int X, int Z) Next, float Length);

    /// <summary>Where on the way to go first, straight. None if the way is free anyhow, or if there is none of that length.</summary>
    public static Vector3? Find(Vector3 start, Vector3 goal, float radius, float longest, LayerMask walls)
    {
        var found = Search(start, goal, radius, longest, walls);
        Array.Clear(_walls);    // or they would keep a scene that is gone
        Array.Clear(_hits);
        return found;
    }

    static Vector3? Search(Vector3 start, Vector3 goal, float radius, float longest, LayerMask walls)
    {
        var beside = goal - Maths.Normalize(goal - start) * Near;
        if (IsBeside(start, goal, walls) || IsFree(start, beside, radius, walls) && IsBeside(beside, goal, walls))
            return null;
        _steps.Clear();
        _blocked.Clear();
        _open.Clear();
        const int around = (int)(Near / Stride);
        for (var x = -around; x <= around; x++)
            for (var z = -around; z <= around; z++)
                if (Footing(goal + new Vector3(x, 0, z) * Stride, radius, walls) is { } place && IsBeside(place, goal, walls))
                    Take((x, z), new(place, (x, z), Vector3.Distance(place, goal)));
        while (_steps.Count < MostSteps && _open.TryDequeue(out var at, out _))
        {
            var step = _steps[at];
            if (Vector3.Distance(step.Place, start) < Stride * 2 && IsFree(start, step.Place, radius * 0.7f, walls))
                return FirstCorner(at);
            for (var x = -1; x <= 1; x++)
                for (var z = -1; z <= 1; z++)
                    Try((at.X + x, at.Z + z), at, step.Place.Y, step.Length + Stride * MathF.Sqrt(x * x + z * z));
        }
        return null;

        void Take((int X, int Z) at, Step step)
        {
            _steps[at] = step;
            _open.Enqueue(at, step.Length + Vector3.Distance(step.Place, start));
        }

        void Try((int X, int Z) at, (int X, int Z) next, float height, float length)
        {
            var place = new Vector3(goal.X + at.X * Stride, height, goal.Z + at.Z * Stride);
            var level = (at.X, at.Z, (int)MathF.Round(height / Climb));
            if (length + Vector3.Distance(place, start) > longest || _steps.TryGetValue(at, out var known) && known.Length < length + 0.01f || _blocked.Contains(level))
                return;
            if (Footing(place, radius, walls) is { } footing)
                Take(at, new(footing, next, length));
            else
                _blocked.Add(level);
        }

        Vector3 FirstCorner((int X, int Z) at)
        {
            var corner = _steps[at].Place;
            while (_steps[at].Next is var next && next != at
                && (Vector3.Distance(start, _steps[next].Place) < Stride * 2.5f || IsFree(start, _steps[next].Place, radius, walls)))
                (at, corner) = (next, _steps[next].Place);
            return corner;
        }
    }

    /// <summary>Near enough, and nothing between.</summary>
    static bool IsBeside(Vector3 place, Vector3 goal, LayerMask walls) => Vector3.Distance(place, goal) is var distance and < Near + 0.01f
        && Physics.Raycast(place + new Vector3(0, 0.7f, 0), goal - place, distance, _hits, walls, TriggerMode.IGNORE) == 0;

    static bool IsFree(Vector3 start, Vector3 end, float radius, LayerMask walls) =>
        Physics.SweepSphere(Middle(start, radius), radius - 0.03f, end - start, Vector3.Distance(start, end), _hits, walls, TriggerMode.IGNORE) == 0;

    /// <summary>Where the feet stand, if there is ground and room.</summary>
    static Vector3? Footing(Vector3 place, float radius, LayerMask walls)
    {
        if (Physics.Raycast(place + new Vector3(0, Climb, 0), -Vector3.UnitY, Climb * 2, _hits, walls, TriggerMode.IGNORE) == 0)
            return null;
        place.Y = _hits[0].Point.Y;
        return Physics.OverlapSphere(Middle(place, radius), radius, _walls, walls, TriggerMode.IGNORE) == 0 ? place : null;
    }

    /// <summary>Of a ball that passes over what one steps onto.</summary>
    static Vector3 Middle(Vector3 feet, float radius) => feet + new Vector3(0, Climb + radius, 0);
}
