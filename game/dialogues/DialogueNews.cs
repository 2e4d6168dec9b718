/*
 * Raises OnNewsEvent or OnNoNewsEvent, by whether an answer that can be given now carries _icon.
 * It looks again when it is enabled, when the save is replaced, when a key point changes and when
 * a quest is removed.
 */
using ENGINE;
using ENGINE.DRAWING;

namespace GAME.DIALOGUES;

/// <summary>Tells whether somebody has news for the player: whether the first question of their talk has an answer with that sign now.</summary>
public sealed class DialogueNews : SceneComponent
{
    public SceneEvent OnNewsEvent = new();
    public SceneEvent OnNoNewsEvent = new();
    DialogueSO _dialogueSO = null!;
    Sprite _icon = null!;

    [NonSerialized] KeyPoints? _keyPoints;

    public void UpdateInfo() =>
        (_dialogueSO.GetFirstQuestions().Any(question => question.Options.Exists(option => option.Icon == _icon)) ? OnNewsEvent : OnNoNewsEvent).Invoke();

    protected override void OnEnable()
    {
        Follow();
        PlayerData.OnSaveReplaced += Follow;
        GameEventsSystem.Listen<EVENT_Quest_Remove>(WhileActive, _ => UpdateInfo());
    }

    protected override void OnDisable()
    {
        PlayerData.OnSaveReplaced -= Follow;
        _keyPoints?.KeyPointChangedEvent -= OnKeyPointChanged;
    }

    void Follow()
    {
        // Lets go of the earlier save's key points before the field is overwritten; afterwards
        // nothing here could reach them to unsubscribe.
        _keyPoints?.KeyPointChangedEvent -= OnKeyPointChanged;
        _keyPoints = PlayerData.KeyPoints;
        _keyPoints.KeyPointChangedEvent += OnKeyPointChanged;
        UpdateInfo();
    }

    void OnKeyPointChanged(KeyPoint point) => UpdateInfo();
}
