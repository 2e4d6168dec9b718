using ENGINE.CONTENT;

namespace ENGINE.ANIMATION;

/// <summary>
/// The states of an animated thing and the ways between them. A variant of a controller with other clips in its
/// states can take its place while it plays.
/// </summary>
public sealed class AnimatorController : Asset
{
    /// <summary>Parameters with the values they start with.</summary>
    public List<AnimatorFloat> floats = [];
    public List<AnimatorInt> ints = [];
    public List<AnimatorBool> bools = [];
    public List<string> triggers = [];

    /// <summary>Each layer begins with its first state.</summary>
    public List<AnimatorState> states = [];

    /// <summary>Ways that are open from every state of their layer.</summary>
    public List<AnimatorTransition> always = [];

    public IEnumerable<Clip> Clips => states.Select(state => state.clip).OfType<Clip>().Distinct();

    /// <summary>A clip by its own name, or else by that of a state which plays it.</summary>
    public Clip? FindClip(string name) => Clips.FirstOrDefault(clip => clip.Name == name) ?? states.Find(state => state.name == name)?.clip;
}

[Row("name", "value")]
public sealed class AnimatorFloat
{
    public string name = "";
    public float value;
}

[Row("name", "value")]
public sealed class AnimatorInt
{
    public string name = "";
    public int value;
}

[Row("name", "value")]
public sealed class AnimatorBool
{
    public string name = "";
    public bool value;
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
