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

    /// <summary>Counts only while the player is so near, and until they are half as far again; at 0 the distance doesn't matter.</summary>
    float _reach;

    /// <summary>Those that count, in the order in which they came.</summary>
    static readonly List<CameraChange> _wishes = [];

    static CameraChange() => World.Resetting += _wishes.Clear;

    protected override void OnEnable() => OnUpdate();

    protected override void OnUpdate()
    {
        var counts = _wishes.Contains(this);
        if (counts != IsNear(counts ? _reach * 1.5f : _reach))
            Wish(!counts);
    }

    protected override void OnDisable()
    {
        if (_wishes.Contains(this))
            Wish(false);
    }

    bool IsNear(float reach) =>
        reach <= 0 || (CameraController.CurrentFollow is { } player && Vector3.DistanceSquared(player.Position, Object.Position) < reach * reach);

    void Wish(bool counts)
    {
        if (counts)
            _wishes.Add(this);
        else
            _wishes.Remove(this);
        CameraController.ChangeCamera(_wishes is [.., var last] ? last._index : 0);
    }
}
