using ENGINE;

namespace GAME.PRESENTATION.WORLD;

/// <summary>Tags that an object gets or loses while playing: each of them once, and for no longer than the life in which that was.</summary>
public sealed class GivenTags : SceneComponent
{
    [NonSerialized] readonly List<TagObject> _given = [];
    [NonSerialized] readonly List<TagObject> _taken = [];

    public static void Add(SceneObject to, TagSO tagSO)
    {
        foreach (var component in to.Components)
            if (component is TagObject { Enabled: true } known && BaseSO.IsEqual(known.TagSO, tagSO))
                return;
        var added = to.Add<TagObject>();
        added.Init(tagSO);
        to.GetOrAdd<GivenTags>()._given.Add(added);
    }

    /// <summary>From all its parts too.</summary>
    public static void Remove(SceneObject from, TagSO tagSO)
    {
        var tags = from.GetOrAdd<GivenTags>();
        foreach (var known in tagSO.Below(from))
            if (tags._given.Remove(known))
                known.Destroy();
            else
            {
                known.Enabled = false;
                tags._taken.Add(known);
            }
    }

    protected override void OnDisable()
    {
        foreach (var tagObject in _given)
            tagObject.Destroy();
        _given.Clear();
        foreach (var tagObject in _taken)
            tagObject.Enabled = true;
        _taken.Clear();
    }
}
