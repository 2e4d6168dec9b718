namespace GAME.WINDOWS;

/// <summary>Base of what shows the player's quests, out of several lists, and follows them.</summary>
public abstract class QuestsFollower : Follower<List<Quests>>
{
    /// <summary>All that the lists have to show, in their order.</summary>
    protected List<Quest> All => Followed?.SelectMany(static quests => quests.Playable).ToList() ?? [];

    public abstract void Init();

    protected void Follow(List<QuestsSO> questsSO) => Follow(questsSO.ConvertAll(Quests.Get));

    protected virtual void OnQuestAdded(Quest quest) { }
    protected virtual void OnQuestRemoved(Quest quest) { }
    protected virtual void OnQuestChanged(Quest quest) { }

    protected override void Listen(List<Quests> lists) => lists.ForEach(quests =>
    {
        quests.OnQuestAdded += Add;
        quests.OnQuestRemoved += OnQuestRemoved;
        quests.OnQuestChanged += OnQuestChanged;
    });

    protected override void Leave(List<Quests> lists) => lists.ForEach(quests =>
    {
        quests.OnQuestAdded -= Add;
        quests.OnQuestRemoved -= OnQuestRemoved;
        quests.OnQuestChanged -= OnQuestChanged;
    });

    protected override void OnCreate() => PlayerData.OnSaveReplaced += BeginAnew;
    protected override void OnDestroy() => PlayerData.OnSaveReplaced -= BeginAnew;

    /// <summary>A quest may be over before everybody has heard of it.</summary>
    void Add(Quest quest)
    {
        if (All.Contains(quest))
            OnQuestAdded(quest);
    }

    void BeginAnew()
    {
        if (Followed is not null)
            Init();
    }
}
