using ENGINE;
using ENGINE.CANVAS;

namespace GAME.WINDOWS;

/// <summary>The card of one level: what the way there takes, and the travel itself.</summary>
public sealed class UI_META_PANEL_MapLevel : Follower<Stats>
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent<Level> OnShowEvent = new();

    /// <summary>The way is paid: whoever hears this leads there.</summary>
    public SceneEvent<Level> OnSelectEvent = new();

    // Whether somebody has put up a tent there
    public SceneEvent OnEnabledTrueEvent = new();
    public SceneEvent OnEnabledFalseEvent = new();

    // Whether the player is there
    public SceneEvent OnSameLevelTrueEvent = new();
    public SceneEvent OnSameLevelFalseEvent = new();

    // Whether the player has the energy for it; told anew as soon as that changes
    public SceneEvent OnCanTravelTrueEvent = new();
    public SceneEvent OnCanTravelFalseEvent = new();
    public SceneEvent OnNotEnoughEnergyEvent = new();
    Image? _image_PhotoIcon;
    LocalizationText? _text_LevelName;
    LocalizationText? _text_LevelMeters;
    LocalizationText? _text_LevelEnergy;
    LocalizationText? _text_LevelMoveEnergy;

    /// <summary>{0} is what the player has of the energy, {1} what it takes.</summary>
    LocalizationText? _text_PlayerEnergy;
    LocalizationText? _text_EnergyLeft;

    [NonSerialized] Level? _level;
    [NonSerialized] float _energyToTravel;

    /// <summary>The way is paid once a showing: while the screen gets dark one may well press again.</summary>
    [NonSerialized] bool _isPaid;

    bool CanTravel => _energyToTravel == 0 || PlayerEnergy >= _energyToTravel;
    float PlayerEnergy => Followed?.GetCurrentResultValue(BaseParameterType.ENERGY) ?? 0;

    public void Init() => OnInitEvent.Invoke();

    public void Show(Level? level)
    {
        if (level is null)
            return;
        (_level, _isPaid) = (level, false);
        Follow(Units.Instance.CurrentUnit?.Stats);
        _image_PhotoIcon?.Sprite = level.LevelSO?.Icon;
        _text_LevelName?.Set(0, level.LevelSO?.Title, false);
        SetLevelDescription();
        (level.state == LevelSO.LevelState.COMPLETE ? OnEnabledTrueEvent : OnEnabledFalseEvent).Invoke();
        TellEnergy(null);
        (level == Levels.Instance.Current ? OnSameLevelTrueEvent : OnSameLevelFalseEvent).Invoke();
        OnShowEvent.Invoke(level);
    }

    public void SetLevelDescription()
    {
        if (_level?.Stats is not { } stats)
            return;
        _energyToTravel = stats.GetCurrentValue(BaseParameterType.ENERGY);
        _text_LevelMeters?.Set(0, ItemData.TextOf(Maths.ToInt(stats.GetCurrentValue(BaseParameterType.METERS))), false);
        _text_LevelEnergy?.Set(0, ItemData.TextOf(_energyToTravel), false);
        _text_LevelMoveEnergy?.Set(0, ItemData.TextOf(stats.GetCurrentValue(BaseParameterType.ENERGY_PER_METERS)), false);
    }

    public void OnSelectButtonClick()
    {
        if (_level?.LevelSO?.SceneSO is null || _isPaid)
            return;
        if (!CanTravel)
        {
            OnNotEnoughEnergyEvent.Invoke();
            return;
        }
        _isPaid = true;
        Followed?.SubtractCurrent(new BaseParameter(BaseParameterType.ENERGY, _energyToTravel));
        OnSelectEvent.Invoke(_level);
    }

    protected override void Listen(Stats followed) => followed.OnStatsChangeEvent += TellEnergy;
    protected override void Leave(Stats followed) => followed.OnStatsChangeEvent -= TellEnergy;

    protected override void OnEnable()
    {
        base.OnEnable();
        GameEventsSystem.Listen<EVENT_LocalizationUpdate>(WhileActive, _ => Show(_level));
    }

    void TellEnergy(Stats? changed)
    {
        var left = ItemData.TextOf(MathF.Floor(PlayerEnergy));
        _text_EnergyLeft?.Set(0, left, false);
        _text_PlayerEnergy?.Set(0, left, false);
        _text_PlayerEnergy?.Set(1, ItemData.TextOf(_energyToTravel), false);
        (CanTravel ? OnCanTravelTrueEvent : OnCanTravelFalseEvent).Invoke();
    }
}
