/*
 * Poses the parts of every enabled animator once per frame. StepAll goes through the animators,
 * and Step lets each layer choose its state, advance and write into one shared set of poses, which
 * the rig shows at the end. Tell and MoveRoot carry out what clips cause besides poses: calls to
 * listeners and movement of the object itself.
 */
namespace ENGINE.ANIMATION;

public sealed partial class Animator
{
    static readonly List<Animator> _playing = [], _stepping = [];

    protected override void OnEnable() => _playing.Add(this);
    protected override void OnDisable() => _playing.Remove(this);

    /// <summary>The animation step of the frame.</summary>
    internal static void StepAll()
    {
        // A step can run listeners that switch animators on or off, which changes _playing; the
        // loop therefore goes over a copy and skips those no longer live.
        _stepping.AddRange(_playing);
        foreach (var animator in _stepping)
            if (animator.IsLive)
                Guard.Run(animator, static animator => animator.Step());
        _stepping.Clear();
    }

    void Step()
    {
        if (Machine is not { } machine)
            return;
        if (_rig is not { IsOutdated: false })
        {
            // The old rig goes back to rest first, so that the new one isn't built while parts
            // still stand in an animated pose.
            _rig?.Show(_rig.Rest);
            _rig = new Rig(Object, machine.Parts);
        }
        var rig = _rig;
        var poses = _poses;
        // Each frame starts from rest, so a part that no layer moves returns there instead of
        // keeping its last pose.
        rig.Rest.CopyTo(poses, 0);
        foreach (var layer in _layers)
        {
            layer.Choose(_parameters, machine.FirstTrigger);
            layer.Advance(Time.Delta * SpeedOf(layer.Current), this);
            layer.Apply(poses);
            // If the controller was replaced during the layer's turn, rig and poses belong to the
            // old machine and must not be shown.
            if (_machine != machine)
                return;
        }
        rig.Show(poses);
    }

    internal void Tell(ClipCall call)
    {
        for (var i = 0; i < Object.Components.Count; i++)
            if (Object.Components[i] is IClipListener listener)
                Guard.Run(listener, call, static (listener, call) => call.Operation(listener, call.Index));
    }

    /// <summary>Moves the object by what its own track moves between two times, whichever way it faces by now.</summary>
    internal void MoveRoot(Track track, float from, float to)
    {
        if (!_rootMotion)
            return;
        var (before, after) = (Pose.Rest, Pose.Rest);
        track.Apply(from, ref before);
        track.Apply(to, ref after);
        // Undoing the earlier turn gives the step as seen from the object. If the track faces 90°
        // about Y and goes from x = 1 to x = 3, the difference (2, 0, 0) becomes (0, 0, 2), which
        // is forward. The object moves before it turns, so the step follows its old direction.
        var back = Quaternion.Conjugate(before.Turn);
        Object.Translate(Vector3.Transform(after.At - before.At, back));
        Object.LocalRotation *= back * after.Turn;
    }
}
