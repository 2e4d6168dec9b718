/*
 * Presents an offered quest, in full on a panel and in short as a list row. Both keep the quest
 * given to Init and hand it on through an event when clicked; they don't take it off any list
 * themselves. The panel gets what is wanted and paid as text from QuestLists.Tell, while the row
 * has QuestLists.Show fill three scroll views.
 */
using ENGINE;
using ENGINE.CANVAS;

namespace GAME.WINDOWS;

/// <summary>An offer, to be read and taken.</summary>
public sealed class META_UI_PANEL_QuestInfo : SceneComponent
{
    public SceneEvent OnInitEvent = new();

    /// <summary>The player takes it.</summary>
    public SceneEvent<Quest> OnSelectQuestEvent = new();
    LocalizationText _text_Header = null!;
    LocalizationText _text_Description = null!;

    // Whoever wants it done.
    Image? _image_Giver;
    LocalizationText? _text_Giver;

    // What they want for it, and what they pay.
    LocalizationText? _text_Wanted;
    LocalizationText? _text_Paid;

    [NonSerialized] Quest? _quest;

    public void Init(Quest quest)
    {
        _quest = quest;
        // Finding no unit is allowed: picture and name are then set to null, so nothing of the
        // last giver stays.
        var giver = UnitSO.Get(quest.QuestGiver?.SOID ?? "");
        _image_Giver?.Sprite = giver?.Icon;
        _text_Giver?.Set(0, giver?.Title, false);
        _text_Header.Set(0, quest.QuestSO?.Title, false);
        _text_Description.Set(0, quest.Description, false);
        var (wanted, paid) = QuestLists.Tell(quest);
        _text_Wanted?.Set(0, wanted, false);
        _text_Paid?.Set(0, paid, false);
        OnInitEvent.Invoke();
    }

    public void OnSelectButtonClick()
    {
        if (_quest is not null)
            OnSelectQuestEvent.Invoke(_quest);
    }

    /// <summary>
    /// The texts are fetched in Init, so a change of language runs it again with the same quest.
    /// OnInitEvent fires anew too, and its listeners must bear repeats. Before the first Init there
    /// is nothing to redo.
    /// </summary>
    protected override void OnEnable() => GameEventsSystem.Listen<EVENT_LocalizationUpdate>(WhileActive, _ =>
    {
        if (_quest is not null)
            Init(_quest);
    });
}

/// <summary>An offer in its list.</summary>
public sealed class META_UI_NODE_GeneratedQuestNode : SceneComponent
{
    public SceneEvent<Quest> OnQuestSelectEvent = new();
    public SceneEvent<int> OnQuestDifficultEvent = new();

    // Whether things are wanted.
    public SceneEvent OnItemQuestTypeTrueEvent = new();
    public SceneEvent OnItemQuestTypeFalseEvent = new();
    LocalizationText _text_QuestTitle = null!;
    LocalizationText? _text_QuestDescription;
    ScrollView _rewardsScrollView = null!;
    ScrollView _enemysScrollView = null!;
    ScrollView _itemsScrollView = null!;

    [NonSerialized] Quest? _quest;

    /// <summary>
    /// Anything but a Quest leaves the row and its stored quest as they were.
    /// </summary>
    public void Init(object? data)
    {
        if (data is not Quest quest)
            return;
        _quest = quest;
        _text_QuestTitle.Set(0, quest.QuestSO?.Title, false);
        _text_QuestDescription?.Set(0, quest.Description, false);
        // Show fills all three views, though only the flag for items is used here.
        var (hasItems, _, _) = QuestLists.Show(quest, _itemsScrollView, _enemysScrollView, _rewardsScrollView);
        (hasItems ? OnItemQuestTypeTrueEvent : OnItemQuestTypeFalseEvent).Invoke();
        // A quest without QuestSO counts as difficulty 0.
        OnQuestDifficultEvent.Invoke(quest.QuestSO?.Difficult ?? 0);
    }

    public void OnSelectButtonClick()
    {
        if (_quest is not null)
            OnQuestSelectEvent.Invoke(_quest);
    }
}
