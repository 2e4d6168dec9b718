using ENGINE;

namespace GAME.WINDOWS;

/// <summary>The end of a stage: what it counted and paid. It opens the next one.</summary>
public sealed class META_UI_EventCompleteWindow : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent OnNextStageOpenedEvent = new();
    LocalizationText? _text_Score;
    ScrollView _scrollView = null!;

    [NonSerialized] GameQuestEvent? _gameQuestEvent;
    [NonSerialized] GameQuestEventSO.GameQuestEventStageSO? _stageSO;
    [NonSerialized] GameQuestEventStage? _nextStage;
    [NonSerialized] int _currentStageIndex, _scoreValue;

    /// <summary>Shown with what the stage's quest holds.</summary>
    public void Init(Structure? data)
    {
        // A quest that was left and taken up again may hold a copy.
        _gameQuestEvent = (data?.Get(StructureKey.GAME_QUEST_EVENT) as GameQuestEvent)?.GameQuestEventSO is { } festival ? GameQuestsEvents.Instance.Get(festival) : null;
        _currentStageIndex = data?.Get<int>(StructureKey.EVENT_STAGE_INDEX) ?? 0;
        _scoreValue = data?.Get<int>(StructureKey.EVENT_VALUE) ?? 0;
        _stageSO = _gameQuestEvent?.GameQuestEventSO?.GetStageByIndex(_currentStageIndex);
        _nextStage = _gameQuestEvent?.GetStageByIndex(_currentStageIndex + 1);
        if (_nextStage is not null)
        {
            _nextStage.state = GameQuestEventStage.StageState.OPENED;
            PlayerData.IsWorthSaving = true;
            OnNextStageOpenedEvent.Invoke();
        }
        OnInitEvent.Invoke();
    }

    public void UpdateInfo()
    {
        _text_Score?.Set(0, $"{_scoreValue}", false);
        _scrollView.CreateNodes(_stageSO?.Rewards ?? [], null);
    }
}
