/*
 * Changes, checks and signals quests from a graph. The quest steps find their list through
 * Quests.Get and name a quest by its QuestSO together with a QuestGiver built from _questGiverSO,
 * so the same giver must be set wherever one quest is meant. Adding, removing and invoking go on
 * to the children afterwards, whereas HasQuest may stop there and HasQuestLogic picks one of two
 * branches.
 */
using ENGINE.GRAPHS;

namespace GAME.BEHAVIOUR.GAMEFLOW;

/// <summary>Gives the player a quest, or takes it away.</summary>
public sealed class GB_Node_QUESTS_AddRemoveQuest : GameBehaviourNodeSO
{
    AddRemoveType _addRemoveType;
    QuestSO _questSO = null!;
    QuestsSO _questsSO = null!;
    UnitSO _questGiverSO = null!;

    /// <summary>Straight into the list, and nobody announces it.</summary>
    bool _silent;

    public override string Title => $"{_addRemoveType} quest {_questSO?.ID}";

    public override void Execute()
    {
        // The giver is built even when _questGiverSO is null, so adding and looking up use the
        // same form of key.
        var (list, giver) = (Quests.Get(_questsSO), new QuestGiver(_questGiverSO));
        if (_addRemoveType == AddRemoveType.ADD)
            Add(list, new Quest(_questSO) { QuestGiver = giver });
        else if (list.GetQuest(_questSO, giver) is { } quest)
            Remove(list, quest);
        // Reached even when there was no such quest to remove, so children can't take it as proof
        // of a removal.
        ExecuteNext();
    }

    void Add(Quests list, Quest quest)
    {
        if (_silent)
            list.Add(quest);
        else
            GameEventsSystem.Trigger(new EVENT_Quest_Add(quest, _questsSO));
    }

    /// <summary>
    /// Gets the quest found in the list, not a new one, so both the list and the event receive the
    /// player's own instance.
    /// </summary>
    void Remove(Quests list, Quest quest)
    {
        if (_silent)
            list.Remove(quest);
        else
            GameEventsSystem.Trigger(new EVENT_Quest_Remove(quest, _questsSO));
    }
}

/// <summary>Goes on when the player has a quest, or when not.</summary>
public sealed class GB_Node_QUESTS_HasQuest : GameBehaviourNodeSO
{
    QuestSO _questSO = null!;
    QuestsSO _questsSO = null!;
    UnitSO _questGiverSO = null!;
    bool _reverse;

    public override string Title => $"Has {(_reverse ? "NOT" : "")} quest {_questSO?.ID}";

    public override void Execute()
    {
        // Has the quest and _reverse off, or lacks it and _reverse on: these two cases go on, the
        // others end here.
        if (Quests.Get(_questsSO).HasQuest(_questSO, new QuestGiver(_questGiverSO)) != _reverse)
            ExecuteNext();
    }
}

/// <summary>Takes the first branch when the player has a quest, else the second.</summary>
public sealed class GB_Node_QUESTS_HasQuestLogic : GameBehaviourNodeSO
{
    QuestSO _questSO = null!;
    QuestsSO _questsSO = null!;
    UnitSO _questGiverSO = null!;
    ModeType _modeType;

    public override NodeFlow Flow => NodeFlow.YES_NO;
    public override string Title => $"Has quest {_questSO?.ID} (left<-true | right-> false)";

    public override void Execute()
    {
        var has = Quests.Get(_questsSO).HasQuest(_questSO, new QuestGiver(_questGiverSO));
        if (_modeType == ModeType.DEBUG)
            GameLog.Log($"GB_Node_QUESTS_HasQuestLogic: {_questSO.ID} is {has}");
        // Child 0 is the left, true branch and child 1 the right one, so the order of the children
        // matters.
        ExecuteChild(has ? 0 : 1);
    }
}

/// <summary>Gives a sign that quests may wait for.</summary>
public sealed class GB_Node_QUESTS_InvokeQuestEvent : GameBehaviourNodeSO
{
    QuestEventSO _questEventSO = null!;

    public override string Title => $"Invoke quest event {_questEventSO?.ID}";

    public override void Execute()
    {
        _questEventSO.Invoke();
        ExecuteNext();
    }
}
