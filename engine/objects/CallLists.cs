/*
 * Keeps one list of seats per step, while each component remembers its own index in every list, so
 * leaving needs no search. A seat left during a pass only becomes null; Close packs the list once
 * the pass is over and corrects the remembered indices. RunStarts has to come before the update
 * passes, since these skip whoever hasn't started.
 */
using System.Reflection;

namespace ENGINE;

/// <summary>
/// Who is called in each step of the frame: only components that override the step, in the order they
/// were switched on. Everybody is started once, before the first update.
/// </summary>
static class CallLists
{
    const int Start = 0, Update = 1, LateUpdate = 2, FixedUpdate = 3;

    static readonly List<SceneComponent?>[] _seats = [[], [], [], []];
    static readonly Dictionary<Type, bool[]> _overrides = [];

    public static void Enter(SceneComponent component)
    {
        var overrides = OverridesOf(component.GetType());
        for (var list = 0; list < _seats.Length; list++)
        {
            // The start list takes whoever hasn't started yet, whether or not it overrides
            // OnStart, because Started is set only there.
            if (list == Start ? component.Started : !overrides[list])
                continue;
            component.Seats[list] = _seats[list].Count;
            _seats[list].Add(component);
        }
    }

    public static void Leave(SceneComponent component)
    {
        for (var list = 0; list < _seats.Length; list++)
        {
            if (component.Seats[list] < 0)
                continue;
            // Removing the entry would shift the later ones, upsetting a pass under way and the
            // indices their components hold.
            _seats[list][component.Seats[list]] = null;
            component.Seats[list] = -1;
        }
    }

    public static void RunStarts()
    {
        var waiting = _seats[Start];
        // The count is taken beforehand: whoever is switched on during the pass waits for the next
        // one.
        var count = waiting.Count;
        for (var i = 0; i < count; i++)
        {
            if (waiting[i] is not { } component)
                continue;
            // The seat is given up before the call, so a component that switches itself off in
            // OnStart has nothing left to clear here.
            waiting[i] = null;
            component.Seats[Start] = -1;
            if (component.IsGone)
                continue;
            component.Started = true;
            Guard.Run(component, SceneComponent.Start);
        }
        Close(Start);
    }

    public static void RunUpdates() => Run(Update, SceneComponent.Update);
    public static void RunLateUpdates() => Run(LateUpdate, SceneComponent.LateUpdate);
    public static void RunFixedUpdates() => Run(FixedUpdate, SceneComponent.FixedUpdate);

    static void Run(int list, Action<SceneComponent> call)
    {
        var seats = _seats[list];
        var count = seats.Count;
        for (var i = 0; i < count; i++)
            if (seats[i] is { Started: true, IsGone: false } component)
                Guard.Run(component, call);
        Close(list);
    }

    /// <summary>Closes the gaps that were left, keeping the order.</summary>
    static void Close(int list)
    {
        var seats = _seats[list];
        var kept = 0;
        for (var i = 0; i < seats.Count; i++)
        {
            if (seats[i] is not { } component)
                continue;
            seats[kept] = component;
            // With A, null, C the last moves from seat 2 to 1; kept never passes i, so no unread
            // seat is overwritten.
            component.Seats[list] = kept++;
        }
        seats.RemoveRange(kept, seats.Count - kept);
    }

    static bool[] OverridesOf(Type type)
    {
        // Reflection runs once per class; later components of it reuse the answer.
        if (_overrides.TryGetValue(type, out var known))
            return known;
        return _overrides[type] =
        [
            true, Overrides(type, "OnUpdate"), Overrides(type, "OnLateUpdate"), Overrides(type, "OnFixedUpdate"),
        ];
    }

    /// <summary>
    /// Finds the most derived version, so an override in a class between counts too. The names must
    /// match SceneComponent's methods, or the lookup gives null and fails here.
    /// </summary>
    static bool Overrides(Type type, string call) =>
        type.GetMethod(call, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, [])!.DeclaringType != typeof(SceneComponent);
}
