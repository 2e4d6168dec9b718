using ENGINE;
using ENGINE.CONTENT;
using ENGINE.GRAPHS;

namespace GAME.RPG.QUEST;

/// <summary>Gives the player another quest, unless they have it from such a giver.</summary>
public sealed class Q_Node_QUESTS_AddQuest : QuestNodeSO
{
    QuestSO _questSO = null!;
    UnitSO _questGiverSO = null!;
    QuestsSO _questListSO = null!;

    public override NodeFlow Flow => NodeFlow.PASSED_OVER;
    public override string Title => $"Add quest {_questSO?.ID}";

    public override void Execute()
    {
        var giver = new QuestGiver(_questGiverSO);
        if (!Quests.Get(_questListSO).HasQuest(_questSO, giver))
            GameEventsSystem.Trigger(new EVENT_Quest_Add(_questSO, giver, _questListSO));
    }
}

/// <summary>Takes a quest away, and leaves its state as it is.</summary>
public sealed class Q_Node_QUESTS_RemoveQuest : QuestNodeSO, IChecked
{
    /// <summary>The quest that runs, or the one named below.</summary>
    public enum RemoveQuestType { SELF, EXACT }

    RemoveQuestType _removeQuestType;
    QuestSO? _questSO;
    UnitSO? _questGiverSO;

    /// <summary>Where it is removed. The running quest leaves all lists if this stays empty.</summary>
    QuestsSO? _questListSO;
    ModeType _modeType;

    public override NodeFlow Flow => NodeFlow.PASSED_OVER;
    public override string Title => $"Remove quest {_questSO?.ID}";
    public override bool EndsQuest => _removeQuestType == RemoveQuestType.SELF;

    public override void Execute()
    {
        if (_removeQuestType == RemoveQuestType.SELF)
            QuestSO.RemoveQuest(Quest, _questListSO);
        else if (Quests.Get(_questListSO!).GetQuest(_questSO, new(_questGiverSO!)) is { } quest)
            QuestSO.RemoveQuest(quest, _questListSO);
        else if (_modeType == ModeType.DEBUG)
            GameLog.LogError($"Q_Node_QUESTS_RemoveQuest: {_questSO?.ID} - quest is NULL!");
    }

    public void Check(Problems problems)
    {
        if (_removeQuestType == RemoveQuestType.EXACT && (_questSO is null || _questGiverSO is null || _questListSO is null))
            problems.Add("to remove another quest, say questSO, questGiverSO and questListSO");
    }
}

/// <summary>Ends its branch.</summary>
public sealed class Q_Node_QUESTS_ClearQuest : QuestNodeSO
{
    public override NodeFlow Flow => NodeFlow.END;
    public override string Title => "Clear quest";
    public override void Execute() { }
}

/// <summary>Goes on when a list has a quest, or when it hasn't; or waits for that. Whoever gave the quest.</summary>
public sealed class Q_Node_QUESTS_ContainQuest : AwaitingNode
{
    public enum LogicType { SINGLE, AWAIT }

    LogicType _logicType;
    QuestSO _questSO = null!;
    QuestsSO _questsSO = null!;

    /// <summary>For SINGLE: goes on without it.</summary>
    bool _reverse;

    /// <summary>For AWAIT: waits until the list has it, or with false until it is gone.</summary>
    bool _awaitValue;

    public override NodeFlow Flow => NodeFlow.ALL;
    public override string Title => $"{_logicType}: {(_reverse ? "Not c" : "C")}ontain quest {_questSO?.ID}?";

    protected override bool Waits => _logicType == LogicType.AWAIT;
    protected override bool Holds() => Quests.Get(_questsSO).HasQuest(_questSO) == (Waits ? _awaitValue : !_reverse);

    protected override void Choose(bool holds)
    {
        if (holds)
            ExecuteNext();
    }

    protected override void Watch(Lifetime until, Action changed)
    {
        var quests = Quests.Get(_questsSO);
        quests.OnQuestAdded += OnChange;
        quests.OnQuestRemoved += OnChange;
        until.OnEnd(() =>
        {
            quests.OnQuestAdded -= OnChange;
            quests.OnQuestRemoved -= OnChange;
        });

        void OnChange(Quest _) => changed();
    }
}

/// <summary>Asks for the state of the running quest, or waits for it: for the player to hand it in.</summary>
public sealed class Q_Node_QUESTS_ContainQuestState : AwaitingNode
{
    QuestState _questState;
    bool _waitUntilTrue;

    public override string Title => $"Contain quest state {_questState} (left<-true | right -> false)";

    protected override bool Waits => _waitUntilTrue;
    protected override bool Holds() => Quest.QuestState == _questState;

    protected override void Watch(Lifetime until, Action changed)
    {
        var quest = Quest;
        quest.OnStateChangeEvent += OnChange;
        until.OnEnd(() => quest.OnStateChangeEvent -= OnChange);

        void OnChange(Quest _) => changed();
    }
}

/// <summary>Runs what is below it when the quest leaves a list. It needn't be reached for that.</summary>
public sealed class Q_Node_QUESTS_OnQuestRemoveEvent : QuestNodeSO
{
    public override string Title => "On quest remove event";

    public override void Init(QuestSO parent)
    {
        base.Init(parent);
        var quest = Quest;
        var onRemove = Answer<Quest>(_ => ExecuteNext());
        quest.OnRemoveEvent += onRemove;
        Life.OnEnd(() => quest.OnRemoveEvent -= onRemove);
    }

    public override void Execute() { }
}

/// <summary>Where a later run goes on. Saves remember its name.</summary>
[Named]
public sealed class Q_Node_QUESTS_SavePoint : QuestNodeSO
{
    public override string Title => "Save point";

    public override void Execute()
    {
        Quest.LastSavePointGUID = guid;
        PlayerData.IsWorthSaving = true;
        Quest.UpdateQuest();
        ExecuteNext();
    }
}

/// <summary>Says how the quest stands. Once it is completed or has failed, it leaves its list at once.</summary>
public sealed class Q_Node_QUESTS_SetQuestState : QuestNodeSO
{
    QuestState _questState;

    public override NodeFlow Flow => NodeFlow.PASSED_OVER;
    public override string Title => $"{_questState} quest";
    public override bool EndsQuest => _questState is QuestState.FAILED or QuestState.COMPLETED;

    public override void Execute() => Quest.SetState(_questState);
}
