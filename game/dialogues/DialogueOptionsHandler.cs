using ENGINE;

namespace GAME.DIALOGUES;

/// <summary>Brings the questions of a talk to its window, and the answers back.</summary>
public sealed class DialogueOptionsHandler : SceneComponent
{
    /// <summary>The first question since the window has opened.</summary>
    public SceneEvent OnFirstInitEvent = new();
    public SceneEvent<DialogueOptions> OnDialogueOptionsEvent = new();

    /// <summary>Comes after whatever followed the answer: there may be another question already, so the window stays.</summary>
    public SceneEvent OnDialogueAnswerEvent = new();

    [NonSerialized] EVENT_DialogueOptions? _question;

    /// <summary>Another talk began before they were answered. They are asked again when that one has nothing more to ask.</summary>
    [NonSerialized] readonly Stack<EVENT_DialogueOptions> _unanswered = [];
    [NonSerialized] bool _firstStart = true;

    /// <summary>Answers the question, once: whoever clicks twice meant one answer.</summary>
    public void Invoke(int index)
    {
        var question = _question;
        _question = null;
        question?.callbackAction?.Invoke(index);
        OnDialogueAnswerEvent.Invoke();
        if (_question is null && _unanswered.TryPop(out var earlier))
            GameEventsSystem.Trigger(earlier);
    }

    public void OnDialogueOptions(EVENT_DialogueOptions e)
    {
        if (_question is not null)
            _unanswered.Push(_question);
        _question = e;
        OnDialogueOptionsEvent.Invoke(e.options);
        if (!_firstStart)
            return;
        _firstStart = false;
        OnFirstInitEvent.Invoke();
    }

    protected override void OnEnable()
    {
        _firstStart = true;
        GameEventsSystem.Listen<EVENT_DialogueOptions>(WhileActive, OnDialogueOptions);
    }

    protected override void OnDisable()
    {
        (_firstStart, _question) = (true, null);
        _unanswered.Clear();
    }
}
