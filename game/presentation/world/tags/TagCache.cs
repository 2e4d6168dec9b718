using ENGINE;

namespace GAME.PRESENTATION.WORLD;

/// <summary>Which objects carry which tag, in the order in which they came.</summary>
public static class TagCache
{
    /// <summary>A list that somebody may still be reading is left alone: the next change goes to a copy.</summary>
    sealed class Tagged
    {
        public List<TagObject> Objects = [];
        public bool IsLent;

        public List<TagObject> ToChange()
        {
            if (IsLent)
                (Objects, IsLent) = ([.. Objects], false);
            return Objects;
        }
    }

    static readonly Dictionary<string, Tagged> _cache = [];

    static TagCache() => World.Resetting += Clear;

    /// <summary>Forgets whatever is no more.</summary>
    public static void Init()
    {
        foreach (var tagged in _cache.Values)
            DropGone(tagged);
    }

    public static void Clear() => _cache.Clear();

    public static void AddCache(TagSO tagSO, TagObject tagObject)
    {
        if (!_cache.TryGetValue(tagSO.ID, out var tagged))
            _cache[tagSO.ID] = tagged = new();
        if (!tagged.Objects.Contains(tagObject))
            tagged.ToChange().Add(tagObject);
    }

    public static void RemoveCache(TagSO tagSO, TagObject tagObject)
    {
        if (_cache.TryGetValue(tagSO.ID, out var tagged) && tagged.Objects.Contains(tagObject))
            tagged.ToChange().Remove(tagObject);
    }

    public static IReadOnlyList<TagObject> GetCahcedObjects(TagSO tagSO)
    {
        if (!_cache.TryGetValue(tagSO.ID, out var tagged))
            return [];
        DropGone(tagged);
        tagged.IsLent = true;
        return tagged.Objects;
    }

    static void DropGone(Tagged tagged)
    {
        if (tagged.Objects.Exists(static tagObject => tagObject.IsGone))
            tagged.ToChange().RemoveAll(static tagObject => tagObject.IsGone);
    }
}
