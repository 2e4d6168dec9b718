using ENGINE;
using ENGINE.CANVAS;

namespace GAME.WINDOWS;

/// <summary>An answer that writes itself. The first tap shows all of it, the next one gives it.</summary>
public sealed class UI_NODE_DialogueOption : SceneComponent
{
    /// <summary>For an answer with a key point: whether it can be given.</summary>
    public SceneEvent OnShowDialogueEvent = new();
    public SceneEvent OnNotShowDialogueEvent = new();
    public SceneEvent OnDialogueIconTrueEvent = new();
    public SceneEvent OnDialogueIconFalseEvent = new();
    public SceneEvent OnDialogueSelectEvent = new();
    LocalizationText _text = null!;
    Image _icon = null!;

    /// <summary>Of one line of text. A row has room for two at least.</summary>
    float _lineHegiht = 60;

    [NonSerialized] DialogueTextData? _dialogueText;
    [NonSerialized] int _index;

    public void InitIndex(int index) => _index = index;

    public void Init(object? data)
    {
        if (data is not DialogueTextData option)
            return;
        _dialogueText = option;
        var isShown = option.KeyPointSO is not { } point || point.KeyPointExist() == option.KeyPointExist;
        if (option.KeyPointSO is not null)
            (isShown ? OnShowDialogueEvent : OnNotShowDialogueEvent).Invoke();
        _text.Set(0, option.ShowPrefix ? $"{_index}: {option.ResultText}" : option.ResultText, false);
        _icon.Sprite = option.Icon;
        (option.Icon is null ? OnDialogueIconFalseEvent : OnDialogueIconTrueEvent).Invoke();
        if (isShown)
        {
            _text.AnimateText();
            _ = FitText();
        }
        else
            Object.Rect.Height = 2 * _lineHegiht;
    }

    /// <summary>The pointer means this answer, but Enter may only mean to read on.</summary>
    public void Click()
    {
        if (Focus.KeysLead)
            ReadOn();
        else
            OnDialogueButtonClick();
    }

    /// <summary>Answers once all of the question is there; else that press shows the answer, too.</summary>
    public void ReadOn()
    {
        if (Object.GetAbove<ReadingHandler>() is { IsWriting: true })
            _text.StopAnimation();
        else
            OnDialogueButtonClick();
    }

    public void OnDialogueButtonClick()
    {
        if (_text.IsAnimationRunning)
            _text.StopAnimation();
        else
            OnDialogueSelectEvent.Invoke();
    }

    /// <summary>How many lines there are is known once the text was laid out.</summary>
    async Work FitText()
    {
        await WhileActive.NextFrame();
        Object.Rect.Height = _lineHegiht * (_text.LinesCount == 1 ? 2 : _text.LinesCount);
        Object.Rect.LayOutNow();
    }
}
