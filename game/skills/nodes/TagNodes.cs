namespace GAME.RPG.SKILLS.EDITOR;

/// <summary>Gives the skill a tag by which it is found, or takes it away. It ends with the use of the skill.</summary>
public sealed class SkillNode_TAGS_AddRemoveTag : SkillNodeSO
{
    public enum ActionType { ADD, REMOVE }

    ActionType _actionType;
    TagSO _tagSO = null!;

    public override string Title => $"{_actionType} tag {_tagSO?.ID}";

    public override void Execute()
    {
        if (_actionType == ActionType.ADD)
            GivenTags.Add(WorldSkill.Object, _tagSO);
        else
            GivenTags.Remove(WorldSkill.Object, _tagSO);
        ExecuteNext();
    }
}

/// <summary>Has tagged parts of the skill answer as they are wired to.</summary>
public sealed class SkillNode_TAGS_EnableDisableTagObject : SkillNodeSO
{
    EnableDisableType _enableDisableType;
    TagSO _tagSO = null!;

    public override string Title => $"{_enableDisableType} tag object {_tagSO?.ID}";

    public override void Execute()
    {
        foreach (var tagObject in _tagSO.Below(WorldSkill.Object))
            tagObject.Invoke(_enableDisableType);
        ExecuteNext();
    }
}

/// <summary>Gives tagged parts of the skill the size that a number says.</summary>
public sealed class SkillNode_TAGS_SetScaleFromParameter : SkillNodeSO
{
    TagSO _tagSO = null!;
    StatsGetter _scaleValue = new();

    public override string Title => $"Set tag object {_tagSO?.ID} scale";

    public override void Execute()
    {
        foreach (var tagObject in _tagSO.Below(WorldSkill.Object))
            tagObject.Object.Get<PRESENTATION.COMPONENTS.ScaleHandler>()?.Invoke(Value(_scaleValue));
        ExecuteNext();
    }
}

/// <summary>Has tagged parts of the targets answer as they are wired to.</summary>
public sealed class SkillNode_TAGS_TargetsTagEnableDisable : SkillNodeSO
{
    public enum TargetsType { ALL, CURRENT }

    /// <summary>For CURRENT it goes on only if there was such a part.</summary>
    TargetsType _targetType;
    EnableDisableType _enableDisableType;
    TagSO _tagSO = null!;

    public override string Title => $"{_enableDisableType} tag object {_tagSO?.ID} on {_targetType}";

    public override void Execute()
    {
        if (_targetType == TargetsType.ALL)
            foreach (var target in Targets.Items.Snapshot())
                Answer(target);
        else if (!Answer(Targets.Current))
            return;
        ExecuteNext();
    }

    bool Answer(WorldTarget? target)
    {
        var isFound = false;
        if (target is not null)
            foreach (var tagObject in _tagSO.Below(target.Object))
            {
                tagObject.Invoke(_enableDisableType);
                isFound = true;
            }
        return isFound;
    }
}
