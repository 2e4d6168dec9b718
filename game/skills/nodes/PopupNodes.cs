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
