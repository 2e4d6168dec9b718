using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Tells of quests that are new, and of those that can be handed in now.</summary>
public sealed class QuestNews : QuestsFollower
{
    /// <summary>For a window that shows the quest.</summary>
    public SceneEvent<Structure> OnNewsEvent = new();
    List<QuestsSO> _questsSO = [];

    public override void Init() => Follow(_questsSO);

    protected override void OnQuestAdded(Quest quest) => Tell(quest);

    protected override void OnQuestChanged(Quest quest)
    {
        if (quest.QuestState == QuestState.READY_FOR_COMPLETE)
            Tell(quest);
    }

    void Tell(Quest quest)
    {
        var data = new Structure();
        data.Set(StructureKey.QUEST, quest);
        OnNewsEvent.Invoke(data);
    }
}
