namespace ENGINE.ANIMATION;

/// <summary>The keys of one part, ready to be read at any time.</summary>
sealed class Track(ClipTrack keys, float length, bool loop)
{
    readonly Channel? _at = Channel.Of(keys.at.Select(key => (key.time, key.value)), length, loop);
    readonly Channel? _turn = Channel.Of(keys.turn.Select(key => (key.time, key.value.Angles)), length, loop, turns: true);
    readonly Channel? _scale = Channel.Of(keys.scale.Select(key => (key.time, key.value)), length, loop);

    public string Part { get; } = keys.part.Trim('/');
    public bool IsRoot => Part is "this";

    /// <summary>Changes what the keys speak of and leaves the rest of the pose.</summary>
    public void Apply(float time, ref Pose pose)
    {
        if (_at is not null)
            pose.At = _at.Read(time);
        if (_turn is not null)
            pose.Turn = Maths.Euler(_turn.Read(time));
        if (_scale is not null)
            pose.Scale = _scale.Read(time);
    }
}

/// <summary>Three smooth curves that move together.</summary>
sealed class Channel
{
    readonly Curve _x, _y, _z;

    Channel((float Time, Vector3 Value)[] keys)
    {
        _x = new Curve([.. keys.Select(key => (key.Time, key.Value.X))]);
        _y = new Curve([.. keys.Select(key => (key.Time, key.Value.Y))]);
        _z = new Curve([.. keys.Select(key => (key.Time, key.Value.Z))]);
    }

    public static Channel? Of(IEnumerable<(float Time, Vector3 Value)> keys, float length, bool loop, bool turns = false)
    {
        var sorted = keys.OrderBy(key => key.Time).ToArray();
        if (sorted.Length == 0)
            return null;
        return new Channel(loop && length > 0 ? Around(sorted, length, turns ? WholeTurns(sorted[^1].Value - sorted[0].Value) : Vector3.Zero) : Between(sorted));
    }

    public Vector3 Read(float time) => new(_x.Evaluate(time), _y.Evaluate(time), _z.Evaluate(time));

    /// <summary>With the passes before and after, the seam of a loop is as smooth as its middle.</summary>
    static (float, Vector3)[] Around((float Time, Vector3 Value)[] keys, float length, Vector3 gain) =>
        [.. new[] { 0, -1, 1 }
            .SelectMany(pass => keys.Select(key => (Time: key.Time + pass * length, Value: key.Value + pass * gain)))
            .DistinctBy(key => MathF.Round(key.Time, 4))];

    /// <summary>What a pass turns further than the one before, so that a wheel rolls on evenly.</summary>
    static Vector3 WholeTurns(Vector3 angles) =>
        360 * new Vector3(MathF.Round(angles.X / 360), MathF.Round(angles.Y / 360), MathF.Round(angles.Z / 360));

    /// <summary>What doesn't loop starts and ends at rest.</summary>
    static (float, Vector3)[] Between((float Time, Vector3 Value)[] keys) =>
        [(keys[0].Time - 1, keys[0].Value), .. keys, (keys[^1].Time + 1, keys[^1].Value)];
}
