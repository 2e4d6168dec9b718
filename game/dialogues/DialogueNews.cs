using System.Runtime.CompilerServices;
using ENGINE;
using ENGINE.DRAWING;

namespace GAME.DIALOGUES;

/// <summary>Tells whether somebody has news for the player: whether the first question of their talk has an answer with that sign now.</summary>
public sealed class DialogueNews : SceneComponent
{
    public SceneEvent OnNewsEvent = new();
    public SceneEvent OnNoNewsEvent = new();

    /// <summary>After the first: there is nothing that the player hasn't seen among the answers already.</summary>
    public SceneEvent OnOldNewsEvent = new();

    /// <summary>The answers that were seen in this run, for each save.</summary>
    static readonly ConditionalWeakTable<KeyPoints, HashSet<DialogueTextData>> _seen = [];

    DialogueSO _dialogueSO = null!;
    Sprite _icon = null!;

    [NonSerialized] KeyPoints? _keyPoints;

    HashSet<DialogueTextData> Seen => _seen.GetOrCreateValue(PlayerData.KeyPoints);

    public void UpdateInfo()
    {
        var news = FindNews();
        (news.Count > 0 ? OnNewsEvent : OnNoNewsEvent).Invoke();
        if (news.Count > 0 && Seen.IsSupersetOf(news))
            OnOldNewsEvent.Invoke();
    }

    /// <summary>The player reads them now.</summary>
    public void See() => Seen.UnionWith(FindNews());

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
        _keyPoints?.KeyPointChangedEvent -= OnKeyPointChanged;
        _keyPoints = PlayerData.KeyPoints;
        _keyPoints.KeyPointChangedEvent += OnKeyPointChanged;
        UpdateInfo();
    }

    void OnKeyPointChanged(KeyPoint point) => UpdateInfo();

    List<DialogueTextData> FindNews() => [.. _dialogueSO.GetFirstQuestions().SelectMany(question => question.Options.FindAll(option => option.Icon == _icon))];
}
