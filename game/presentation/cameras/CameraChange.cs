using ENGINE;

namespace GAME.PRESENTATION.CAMERAS;

/// <summary>
/// While it is switched on, another of the player's cameras leads: one that sees farther around, where there is danger.
/// Of several the last one counts.
/// </summary>
public sealed class CameraChange : SceneComponent
{
    /// <summary>Its place in the list of the player's cameras; the first leads afterwards.</summary>
    int _index = 1;

    /// <summary>Those that are switched on, in that order.</summary>
    static readonly List<CameraChange> _wishes = [];

    static CameraChange() => World.Resetting += _wishes.Clear;

    protected override void OnEnable()
    {
        _wishes.Add(this);
        CameraController.ChangeCamera(_index);
    }

    protected override void OnDisable()
    {
        _wishes.Remove(this);
        CameraController.ChangeCamera(_wishes is [.., var last] ? last._index : 0);
    }
}
