namespace GAME.PRESENTATION.WORLD;

public enum FindType { STANDART, ITEM_SO, EQUIPMENT_SLOT_SO, TEXT, BASE_SO }

public enum TagObjectIndexType { ALL, INDEX, FIRST, LAST, FROM_FIRST_PLUS_INDEX, FROM_LAST_MINUS_INDEX }

/// <summary>How a graph says which tagged objects it means, and whether they are to go on or off.</summary>
public sealed class TagObjectFinder
{
    TagSO? _tagSO;
    EnableDisableType _enableDisableType;
    FindType _findType;
    ItemSO? _itemSO;
    EquipmentSlotSO? _equipmentSlotSO;
    BaseSO? _baseSO;
    string _text = "";
    TagObjectIndexType _indexType;
    int _index = -1;

    public IReadOnlyList<TagObject> GetTagObjects() => Find(_tagSO, _findType, _itemSO, _equipmentSlotSO, _baseSO, _text);

    /// <summary>Everything that carries the tag, or of that only what carries the key that the type names, too.</summary>
    public static IReadOnlyList<TagObject> Find(
        TagSO? tagSO, FindType findType, ItemSO? itemSO, EquipmentSlotSO? equipmentSlotSO, BaseSO? baseSO, string text) => findType switch
    {
        FindType.ITEM_SO => Choose<ItemTagObject>(tagSO, tagObject => tagObject.IsSameObject(itemSO)),
        FindType.EQUIPMENT_SLOT_SO => Choose<EquipmentTagObject>(tagSO, tagObject => tagObject.IsSameObject(equipmentSlotSO)),
        FindType.BASE_SO => Choose<BaseSOTagObject>(tagSO, tagObject => tagObject.IsSameObject(baseSO)),
        FindType.TEXT => Choose<StringTagObject>(tagSO, tagObject => tagObject.IsSameObject(text)),
        _ => tagSO?.GetCachedList() ?? [],
    };

    /// <summary>Has the chosen objects answer as they were wired to.</summary>
    public void EnableDisableTagObject() => Invoke(_enableDisableType, GetTagObjects(), _indexType, _index, _tagSO);

    /// <summary>The same for some that were found by a tag: all, or the one at a place in their order.</summary>
    public static void Invoke(EnableDisableType type, IReadOnlyList<TagObject> found, TagObjectIndexType indexType, int index, TagSO? tagSO)
    {
        index = indexType switch
        {
            TagObjectIndexType.FIRST => 0,
            TagObjectIndexType.LAST => found.Count - 1,
            TagObjectIndexType.FROM_LAST_MINUS_INDEX => found.Count - 1 - index,
            _ => index,
        };
        if (indexType == TagObjectIndexType.ALL)
            foreach (var tagObject in found)
                tagObject.Invoke(type);
        else if (index >= 0 && index < found.Count)
            found[index].Invoke(type);
        else
            GameLog.LogWarning($"TagObjectFinder: {tagSO?.ID} has no object {index}, there are {found.Count}");
    }

    static List<TagObject> Choose<T>(TagSO? tagSO, Func<T, bool> isSame) where T : TagObject
    {
        var chosen = new List<TagObject>();
        foreach (var tagObject in tagSO?.FindObjectsAllOfType<T>() ?? [])
            if (tagObject is null)
                GameLog.LogWarning($"TagObjectFinder: an object with the tag {tagSO!.ID} has no {typeof(T).Name}");
            else if (isSame(tagObject))
                chosen.Add(tagObject);
        return chosen;
    }
}
