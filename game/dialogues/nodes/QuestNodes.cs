using ENGINE.CONTENT;

namespace GAME.DIALOGUES;

/// <summary>Gives the player a quest, or takes it back.</summary>
public sealed class CS_Node_QUESTS_AddRemoveQuest : DialogueNodeSO, IChecked
{
    public enum QuestType { QUEST, GENERATOR }

    QuestType _questType;

    /// <summary>For QUEST: which, for which list, and whose.</summary>
    QuestSO? _questSO;
    QuestsSO? _questsSO;
    UnitSO? _questGiverSO;

    /// <summary>For GENERATOR. It knows all of that.</summary>
    QuestGeneratorSO? _questGeneratorSO;
    AddRemoveType _addRemoveType;

    public override string Title => $"{_addRemoveType} {Asked.Quest?.ID}";

    (QuestSO? Quest, QuestsSO? List, UnitSO? Giver) Asked => _questType == QuestType.GENERATOR
        ? (_questGeneratorSO?.QuestSO, _questGeneratorSO?.QuestsSO, _questGeneratorSO?.QuestGiverSO)
        : (_questSO, _questsSO, _questGiverSO);

    public override void Execute()
    {
        var list = Quests.Get(Asked.List!);
        if (_addRemoveType == AddRemoveType.REMOVE)
            list.Remove(list.GetQuest(Asked.Quest, new(Asked.Giver!)));
        else
            list.Add(_questType == QuestType.GENERATOR ? _questGeneratorSO!.Generate() : new Quest(_questSO!) { QuestGiver = new(_questGiverSO!) });
        ExecuteNext();
    }

    public void Check(Problems problems)
    {
        if (Asked is not (not null, not null, not null))
            problems.Add(_questType == QuestType.GENERATOR ? "it needs a questGeneratorSO" : "it needs a questSO, a questsSO and a questGiverSO");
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
    internal override (object What, bool IsReverse)? Condition => ((_questSO, _questGiverSO, _questListSO), _reverse);
    public override bool GoesOn => Quests.Get(_questListSO).HasQuest(_questSO, new QuestGiver(_questGiverSO)) != _reverse;

    public override void Execute()
    {
        if (GoesOn)
            ExecuteNext();
    }
}
