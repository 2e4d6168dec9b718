using ENGINE;
using ENGINE.CANVAS;

namespace GAME.WINDOWS;

/// <summary>One of the player's callings has reached a level, which opens new things to learn.</summary>
public sealed class META_UI_SpecializationLevelupWindow : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    Image _image_Icon = null!;
    LocalizationText _text_Name = null!;
    LocalizationText _text_Level = null!;
    ScrollView _scrollView = null!;

    public void Init(Structure? data)
    {
        if (data?.Get(StructureKey.DATA) is not EVENT_OnSpecializationLevelUp { source: var specialization, level: var level })
            return;
        _image_Icon.Sprite = specialization.SpecializationSO?.Icon;
        _text_Name.Set(0, specialization.SpecializationSO?.Title, false);
        _text_Level.Set(0, $"{level}", false);
        _scrollView.CreateNodes(specialization.GetSOByLevel(level)?.parameters ?? [], null);
        specialization.Notification.Flag = true;
        OnInitEvent.Invoke();
    }
}

/// <summary>One of those things.</summary>
public sealed class META_UI_SpecializationNewSkillNode : SceneComponent
{
    Image _image_Icon = null!;

    public void Init(object? data) => _image_Icon.Sprite = (data as SpecializationParameterStruct)?.parameterSO.Icon;
}
