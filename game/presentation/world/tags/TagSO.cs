using ENGINE;

namespace GAME.PRESENTATION.WORLD;

/// <summary>A tag by which graphs and components find scene objects.</summary>
public sealed class TagSO : BaseSO, ENGINE.CONTENT.IUsed
{
    /// <summary>Empty but during a search. Fighters search their bodies all the time.</summary>
    static readonly List<TagObject> _below = [];

    /// <summary>Everything that carries the tag and is switched on. The list stays as it is while others come and go.</summary>
    public IReadOnlyList<TagObject> GetCachedList() => TagCache.GetCahcedObjects(this);

    public IReadOnlyList<TagObject> FindObjectsAll() => GetCachedList();

    /// <summary>For each object with the tag its first T, on itself or below; none where it has no T.</summary>
    public List<T?> FindObjectsAllOfType<T>() where T : class
    {
        var found = new List<T?>();
        foreach (var tagObject in GetCachedList())
            found.Add(Find<T>(tagObject));
        return found;
    }

    /// <summary>What the first object with the tag has; none where it has no T, whatever others have.</summary>
    public T? FindFirstOneOfType<T>() where T : class => GetCachedList() is [var first, ..] ? Find<T>(first) : null;

    /// <summary>Everything with the tag in one object's hierarchy, whether switched on or not.</summary>
    public List<TagObject> FindObjects(SceneObject sceneObject)
    {
        var found = new List<TagObject>();
        foreach (var tagObject in Below(sceneObject))
            found.Add(tagObject);
        return found;
    }

    /// <summary>The same for whoever only walks through it.</summary>
    public Snapshot<TagObject> Below(SceneObject sceneObject)
    {
        sceneObject.GetAllBelow(_below, alsoInactive: true);
        for (var i = _below.Count - 1; i >= 0; i--)
            if (!Marks(_below[i]))
                _below.RemoveAt(i);
        var found = _below.Snapshot();
        _below.Clear();
        return found;
    }

    /// <summary>The first of it.</summary>
    public TagObject? FindFirst(SceneObject? sceneObject)
    {
        TagObject? found = null;
        sceneObject?.GetAllBelow(_below, alsoInactive: true);
        for (var i = 0; i < _below.Count && found is null; i++)
            if (Marks(_below[i]))
                found = _below[i];
        _below.Clear();
        return found;
    }

    /// <summary>The T on the first object with the tag in a hierarchy.</summary>
    public T? GetComponent<T>(SceneObject? sceneObject) where T : class => FindFirst(sceneObject) is { } first ? On<T>(first) : null;

    /// <summary>The T on each object with the tag in a hierarchy; no list at all where nothing has the tag.</summary>
    public List<T?>? GetComponents<T>(SceneObject? sceneObject) where T : class =>
        sceneObject is not null && FindObjects(sceneObject) is { Count: > 0 } found ? found.ConvertAll(On<T>) : null;

    public List<TagObject?> ToTagObjects(List<SceneObject> sceneObjects) =>
        sceneObjects.ConvertAll(static sceneObject => sceneObject.Get<TagObject>());

    bool Marks(TagObject tagObject) => tagObject.Enabled && IsEqual(tagObject.TagSO);

    // Whoever wants the place of a thing asks for the object itself.
    static T? On<T>(TagObject tagObject) where T : class => tagObject.Object as T ?? tagObject.Object.Get<T>();
    static T? Find<T>(TagObject tagObject) where T : class => tagObject.Object as T ?? tagObject.Object.GetBelow<T>();
}
