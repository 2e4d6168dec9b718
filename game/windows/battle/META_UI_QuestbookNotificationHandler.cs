using ENGINE;

namespace GAME.WINDOWS;

/// <summary>A mark for as long as a quest can be handed in.</summary>
public sealed class META_UI_QuestbookNotificationHandler : QuestsFollower
{
    public SceneEvent OnShowEvent = new();
    public SceneEvent OnHideEvent = new();
    List<QuestsSO> _questsSO = [];

    public override void Init()
    {
        Follow(_questsSO);
        CheckQuestsStates();
    }

    public void CheckQuestsStates() => UpdateInfo(All.Exists(static quest => quest.QuestState is QuestState.READY_FOR_COMPLETE or QuestState.AWAIT_COMPLETION));

    public void UpdateInfo(bool flag) => (flag ? OnShowEvent : OnHideEvent).Invoke();

    protected override void OnCreate()
    {
        base.OnCreate();
        Init();
    }

    /// <summary>A quest that is handed in mostly leaves its list in the same moment.</summary>
    protected override void OnQuestRemoved(Quest quest) => CheckQuestsStates();
    protected override void OnQuestChanged(Quest quest) => CheckQuestsStates();
}
