namespace ENGINE.ANIMATION;

/// <summary>One layer of a playing animator: its state, how far that is, and the pose it blends from.</summary>
sealed class AnimatorLayer
{
    /// <summary>No speed, however high, plays a clip more often in a frame.</summary>
    const int MostPasses = 8;

    readonly Pose[] _shown, _from, _below;
    readonly bool[] _leaving;
    float _time, _told, _faded, _fadeLength;
    int _passes, _plays;
    bool _hasShown;

    public AnimatorLayer(State[] states, int parts)
    {
        States = states;
        (_shown, _from, _below, _leaving) = (new Pose[parts], new Pose[parts], new Pose[parts], new bool[parts]);
        Current = states[0];
        Play(states[0], 0);
    }

    public State[] States { get; }
    public State Current { get; private set; }

    public bool Loops => Current.Motion?.Loops ?? false;

    /// <summary>Passes played, in whole and in part; a state without a clip is always at its end.</summary>
    public float Progress => Current.Length > 0 ? _passes + _time / Current.Length : 1;

    /// <summary>The fade is a part of the new state's length, or of the old one's where the new one has no clip.</summary>
    public void Play(State state, float fade)
    {
        var length = state.Length > 0 ? state.Length : Current.Length;
        for (var part = 0; part < _leaving.Length; part++)
            _leaving[part] &= _faded < _fadeLength;
        foreach (var (_, part) in Current.Tracks)
            _leaving[part] = true;
        _shown.CopyTo(_from, 0);
        (_faded, _fadeLength) = (0, _hasShown ? fade * length : 0);
        (Current, _time, _told, _passes) = (state, 0, -1, 0);
        _plays++;
    }

    /// <summary>Goes on where another layer stands, which plays the same state with another clip.</summary>
    public void Continue(AnimatorLayer other)
    {
        if (StateMachine.Find(States, other.Current.Hash) is not { } state)
            return;
        Play(state, 0);
        _time = _told = state.Length * (other.Progress - other._passes);
        _passes = other._passes;
    }

    /// <summary>Takes the first way that is open. A state follows itself only where a trigger says so.</summary>
    public void Choose(double[] parameters, int firstTrigger)
    {
        foreach (var way in Current.Ways)
        {
            if (Progress < way.After || !IsOpen(way, parameters, firstTrigger))
                continue;
            foreach (var (parameter, _) in way.Tests)
                if (parameter >= firstTrigger)
                    parameters[parameter] = 0;
            Play(way.Target, way.Fade);
            return;
        }
    }

    bool IsOpen(Way way, double[] parameters, int firstTrigger)
    {
        var mayFollow = way.Target != Current;
        foreach (var (parameter, condition) in way.Tests)
        {
            if (parameter < 0 || !condition.Holds(parameters[parameter], condition.Value))
                return false;
            mayFollow |= parameter >= firstTrigger;
        }
        return mayFollow;
    }

    /// <summary>Plays on, telling the animator of each moment and each stretch that was passed.</summary>
    public void Advance(float seconds, Animator animator)
    {
        if (!(seconds > 0))
            seconds = 0;
        _faded += seconds;
        if (Current.Motion is not { } motion)
            return;
        var end = _time + Math.Min(seconds, motion.Length * MostPasses);
        while (motion.Loops && end >= motion.Length)
        {
            if (!PlayTo(motion.Length, animator))
                return;
            end -= motion.Length;
            (_time, _told) = (0, -1);
            _passes++;
        }
        PlayTo(Math.Min(end, motion.Length), animator);
    }

    /// <summary>False when a listener changed what plays.</summary>
    bool PlayTo(float end, Animator animator)
    {
        var (state, plays, told) = (Current, _plays, _told);
        if (state.Root is { } root)
            animator.MoveRoot(root, _time, end);
        (_time, _told) = (end, end);
        foreach (var moment in state.Motion!.Events)
        {
            if (moment.time <= told || moment.time > end)
                continue;
            animator.Tell(moment.call!);
            if (_plays != plays || !animator.IsLive)
                return false;
        }
        return true;
    }

    /// <summary>Lays this layer over the poses of those below.</summary>
    public void Apply(Pose[] poses)
    {
        poses.CopyTo(_below, 0);
        foreach (var (track, part) in Current.Tracks)
            track.Apply(_time, ref poses[part]);
        if (_faded < _fadeLength)
        {
            var t = Maths.Smooth(_faded / _fadeLength);
            for (var part = 0; part < poses.Length; part++)
                poses[part] = Pose.Blend(_leaving[part] ? _from[part] : _below[part], poses[part], t);
        }
        poses.CopyTo(_shown, 0);
        _hasShown = true;
    }
}
