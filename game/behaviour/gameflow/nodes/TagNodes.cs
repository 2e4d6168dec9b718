namespace GAME.BEHAVIOUR.GAMEFLOW;

/// <summary>Has everything with a tag answer as it is wired to.</summary>
public sealed class GB_Node_TAGS_EnableDisableTagObject : GameBehaviourNodeSO
{
    EnableDisableType _enableDisableType;
    TagSO _tagSO = null!;

    public override string Title => $"Tag {_tagSO?.ID} {_enableDisableType}";

    public override void Execute()
    {
        foreach (var tagObject in _tagSO.FindObjectsAll())
            tagObject.Invoke(_enableDisableType);
        ExecuteNext();
    }
}

/// <summary>The same for several tags, and for some of what has them.</summary>
public sealed class GB_Node_TAGS_EnableDisableMultiTagObject : GameBehaviourNodeSO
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
