using ENGINE;
using ENGINE.CANVAS;
using GAME.DATA;

namespace GAME.WINDOWS;

/// <summary>The player's quests, list by list. One of them is always chosen.</summary>
public sealed class META_UI_QuestBookWindow : QuestsFollower
{
    public SceneEvent OnInitEvent = new();

    // Whether the player has any.
    public SceneEvent OnHasQuestsEvent = new();
    public SceneEvent OnDontHasQuestsEvent = new();
    TreeView _treeView = null!;

    /// <summary>The lists that are shown, in this order.</summary>
    List<QuestsSO> _questsListSO = [];

    [NonSerialized] Quest? _chosen;

    /// <summary>Opens at a quest that can be handed in, else where the player left off.</summary>
    public override void Init()
    {
        Follow(_questsListSO);
        _chosen = All.Find(static quest => quest.QuestState == QuestState.READY_FOR_COMPLETE) ?? _chosen;
        OnInitEvent.Invoke();
    }

    public void UpdateInfo()
    {
        _treeView.CreateNodes(GetTreeData(), row => _chosen = QuestOf(row) ?? _chosen);
        (All.Count > 0 ? OnHasQuestsEvent : OnDontHasQuestsEvent).Invoke();
        var rows = _treeView.Object.GetAllBelow<TreeNode>(alsoInactive: true).FindAll(static row => QuestOf(row.GetData<object>()) is not null);
        (rows.Find(row => QuestOf(row.GetData<object>()) == _chosen) ?? rows.FirstOrDefault())?.OnAction();
    }

    public DataTree<Structure> GetTreeData()
    {
        var tree = new DataTree<Structure>();
        foreach (var quests in Followed ?? [])
        {
            var branch = tree.Add(Row(quests, null));
            foreach (var quest in quests.Playable)
                branch.Add(Row(quests, quest));
        }
        return tree;
    }

    protected override void OnQuestAdded(Quest quest) => UpdateInfo();
    protected override void OnQuestRemoved(Quest quest) => UpdateInfo();
    protected override void OnQuestChanged(Quest quest) => UpdateInfo();

    internal static Quest? QuestOf(object? row) => (row as Structure)?.Get(StructureKey.QUEST) as Quest;

    static Structure Row(Quests quests, Quest? quest)
    {
        var row = new Structure();
        row.Set(StructureKey.QUESTS, quests);
        if (quest is not null)
            row.Set(StructureKey.QUEST, quest);
        return row;
    }
}

/// <summary>A list of quests in the book.</summary>
public sealed class META_UI_NODE_QuestGroupNode : SceneComponent
{
    LocalizationText _text_Header = null!;

    public void Init(object? data) => _text_Header.Set(0, ((data as Structure)?.Get(StructureKey.QUESTS) as Quests)?.QuestListSO?.Title, false);
}

/// <summary>A quest in the book: chosen for its page, or dropped.</summary>
public sealed class META_UI_NODE_QuestTreeNode : SceneComponent
{
    public SceneEvent<Quest> OnSelectEvent = new();

    /// <summary>It no longer runs: it waits for whoever hands it in, or is over.</summary>
    public SceneEvent OnReadyToCompleteTrueEvent = new();
    public SceneEvent OnReadyToCompleteFalseEvent = new();
    Image? _image_Icon;
    LocalizationText _text_Header = null!;
    public SceneEvent<bool> OnQuestCanBeDeleteEvent = new();
    public SceneEvent OnQuestRemovedEvent = new();
    Color _runningStateColor = Color.White;
    Color _readyToCompleteStateColor = Color.White;

    [NonSerialized] Quest? _quest;

    bool CanBeDeleted => _quest?.QuestSO?.QuestDeleteType == QuestSO.QuestDeleteConditionType.CAN_BE_DELETE;

    public void Init(object? data)
    {
        _quest = META_UI_QuestBookWindow.QuestOf(data);
        if (_quest is null)
            return;
        _image_Icon?.Sprite = _quest.QuestSO?.Icon;
        var isRunning = _quest.QuestState == QuestState.RUNNING;
        (isRunning ? OnReadyToCompleteFalseEvent : OnReadyToCompleteTrueEvent).Invoke();
        OnQuestCanBeDeleteEvent.Invoke(CanBeDeleted);
        _text_Header.Set(0, TextUtils.Color(_quest.QuestSO?.Title ?? "", isRunning ? _runningStateColor : _readyToCompleteStateColor), false);
    }

    public void OnSelectButtonClick()
    {
        if (_quest is null)
            return;
        OnSelectEvent.Invoke(_quest);
        GameEventsSystem.Trigger(new EVENT_Quest_Chosen(_quest));
    }

    public void OnRemoveQuestButtonClick()
    {
        if (_quest is null || !CanBeDeleted)
            return;
        QuestSO.RemoveQuest(_quest, null);
        OnQuestRemovedEvent.Invoke();
    }
}
