using static GAME.RPG.QUEST.GameQuestEventSO;

namespace GAME.RPG.QUEST;

/// <summary>How far the player is in a stage of an event.</summary>
[Serializable]
public sealed class GameQuestEventStage(GameQuestEventStageSO stageSO)
{
    public enum StageState { CLOSED, OPENED }

    public int index = stageSO.index;
    public StageState state = stageSO.isOpened ? StageState.OPENED : StageState.CLOSED;

    /// <summary>The event to which it belongs, known as soon as it was asked for its stages.</summary>
    [field: NonSerialized] public GameQuestEvent? gameQuestEvent { get; internal set; }

    public GameQuestEventSO? gameQuestEventSO => gameQuestEvent?.GameQuestEventSO;

    /// <summary>None where the event no longer has such a stage.</summary>
    public GameQuestEventStageSO? gameQuestEventStageSO => gameQuestEventSO?.GetStageByIndex(index);
}

/// <summary>How far the player is in an event.</summary>
[Serializable]
public sealed class GameQuestEvent(GameQuestEventSO gameQuestEventSO)
{
    public string SOID = gameQuestEventSO.ID;
    [NonSerialized] GameQuestEventSO? _gameQuestEventSO;
    readonly List<GameQuestEventStage> _items = [];

    /// <summary>None where the content no longer has it.</summary>
    public GameQuestEventSO? GameQuestEventSO => _gameQuestEventSO ??= GameQuestEventSO.Get(SOID);

    /// <summary>One for each stage of the event, also for those that it has gained since.</summary>
    public List<GameQuestEventStage> Stages
    {
        get
        {
            foreach (var stageSO in GameQuestEventSO?.Stages ?? [])
                if (!_items.Exists(stage => stage.index == stageSO.index))
                    _items.Add(new(stageSO));
            foreach (var stage in _items)
                stage.gameQuestEvent = this;
            return _items;
        }
    }

    public GameQuestEventStage? GetStageByIndex(int index) => Stages.Find(stage => stage.index == index);
    public bool IsEqual(GameQuestEventSO gameQuestEventSO) => SOID == gameQuestEventSO.ID;
}

/// <summary>The events that the player has looked at: one registry a save.</summary>
[Serializable]
public sealed class GameQuestsEvents
{
    readonly List<GameQuestEvent> _items = [];

    public static GameQuestsEvents Instance => GameServices.GetOrCreate<GameQuestsEvents>("GAMEQUESTSEVENTS");

    /// <summary>The player's record of an event, begun at the first question for it.</summary>
    public GameQuestEvent Get(GameQuestEventSO gameQuestEventSO) => _items.Find(item => item.IsEqual(gameQuestEventSO)) ?? Add(gameQuestEventSO);

    public GameQuestEvent Add(GameQuestEventSO gameQuestEventSO)
    {
        var added = new GameQuestEvent(gameQuestEventSO);
        _items.Add(added);
        return added;
    }
}
