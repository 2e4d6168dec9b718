namespace GAME.RPG.QUEST;

/// <summary>Which quests the player has ever ended, and how.</summary>
[Serializable]
public sealed class QuestsInfo
{
    readonly List<string> _completedQuestsSOID = [];
    readonly List<string> _failedQuestsSOID = [];

    /// <summary>That of the loaded save.</summary>
    public static QuestsInfo Instance => GameServices.GetOrCreate<QuestsInfo>("QUESTS_INFOS");

    public List<string> CompletedQuestsSOID => _completedQuestsSOID;

    public void AddCompleted(string SOID) => Note(_completedQuestsSOID, SOID);
    public void AddFailed(string SOID) => Note(_failedQuestsSOID, SOID);

    static void Note(List<string> quests, string SOID)
    {
        if (!quests.Contains(SOID))
            quests.Add(SOID);
    }
}
