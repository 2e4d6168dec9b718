using ENGINE.CONTENT;

namespace ENGINE.ANIMATION;

/// <summary>A movement: where named parts are at which time, and what happens on the way.</summary>
public sealed class Clip : Asset, IChecked
{
    /// <summary>In seconds; 0 ends with the last key.</summary>
    public float length;
    public bool loop;
    public List<ClipTrack> tracks = [];
    public List<ClipEvent> events = [];

    public float Length => ClipMotion.Of(this).Length;

    public void Check(Problems problems)
    {
        if (Length <= 0)
            problems.Add("the clip has no length: give it one, or keys");
        if (ClipMotion.LastTime(this) > Length)
            problems.Add($"something comes at {ClipMotion.LastTime(this)}, after the clip's end at {Length}");
    }
}

/// <summary>The keys of one part. "this" is the animated object itself, which only root motion moves.</summary>
[Row("part")]
public sealed class ClipTrack : IChecked
{
    public string part = "";
    public List<ClipKey> at = [];
    public List<ClipTurn> turn = [];
    public List<ClipKey> scale = [];

    public void Check(Problems problems)
    {
        if (part == "this" && scale.Count > 0)
            problems.Add("a clip can move and turn its own object, not scale it");
    }
}

[Row("time", "value")]
public sealed class ClipKey
{
    public float time;
    public Vector3 value;
}

[Row("time", "value")]
public sealed class ClipTurn
{
    public float time;
    public Degrees value = new(Vector3.Zero);
}

/// <summary>Something that components beside the animator hear of when its time comes.</summary>
[Row("time", "call")]
public sealed class ClipEvent
{
    public float time;
    public ClipCall? call;
}
