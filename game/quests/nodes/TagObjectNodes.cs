namespace GAME.RPG.QUEST;

/// <summary>Has what carries a tag answer as it is wired to: a door opens, a lamp goes out.</summary>
public sealed class Q_Node_TAGOBJECTS_EnableDisableTagObject : QuestNodeSO
{
    TagSO _tagSO = null!;
    EnableDisableType _enableDisableType;

    /// <summary>All with the tag, or only those that carry the asset or the text below, too.</summary>
    FindType _findType;
    ItemSO? _itemSO;
    EquipmentSlotSO? _equipmentSlotSO;
    BaseSO? _baseSO;
    string _text = "";
    TagObjectIndexType _indexType;
    int _index = -1;
    ModeType _modeType;

    public override string Title => $"{_enableDisableType} tag object {_tagSO?.ID}";

    public override void Execute()
    {
        if (_modeType == ModeType.DEBUG)
            GameLog.Log($"Q_Node_TAGOBJECTS_EnableDisableTagObject: {_tagSO.ID}");
        var found = TagObjectFinder.Find(_tagSO, _findType, _itemSO, _equipmentSlotSO, _baseSO, _text);
        TagObjectFinder.Invoke(_enableDisableType, found, _indexType, _index, _tagSO);
        ExecuteNext();
    }
}

/// <summary>The same for several tags.</summary>
public sealed class Q_Node_TAGOBJECTS_EnableDisableMultiTagObjects : QuestNodeSO
{
    List<TagObjectFinder> _tagsFinder = [];

    public override string Title => "Tag objects multi enable disable";

    public override void Execute()
    {
        foreach (var finder in _tagsFinder)
            finder.EnableDisableTagObject();
        ExecuteNext();
    }
}
