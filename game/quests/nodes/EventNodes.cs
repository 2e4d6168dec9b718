using ENGINE.CONTENT;
using GAME.BEHAVIOUR.GAMEFLOW;

namespace GAME.RPG.QUEST;

/// <summary>Waits for a sign from the world.</summary>
public sealed class Q_Node_EVENTS_ExternalEvent : QuestNodeSO
{
    QuestEventSO _questEventSO = null!;
    LocalizationTextData _description = new();

    public override string Title => $"External event {_questEventSO?.ID} (awaitable)";
    public override string GetDescription(Quest quest) => _description.Text;
    public override bool WaitsForNews => true;

    /// <summary>What it waits for, and whether anybody ever gives it.</summary>
    internal string? MissingSign => Content.UsersOf(_questEventSO).All(user => user is Q_Node_EVENTS_ExternalEvent) ? _questEventSO.ID : null;

    public override void Execute()
    {
        Await<EVENT_Quest_ExternalEvent>(sign => BaseSO.IsEqual(sign.questEventSO, _questEventSO));
        Quest.UpdateQuest();
    }
}

/// <summary>Raises an event of the game's flow.</summary>
public sealed class Q_Node_EVENTS_GameBehaviourEvent : QuestNodeSO
{
    GameBehaviourEventSO _gameBehaviourEventSO = null!;

    public override string Title => $"Game behaviour event {_gameBehaviourEventSO?.ID}";

    public override void Execute()
    {
        GameEventsSystem.Trigger(new EVENT_GameBehaviourEvent(_gameBehaviourEventSO));
        ExecuteNext();
    }
}

/// <summary>Waits for an event of the game's flow.</summary>
public sealed class Q_Node_EVENTS_GameBehaviourEventListener : QuestNodeSO
{
    GameBehaviourEventSO _gameBehaviourEventSO = null!;

    public override string Title => $"Game behaviour event listener {_gameBehaviourEventSO?.ID}";
    public override bool WaitsForNews => true;

    public override void Execute()
    {
        Await<EVENT_GameBehaviourEvent>(raised => BaseSO.IsEqual(raised.gameBehaviourEventSO, _gameBehaviourEventSO));
        Quest.UpdateQuest();
    }
}

/// <summary>Raises an event that content hears by its name.</summary>
public sealed class Q_Node_EVENTS_GameEventSO : QuestNodeSO
{
    GameEventSO _gameEventSO = null!;

    public override string Title => $"Invoke game event {_gameEventSO?.ID}";

    public override void Execute()
    {
        _gameEventSO.Invoke();
        ExecuteNext();
    }
}

/// <summary>Runs what is below it at each progress of the quest. It needn't be reached for that.</summary>
public sealed class Q_Node_EVENTS_OnQuestUpdate : QuestNodeSO
{
    /// <summary>So often may its own steps call it again.</summary>
    const int MostRounds = 100;

    [NonSerialized] int _updates;
    [NonSerialized] bool _isAtWork;

    public override string Title => "On quest update";

    public override void Init(QuestSO parent)
    {
        base.Init(parent);
        (_updates, _isAtWork) = (0, false);
        var quest = Quest;
        var onUpdate = Answer<Quest>(_ => OnUpdate());
        quest.OnUpdateEvent += onUpdate;
        Life.OnEnd(() => quest.OnUpdateEvent -= onUpdate);
    }

    public override void Execute() { }

    /// <summary>Progress that its own steps make is heard after they are through.</summary>
    void OnUpdate()
    {
        _updates++;
        if (_isAtWork)
            return;
        _isAtWork = true;
        try
        {
            for (var round = 0; _updates > 0; round++)
            {
                if (round == MostRounds)
                {
                    GameLog.LogError($"Q_Node_EVENTS_OnQuestUpdate: {_parent.ID} calls itself again and again");
                    break;
                }
                _updates--;
                ExecuteNext();
            }
        }
        finally
        {
            (_updates, _isAtWork) = (0, false);
        }
    }
}
