/*
 * Finds names that lead nowhere before the animator plays: parts named by clip tracks, and
 * triggers, floats and states named in calls. Each finding goes to a Problems list together with a
 * suggestion from the names that do exist.
 */
using ENGINE.CONTENT;
using ENGINE.DRAWING;

namespace ENGINE.ANIMATION;

public sealed partial class Animator : IChecked, ICallChecked
{
    /// <summary>Clips must fit the body that they move.</summary>
    void IChecked.Check(Problems problems)
    {
        if (_controller is null || Object.GetBelow<MeshRenderer>(alsoInactive: true) is not { Model: { } model } body)
            return;
        // A part may be the object itself, an object found by that name, or a part of the model;
        // only a name that fails all three is reported, at the track that holds it.
        foreach (var track in _controller.Clips.SelectMany(clip => clip.tracks))
            if (track.part != "this" && Object.Find(track.part) is null && body.FindPart(track.part) < 0)
                Loading.Current!.ProblemsOf(track).Add($"{model} has no part {track.part} to move{Closest.Choice(track.part, body.PartNames)}");
    }

    /// <summary>Names in calls must be those of the controller.</summary>
    void ICallChecked.CheckCall(string operation, object? constant, Problems problems)
    {
        // Only a string constant can be compared; a hash or an absent constant passes.
        if (_controller is null || constant is not string name)
            return;
        // Operations not listed get an empty kind, which skips the check below. The two speeds are
        // added because they count as floats even where the controller doesn't list them.
        var (kind, names) = operation switch
        {
            nameof(SetTrigger) => ("trigger", _controller.triggers),
            nameof(SetFloat) => ("float", [.. _controller.floats.Keys, AnimationSpeed, AttackSpeed]),
            nameof(Play) => ("state", _controller.states.ConvertAll(state => state.name)),
            _ => ("", []),
        };
        if (kind.Length > 0 && name != Empty && !names.Contains(name))
            problems.Add($"{_controller} has no {kind} {name}{Closest.Choice(name, names)}");
    }
}
