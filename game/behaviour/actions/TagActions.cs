namespace GAME.BEHAVIOUR.TREE;

/// <summary>Has everything in the scene with a tag answer as it is wired to.</summary>
public sealed class ACTION_TAGS_EnableDisableTagObject : InstantAction
{
    EnableDisableType _enableDisableType;
    TagSO _tagSO = null!;

    public override string Title => $"Tag {_tagSO?.ID} {_enableDisableType}";

    protected override void Act()
    {
        foreach (var tagObject in _tagSO.FindObjectsAll())
            tagObject.Invoke(_enableDisableType);
    }
}

/// <summary>Has tagged parts of the unit answer as they are wired to.</summary>
public sealed class ACTION_TAGS_EnableDisableWorldUnitTagObject : InstantAction
{
    EnableDisableType _enableDisableType;
    TagSO _tagSO = null!;
    ModeType _modeType;

    public override string Title => $"World unit tag {_tagSO?.ID} {_enableDisableType}";

    protected override void Act()
    {
        if (Unit is null)
            return;
        foreach (var tagObject in _tagSO.Below(Unit.Object))
        {
            if (_modeType == ModeType.DEBUG)
                GameLog.Log($"{_tagSO.ID} is {(_enableDisableType == EnableDisableType.DISABLE ? "DISABLED" : "ENABLED")}");
            tagObject.Invoke(_enableDisableType);
        }
    }
}
