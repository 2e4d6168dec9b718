using ENGINE.CONTENT;

namespace GAME.RPG.QUEST;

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
