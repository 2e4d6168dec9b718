/*
 * Shows one quest and lets the player hand it in. Init follows the quest, writes its texts, fills
 * three lists through QuestLists.Show and tells by events which kinds the quest has. From then on
 * the quest's own updates and language changes rewrite only the texts; the lists wait for the next
 * Init. UpdateInfo tells whether the quest is ready to be handed in, and the button moves a ready
 * one to AWAIT_COMPLETION.
 */
using ENGINE;
using ENGINE.CANVAS;

namespace GAME.WINDOWS;

/// <summary>The page of a quest: what it is about, how far it is, and what it pays. Here one hands it in.</summary>
public sealed class META_UI_PANEL_QuestBookInfo : Follower<Quest>
{
    public SceneEvent OnInitEvent = new();

    // Whether it wants things, is about somebody, and pays.
    public SceneEvent OnItemQuestTypeTrueEvent = new();
    public SceneEvent OnItemQuestTypeFalseEvent = new();
    public SceneEvent OnEnemyQuestTypeTrueEvent = new();
    public SceneEvent OnEnemyQuestTypeFalseEvent = new();
    public SceneEvent OnRewardQuestTypeTrueEvent = new();
    public SceneEvent OnRewardQuestTypeFalseEvent = new();
    public SceneEvent OnCanCompleteTrueEvent = new();
    public SceneEvent OnCanCompleteFalseEvent = new();

    /// <summary>It was handed in. Its graph has paid by now, or wants more.</summary>
    public SceneEvent OnCompleteEvent = new();
    Image? _image_Icon;
    LocalizationText _text_Header = null!;
    LocalizationText _text_Description = null!;

    /// <summary>What is to do now.</summary>
    LocalizationText _text_Runtime = null!;
    ScrollView _rewardsScrollView = null!;
    ScrollView _enemysScrollView = null!;
    ScrollView _itemsScrollView = null!;

    public void Init(Quest quest)
    {
        // Comes first, since UpdateInfo and the button work on Followed, and a listener of
        // OnInitEvent may call on either.
        Follow(quest);
        _image_Icon?.Sprite = quest.QuestSO?.Icon;
        ShowTexts(quest);
        var (hasItems, hasEnemies, hasRewards) = QuestLists.Show(quest, _itemsScrollView, _enemysScrollView, _rewardsScrollView);
        (hasItems ? OnItemQuestTypeTrueEvent : OnItemQuestTypeFalseEvent).Invoke();
        (hasEnemies ? OnEnemyQuestTypeTrueEvent : OnEnemyQuestTypeFalseEvent).Invoke();
        (hasRewards ? OnRewardQuestTypeTrueEvent : OnRewardQuestTypeFalseEvent).Invoke();
        OnInitEvent.Invoke();
    }

    public void UpdateInfo() => (Followed?.QuestState == QuestState.READY_FOR_COMPLETE ? OnCanCompleteTrueEvent : OnCanCompleteFalseEvent).Invoke();

    public void OnCompleteButtonClick()
    {
        if (Followed is not { QuestState: QuestState.READY_FOR_COMPLETE } quest)
            return;
        // Done before the event, so listeners meet the quest after the change. Once it is out of
        // READY_FOR_COMPLETE, a second click stops at the check above.
        quest.SetState(QuestState.AWAIT_COMPLETION);
        OnCompleteEvent.Invoke();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        GameEventsSystem.Listen<EVENT_LocalizationUpdate>(WhileActive, _ => ShowTexts(Followed));
    }

    /// <summary>
    /// A named method, so that Leave removes the very handler added here.
    /// </summary>
    protected override void Listen(Quest quest) => quest.OnUpdateEvent += ShowTexts;
    protected override void Leave(Quest quest) => quest.OnUpdateEvent -= ShowTexts;

    void ShowTexts(Quest? quest)
    {
        _text_Header.Set(0, quest?.QuestSO?.Title, false);
        _text_Description.Set(0, quest?.Description, false);
        // With no quest the null check skips TrimEnd as well, and the text is set to null.
        _text_Runtime.Set(0, quest?.RuntimeDescription.TrimEnd(), false);
    }
}
