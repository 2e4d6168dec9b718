using ENGINE;
using ENGINE.CANVAS;

namespace GAME.WINDOWS;

/// <summary>How much experience the player has just gained.</summary>
public sealed class META_UI_UnitExpirienceWindow : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    LocalizationText _text_Expirience = null!;

    public void Init(Structure? data)
    {
        if (data?.Get(StructureKey.UNIT_EXPIRIENCE_DATA) is not EVENT_OnUnitExpirience { isRest: false } gained)
            return;
        _text_Expirience.Set(0, $"{gained.expirience}", false);
        OnInitEvent.Invoke();
    }
}

/// <summary>The same for a calling. What comes while it is on the screen is added up.</summary>
public sealed class META_UI_SpecializationExpirienceWindow : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    Image _image_Icon = null!;
    LocalizationText? _text_Name;
    LocalizationText _text_Expirience = null!;

    [NonSerialized] float _expirience;
    [NonSerialized] SpecializationSO? _calling;

    public void Init(Structure? data)
    {
        if (data?.Get(StructureKey.SPECIALIZATION_EXPIRIENCE_DATA) is not EVENT_OnUnitSpecializationExpirience { isRest: false } gained)
            return;
        if (_calling != gained.source.SpecializationSO)
            _expirience = 0;
        _calling = gained.source.SpecializationSO;
        _expirience += gained.expirience;
        _image_Icon.Sprite = _calling?.Icon;
        _text_Name?.Set(0, _calling?.Title, false);
        _text_Expirience.Set(0, $"{_expirience}", false);
        OnInitEvent.Invoke();
    }

    public void ResetExpirience() => _expirience = 0;
}
