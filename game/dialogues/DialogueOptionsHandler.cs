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

    [NonSerialized] Action<int>? _callbackAction;
    [NonSerialized] bool _firstStart = true;

    /// <summary>Answers the question, once: whoever clicks twice meant one answer.</summary>
    public void Invoke(int index)
    {
        var answer = _callbackAction;
        _callbackAction = null;
        answer?.Invoke(index);
        OnDialogueAnswerEvent.Invoke();
    }

    public void OnDialogueOptions(EVENT_DialogueOptions e)
    {
        _callbackAction = e.callbackAction;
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

    protected override void OnDisable() => (_firstStart, _callbackAction) = (true, null);
}
