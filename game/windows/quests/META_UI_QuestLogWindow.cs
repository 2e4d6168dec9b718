using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Says what is to do next: for the quest that moved last or was chosen in the book, also on another day, else for any of them.</summary>
public sealed class META_UI_QuestLogWindow : QuestsFollower
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent OnHasQuestsEvent = new();
    public SceneEvent OnDontHasQuestsEvent = new();
    LocalizationText _text_QuestHeaderLog = null!;
    LocalizationText _text_QuestLog = null!;
    List<QuestsSO> _questsSO = [];

    /// <summary>Where the save keeps which quest it was. Two logs need two.</summary>
    string _saveID = "QUEST_IN_LOG";

    [NonSerialized] Quest? _currentQuest;

    /// <summary>What a quest counts in it changes also while the quest waits for something else.</summary>
    [NonSerialized] Storage? _bag;

    public override void Init()
    {
        Follow(_questsSO);
        GetRandomQuest();
        OnInitEvent.Invoke();
    }

    public void GetRandomQuest()
    {
        var quests = All;
        var last = PlayerData.Data.GetValue<string>(_saveID);
        Turn(quests.Find(quest => quest.ID == last) ?? (quests.Count > 1 ? quests[GameRandom.GetInt(0, quests.Count)] : quests.FirstOrDefault()));
    }

    public void CheckHasQuests() => (All.Count > 0 ? OnHasQuestsEvent : OnDontHasQuestsEvent).Invoke();

    public void UpdateInfo()
    {
        _text_QuestHeaderLog.Set(0, _currentQuest?.QuestSO?.Title, false);
        _text_QuestLog.Set(0, _currentQuest?.RuntimeDescription.TrimEnd(), false);
        CheckHasQuests();
    }

    protected override void OnQuestAdded(Quest quest) => OnQuestChanged(quest);

    protected override void OnQuestChanged(Quest quest)
    {
        Turn(quest);
        UpdateInfo();
    }

    void OnQuestChosen(Quest quest)
    {
        if (All.Contains(quest))
            OnQuestChanged(quest);
    }

    /// <summary>It is out of its list already.</summary>
    protected override void OnQuestRemoved(Quest quest)
    {
        if (quest != _currentQuest)
            return;
        GetRandomQuest();
        UpdateInfo();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        GameEventsSystem.Listen<EVENT_LocalizationUpdate>(WhileActive, _ => UpdateInfo());
        GameEventsSystem.Listen<EVENT_Quest_Chosen>(WhileActive, choice => OnQuestChosen(choice.quest));
    }

    protected override void Listen(List<Quests> lists)
    {
        base.Listen(lists);
        Watch();
    }

    protected override void Leave(List<Quests> lists)
    {
        base.Leave(lists);
        LookAway();
    }

    void Tell(Quest quest) => UpdateInfo();

    void Turn(Quest? quest)
    {
        LookAway();
        _currentQuest = quest;
        if (quest is null)
            return;
        Watch();
        PlayerData.Data.SetValue(_saveID, quest.ID);
    }

    void Watch()
    {
        _bag = Units.Instance.CurrentUnit?.Storage;
        _bag?.OnStorageUpdate += UpdateInfo;
        _currentQuest?.OnUpdateEvent += Tell;
    }

    void LookAway()
    {
        _bag?.OnStorageUpdate -= UpdateInfo;
        _currentQuest?.OnUpdateEvent -= Tell;
    }
}
