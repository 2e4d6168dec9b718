using ENGINE;

namespace GAME.WINDOWS;

/// <summary>A stop on the way: whether one has found another level, and whether this one goes on.</summary>
public sealed class META_UI_MoveNextWindow : SceneComponent
{
    // Where the level's flow notes what was found, how far one may go, and how far one is.
    const string _levelSaveID = StructureKey.HIDDEN_LEVEL;
    const string _counterMaxID = StructureKey.SAVE_COUNTER_MAX_1;
    const string _counterCurrentID = StructureKey.COUNTER_1;

    public SceneEvent OnInitEvent = new();

    // Whether to go on without a question from now on
    public SceneEvent OnAutoContinueTrueEvent = new();
    public SceneEvent OnAutoContinueFalseEvent = new();

    // Whether this level goes on
    public SceneEvent OnCanMoveForwardTrueEvent = new();
    public SceneEvent OnCanMoveForwardFalseEvent = new();

    // Carry what the new level is called
    public SceneEvent<string> OnNewLevelTrueEvent = new();
    public SceneEvent<string> OnNewLevelFalseEvent = new();
    public SceneEvent<LevelSO> OnNextLevelSelectEvent = new();

    [NonSerialized] LevelSO? _levelSO;
    [NonSerialized] Structure? _data;

    public void Init(Structure? data) => (_data, _levelSO) = (data, null);

    public void InitAfterShowed()
    {
        _levelSO = _data?.Get(_levelSaveID) as LevelSO;
        if (_levelSO is not null)
            OnNewLevelTrueEvent.Invoke(_levelSO.Title);
        else
            OnNewLevelFalseEvent.Invoke("");
        var isAtEnd = _data?.Contain(_counterMaxID) == true && _data.Contain(_counterCurrentID) && _data.Get<int>(_counterCurrentID) >= _data.Get<int>(_counterMaxID);
        (isAtEnd ? OnCanMoveForwardFalseEvent : OnCanMoveForwardTrueEvent).Invoke();
        OnInitEvent.Invoke();
    }

    public void OnAutoContinue(bool value) => (value ? OnAutoContinueTrueEvent : OnAutoContinueFalseEvent).Invoke();

    public void OnNextLevelButtonClick()
    {
        if (_levelSO is not null)
            OnNextLevelSelectEvent.Invoke(_levelSO);
    }

    protected override void OnEnable() => GameEventsSystem.Listen<EVENT_LocalizationUpdate>(WhileActive, _ => InitAfterShowed());
}
