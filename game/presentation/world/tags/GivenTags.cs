using ENGINE;

namespace GAME.PRESENTATION.WORLD;

/// <summary>Tags that an object gets while playing: each of them once, and none beyond the life in which it was given.</summary>
public sealed class GivenTags : SceneComponent
{
    [NonSerialized] readonly List<TagObject> _given = [];

    public static void Add(SceneObject to, TagSO tagSO)
    {
        foreach (var component in to.Components)
            if (component is TagObject { Enabled: true } known && BaseSO.IsEqual(known.TagSO, tagSO))
                return;
        var added = to.Add<TagObject>();
        added.Init(tagSO);
        to.GetOrAdd<GivenTags>()._given.Add(added);
    }

    public static void Remove(SceneObject from, TagSO tagSO)
    {
        foreach (var component in from.Components)
            if (component is TagObject known && BaseSO.IsEqual(known.TagSO, tagSO))
                known.Destroy();
    }

    protected override void OnDisable()
    {
        foreach (var tagObject in _given)
            tagObject.Destroy();
        _given.Clear();
    }
}
