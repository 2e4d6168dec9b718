/*
 * Compiles a controller into arrays that layers can play without looking up names. Parameters get
 * consecutive places first, because states and conditions refer to them by index. Then the states
 * of each layer are built, which also collects the moved parts, and at last the transitions are
 * tied to their targets. Of hands the same machine to everyone who plays the controller, so
 * current parameter values live outside it, in arrays that start from Defaults.
 */
using System.Runtime.CompilerServices;

namespace ENGINE.ANIMATION;

/// <summary>What is worked out once from a controller, for all who play it.</summary>
sealed class StateMachine
{
    /// <summary>
    /// Keyed by the controller object and built at the first request; the entry doesn't keep the
    /// controller alive.
    /// </summary>
    static readonly ConditionalWeakTable<AnimatorController, StateMachine> _known = [];

    readonly Dictionary<int, int> _parameters = [];
    readonly List<double> _defaults = [];
    readonly List<string> _parts = [];

    StateMachine(AnimatorController controller)
    {
        // Both speeds exist in each machine. A controller that lists one of these names changes
        // its default but not its place.
        AddParameter(Animator.AnimationSpeed, 1);
        AddParameter(Animator.AttackSpeed, 1);
        foreach (var (name, value) in controller.floats)
            AddParameter(name, value);
        foreach (var (name, value) in controller.ints)
            AddParameter(name, value);
        foreach (var (name, value) in controller.bools)
            AddParameter(name, value ? 1 : 0);
        // Taken after the plain values and before the triggers, because layers reset whatever they
        // used from this place on.
        FirstTrigger = _defaults.Count;
        controller.triggers.ForEach(name => AddParameter(name, 0));

        // A highest layer of 2 makes three, 0 to 2. Without states there is still one.
        var layers = controller.states.Select(state => state.layer).DefaultIfEmpty().Max() + 1;
        Layers = [.. Enumerable.Range(0, layers).Select(layer => StatesOf(controller, layer))];
        // A second pass, since a way may lead to a state further down. The state's own ways come
        // before the shared ones, and the first open one wins.
        foreach (var layer in Layers)
            foreach (var state in layer)
                state.Ways = [.. state.Source.to.Concat(controller.always).Select(way => Connect(way, layer)).OfType<Way>()];
    }

    /// <summary>States by layer; the first of each begins.</summary>
    public State[][] Layers { get; }
    public IReadOnlyList<double> Defaults => _defaults;

    /// <summary>Paths of all parts that any clip moves.</summary>
    public IReadOnlyList<string> Parts => _parts;

    /// <summary>The place of the first parameter that is a trigger; only triggers follow it.</summary>
    public int FirstTrigger { get; }

    public static StateMachine Of(AnimatorController controller) => _known.GetValue(controller, static c => new StateMachine(c));

    /// <summary>Parameters that somebody set although there are none of that name.</summary>
    public HashSet<int> Missing { get; } = [];

    /// <summary>
    /// An unknown name gives -1, which a layer treats as a condition that doesn't hold.
    /// </summary>
    public int Parameter(int hash) => _parameters.GetValueOrDefault(hash, -1);

    /// <summary>Fills in the values that another machine's parameters of the same names have.</summary>
    public void TakeOver(double[] parameters, StateMachine other, double[] values)
    {
        foreach (var (hash, index) in _parameters)
            if (other.Parameter(hash) is >= 0 and var known)
                parameters[index] = values[known];
    }

    public static State? Find(State[] layer, int hash)
    {
        foreach (var state in layer)
            if (state.Hash == hash)
                return state;
        return null;
    }

    /// <summary>
    /// A repeated name keeps its first place and takes the later value, so places stay without
    /// gaps.
    /// </summary>
    void AddParameter(string name, double value)
    {
        var hash = Animator.Hash(name);
        if (_parameters.TryGetValue(hash, out var known))
            _defaults[known] = value;
        else
        {
            _parameters[hash] = _defaults.Count;
            _defaults.Add(value);
        }
    }

    State[] StatesOf(AnimatorController controller, int layer)
    {
        var states = controller.states.Where(state => state.layer == layer).ToList();
        // Added at the end, so that it begins only where the layer has no other state.
        if (!states.Exists(state => state.name == Animator.Empty))
            states.Add(new AnimatorState { name = Animator.Empty, layer = layer });
        return [.. states.Select(state => new State(state, Parameter(Animator.Hash(state.speedParameter)), PartIndex))];
    }

    /// <summary>
    /// Places are only ever appended, so an index given to one state stays right while others are
    /// built.
    /// </summary>
    int PartIndex(string part)
    {
        if (!_parts.Contains(part))
            _parts.Add(part);
        return _parts.IndexOf(part);
    }

    /// <summary>None for a way that leads to another layer.</summary>
    Way? Connect(AnimatorTransition way, State[] layer) => Find(layer, Animator.Hash(way.state)) is not { } target ? null : new Way(
        target,
        [.. way.when.Select(condition => (Parameter(Animator.Hash(condition.Parameter)), condition))],
        way.fade,
        way.after <= 0 && way.when.Count == 0 ? 1 : way.after);
}

/// <summary>A state with its clip made ready.</summary>
sealed class State
{
    public State(AnimatorState source, int speedParameter, Func<string, int> partIndex)
    {
        Source = source;
        Hash = Animator.Hash(source.name);
        SpeedParameter = speedParameter;
        Motion = source.clip is null ? null : ClipMotion.Of(source.clip);
        // Root motion is kept apart: it moves the object itself through the animator and takes no
        // place among the parts.
        Tracks = [.. (Motion?.Tracks ?? []).Where(track => !track.IsRoot).Select(track => (track, partIndex(track.Part)))];
        Root = Motion?.Tracks.FirstOrDefault(track => track.IsRoot);
    }

    public AnimatorState Source { get; }
    public int Hash { get; }
    public int SpeedParameter { get; }
    public ClipMotion? Motion { get; }
    public float Length => Motion?.Length ?? 0;
    public (Track Track, int Part)[] Tracks { get; }
    public Track? Root { get; }
    /// <summary>
    /// Empty until the machine has built all states of the layer.
    /// </summary>
    public Way[] Ways { get; set; } = [];
}

/// <summary>A transition with its target found.</summary>
sealed record Way(State Target, (int Parameter, Condition Condition)[] Tests, float Fade, float After);
