using ENGINE.CONTENT;

namespace GAME.DIALOGUES;

/// <summary>Gives the player a quest, or takes it back.</summary>
public sealed class CS_Node_QUESTS_AddRemoveQuest : DialogueNodeSO
{
    QuestSO _questSO = null!;
    QuestsSO _questsSO = null!;
    UnitSO _questGiverSO = null!;
    AddRemoveType _addRemoveType;

    public override string Title => $"{_addRemoveType} {_questSO?.ID}";

    public override void Execute()
    {
        var (list, giver) = (Quests.Get(_questsSO), new QuestGiver(_questGiverSO));
        if (_addRemoveType == AddRemoveType.ADD)
            list.Add(new Quest(_questSO) { QuestGiver = giver });
        else
            list.Remove(list.GetQuest(_questSO, giver));
        ExecuteNext();
    }
}

/// <summary>Goes on when the player has a quest, or when not.</summary>
public sealed class CS_Node_QUESTS_HasQuest : DialogueNodeSO
{
    QuestSO _questSO = null!;
    UnitSO _questGiverSO = null!;
    QuestsSO _questListSO = null!;
    bool _reverse;

    public override string Title => $"Has {(_reverse ? "not" : "")} quest {_questSO?.ID}";
    public override bool GoesOn => Quests.Get(_questListSO).HasQuest(_questSO, new QuestGiver(_questGiverSO)) != _reverse;

    public override void Execute()
    {
        if (GoesOn)
            ExecuteNext();
    }
}
