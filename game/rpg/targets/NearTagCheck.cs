using ENGINE;

namespace GAME.RPG.TARGETS;

/// <summary>Tells whether anything with a tag is near the player.</summary>
public sealed class NearTagCheck : SceneComponent
{
    public SceneEvent OnNearEvent = new();
    public SceneEvent OnNobodyNearEvent = new();
    TagSO _tagSO = null!;
    float _distance = 15;

    public void Check() => (IsNear() ? OnNearEvent : OnNobodyNearEvent).Invoke();

    bool IsNear() => Units.Instance.CurrentUnit?.WorldUnit?.Object is { } player
        && _tagSO.GetCachedList().Any(tagged => Vector3.DistanceSquared(tagged.Object.Position, player.Position) < _distance * _distance);
}
