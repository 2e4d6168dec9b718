using ENGINE.CONTENT;

namespace ENGINE.ANIMATION;

/// <summary>
/// The states of an animated thing and the ways between them. A variant of a controller with other clips in its
/// states can take its place while it plays.
/// </summary>
public sealed class AnimatorController : Asset, IChecked
{
    /// <summary>Parameters with the values they start with.</summary>
    public Dictionary<string, float> floats = [];
    public Dictionary<string, int> ints = [];
    public Dictionary<string, bool> bools = [];
    public List<string> triggers = [];

    /// <summary>Each layer begins with its first state.</summary>
    public List<AnimatorState> states = [];

    /// <summary>Ways that are open from every state of their layer.</summary>
    public List<AnimatorTransition> always = [];

    public IEnumerable<Clip> Clips => states.Select(state => state.clip).OfType<Clip>().Distinct();

    /// <summary>A clip by its own name, or else by that of a state which plays it.</summary>
    public Clip? FindClip(string name) => Clips.FirstOrDefault(clip => clip.Name == name) ?? states.Find(state => state.name == name)?.clip;

    public void Check(Problems problems)
    {
        var parameters = new HashSet<string>([Animator.AnimationSpeed, Animator.AttackSpeed, .. floats.Keys, .. ints.Keys, .. bools.Keys, .. triggers]);
        foreach (var state in states)
        {
            if (state.layer is < 0 or > 7)
                problems.Add($"{state.name} lies on layer {state.layer}; there are layers 0 to 7");
            if (state.speed < 0)
                problems.Add($"{state.name} has a speed below 0, but clips only play forward");
            if (!floats.ContainsKey(state.speedParameter) && state.speedParameter is not (Animator.AnimationSpeed or Animator.AttackSpeed))
                problems.Add($"{state.name} takes its speed from {state.speedParameter}, which isn't among the floats");
        }
        foreach (var way in states.SelectMany(state => state.to).Concat(always))
        {
            if (way.state != Animator.Empty && !states.Exists(state => state.name == way.state))
                problems.Add($"there is no state {way.state} to go to");
            foreach (var condition in way.when)
                if (!parameters.Contains(condition.Parameter))
                    problems.Add($"the way to {way.state} asks for {condition.Parameter}, which is no parameter");
        }
    }
}

[Row("name", "clip")]
public sealed class AnimatorState
{
    public string name = "";
    public Clip? clip;

    /// <summary>Higher layers lie over lower ones, for the parts that their clips move.</summary>
    public int layer;
    public float speed = 1;

    /// <summary>A float parameter that multiplies the speed.</summary>
    public string speedParameter = Animator.AnimationSpeed;
    public List<AnimatorTransition> to = [];
}

[Row("state", "when")]
public sealed class AnimatorTransition
{
    public string state = "";

    /// <summary>All of them must hold.</summary>
    public List<Condition> when = [];

    /// <summary>How long the states blend, as a part of the new state's length.</summary>
    public float fade = 0.25f;

    /// <summary>How much of the old state must have played; where there is no condition, all of it.</summary>
    public float after;
}
