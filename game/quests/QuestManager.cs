using ENGINE;
using ENGINE.CONTENT;

namespace GAME.RPG.QUEST;

/// <summary>Runs the quests of one list: each that isn't over has a runner in the scene.</summary>
public sealed class QuestManager : SelfStarter, IChecked
{
    public SceneEvent OnInitEvent = new();

    /// <summary>Somebody asked for a quest, and the list took it. It runs already.</summary>
    public SceneEvent<Quest> OnQuestFirstTimeAddEvent = new();

    /// <summary>A quest has got its runner, also one that the save brought.</summary>
    public SceneEvent<QuestTree> OnQuestAddEvent = new();

    /// <summary>A runner is about to go.</summary>
    public SceneEvent<QuestTree> OnQuestRemoveEvent = new();

    /// <summary>Where the runners hang.</summary>
    SceneObject? _container;
    QuestsSO _questsSO = null!;
    ModeType _modeType;

    [NonSerialized] Quests? _quests;
    [NonSerialized] readonly List<QuestTree> _runners = [];

    protected override void Begin() => Init();

    /// <summary>Takes up the list of the loaded save. Called again, it leaves alone what runs, and removes runners of quests that are no longer listed.</summary>
    public void Init()
    {
        Trace($"QuestManager: Init {_questsSO.ID}");
        SubscribeEvents(false);
        _quests = Quests.Get(_questsSO);
        foreach (var runner in _runners.FindAll(runner => runner.Quest is null || !_quests.QuestList.Contains(runner.Quest)))
            Remove(runner);
        SubscribeEvents(true);
        foreach (var quest in _quests.QuestList.ToArray())
            if (_quests.QuestList.Contains(quest))
                OnQuestAdded(quest);
        OnInitEvent.Invoke();
    }

    public bool ContainQuestType(QuestSO questSO, QuestGiver questGiver) => _quests?.GetQuest(questSO, questGiver) is not null;

    protected override void OnEnable()
    {
        GameEventsSystem.Listen<EVENT_Quest_Add>(WhileActive, OnQuestAddEventRise);
        GameEventsSystem.Listen<EVENT_Quest_Remove>(WhileActive, OnQuestRemoveEventRise);
        SubscribeEvents(true);
        PlayerData.OnSaveReplaced += BeginAnew;
    }

    protected override void OnDisable()
    {
        SubscribeEvents(false);
        PlayerData.OnSaveReplaced -= BeginAnew;
    }

    void BeginAnew()
    {
        if (_quests is not null)
            Init();
    }

    void SubscribeEvents(bool value)
    {
        if (_quests is null)
            return;
        _quests.OnQuestAdded -= OnQuestAdded;
        _quests.OnQuestRemoved -= OnQuestRemoved;
        if (!value)
            return;
        _quests.OnQuestAdded += OnQuestAdded;
        _quests.OnQuestRemoved += OnQuestRemoved;
    }

    void OnQuestAddEventRise(EVENT_Quest_Add request)
    {
        Trace($"QuestManager: Add quest {request.quest?.SOID}  {request.questSO?.ID} List: {request.questList?.ID} Giver: {request.questGiver}");
        if (_quests is null || !IsFor(request.questList))
            return;
        var quest = request.quest ?? new Quest(request.questSO!) { QuestGiver = request.questGiver };
        if (_quests.Add(quest))
            OnQuestFirstTimeAddEvent.Invoke(quest);
    }

    void OnQuestRemoveEventRise(EVENT_Quest_Remove request)
    {
        Trace($"QuestManager: Remove quest {request.quest?.SOID}  {request.questSO?.ID} List: {request.questList?.ID} Giver: {request.questGiver}");
        if (_quests is not null && IsFor(request.questList))
            _quests.Remove(request.quest ?? _quests.GetQuest(request.questSO, request.questGiver));
    }

    void OnQuestAdded(Quest quest)
    {
        if (quest.IsComplete || _runners.Exists(runner => runner.Quest == quest))
            return;
        Trace($"Quest tree added: {quest.SOID}");
        if (quest.QuestSO is not { } questSO)
            GameLog.LogError($"Failed to add quest - SOID {quest.SOID} - is not found!");
        else if (questSO.Prefab?.Create(_container ?? Object).Get<QuestTree>() is not { } runner)
            Log.Error($"QuestManager: {quest.SOID} has no template with a QuestTree!", this);
        else
        {
            _runners.Add(runner);
            runner.Init(quest, true);
            // It may be over already.
            if (_runners.Contains(runner))
                OnQuestAddEvent.Invoke(runner);
        }
    }

    void OnQuestRemoved(Quest quest)
    {
        Trace($"Quest tree removed: {quest.SOID}");
        if (_runners.Find(runner => runner.Quest == quest) is { } runner)
            Remove(runner);
    }

    /// <summary>What is to follow on a quest's end still happens: its runner stays until the end of the frame.</summary>
    void Remove(QuestTree runner)
    {
        _runners.Remove(runner);
        OnQuestRemoveEvent.Invoke(runner);
        if (runner.Quest is { IsComplete: false })
            runner.Drop();
        runner.Object.Destroy();
    }

    public void Check(Problems problems)
    {
        if (StartsByItself)
            problems.Add("quests would begin while the last level is still the current one: let LevelManager.OnLevelInitEvent call Init()");
    }

    bool IsFor(QuestsSO? questsSO) => questsSO is null || BaseSO.IsEqual(questsSO, _questsSO);

    void Trace(string text)
    {
        if (_modeType == ModeType.DEBUG)
            GameLog.Log(text);
    }
}
