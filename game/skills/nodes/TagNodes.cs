using ENGINE;
using ENGINE.DRAWING;

namespace GAME.RPG.SKILLS.EDITOR;

/// <summary>Shows a text over whoever uses the skill, over the current target or where the skill is.</summary>
public sealed class SkillNode_POPUP_ShowUIPopup : SkillNodeSO
{
    public enum PositionType { SELF, TARGET, RANDOM, POINT }

    LocalizationTextData _textData = new();

    /// <summary>RANDOM and POINT mean the skill itself.</summary>
    PositionType _positionType;
    PopupType _popupType;
    PopupUISO? _popupUISO;
    WorldPopupSO? _normalWorldPopupSO;
    Sprite? _popupIcon;
    Color _textColor = Color.White;
    Vector3 _staticPositionOffset;
    bool _randomOffset;
    Vector3 _minOffset;
    Vector3 _maxOffset;

    public override string Title => $"Show {_popupType} popup text";
    public override bool PilesUp => true;

    public override void Execute()
    {
        if (GetTransform() is { } anchor)
            ShowText(TextUtils.Color(_textData.Text, _textColor), anchor);
        ExecuteNext();
    }

    void ShowText(string text, SceneObject anchor)
    {
        var offset = _randomOffset ? _staticPositionOffset + GameRandom.GetRandomPointFromVectors(_minOffset, _maxOffset) : _staticPositionOffset;
        if (_popupType == PopupType.UI)
            _popupUISO?.Show(anchor, new() { text = text, icon = _popupIcon, offset = new(offset.X, offset.Y) }, null);
        else if (_normalWorldPopupSO is not null)
            GameEventsSystem.Trigger(new EVENT_SpawnWorldPopup(_normalWorldPopupSO, text, anchor.Position + offset, anchor.Rotation, null));
    }

    SceneObject? GetTransform() => _positionType switch
    {
        PositionType.SELF => Source?.SceneObject,
        PositionType.TARGET => Targets.Current?.Object,
        _ => WorldSkill.Object,
    };
}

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
