using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Cards with quests that there is something new of. Each goes by itself, and says so by its row's action.</summary>
public sealed class META_UI_QuestInfoWindow : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    ScrollView _scrollView = null!;

    [NonSerialized] readonly Dictionary<Quest, Link<ScrollNode>> _quests = [];

    /// <summary>A quest that has a card already doesn't get a second one.</summary>
    public void Init(Structure? data)
    {
        if (data?.Get(StructureKey.QUEST) is not Quest quest)
            return;
        if (_quests.GetValueOrDefault(quest).Value is { } card)
        {
            card.Object.Get<META_UI_NODE_QuestInfoNode>()?.Init(quest);
            return;
        }
        _scrollView.CreateNode(quest, RemoveQuest);
        _quests[quest] = _scrollView.GetNodes().Find(node => node.GetData<Quest>() == quest && node.Object.ActiveSelf);
        OnInitEvent.Invoke();
    }

    public void RemoveQuest(object? data)
    {
        if (data is Quest quest)
            _quests.Remove(quest);
    }
}

/// <summary>Such a card: the quest's name, and what is to do now.</summary>
public sealed class META_UI_NODE_QuestInfoNode : Follower<Quest>
{
    /// <summary>It has something to show, perhaps once more.</summary>
    public SceneEvent OnInitEvent = new();
    LocalizationText _text_QuestName = null!;
    LocalizationText _text_QuestDescription = null!;

    public void Init(object? data)
    {
        if (data is not Quest quest)
            return;
        Follow(quest);
        UpdateInfo(quest);
        OnInitEvent.Invoke();
    }

    /// <summary>A quest that has only just come says what is to do a moment later.</summary>
    protected override void Listen(Quest quest) => quest.OnUpdateEvent += UpdateInfo;
    protected override void Leave(Quest quest) => quest.OnUpdateEvent -= UpdateInfo;

    void UpdateInfo(Quest quest)
    {
        _text_QuestName.Set(0, quest.QuestSO?.Title, false);
        _text_QuestDescription.Set(0, quest.RuntimeDescription.TrimEnd(), false);
    }
}
