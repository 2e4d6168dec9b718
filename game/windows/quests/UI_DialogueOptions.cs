using ENGINE;
using ENGINE.DRAWING;

namespace GAME.WINDOWS;

/// <summary>Shows who asks what, and what one can answer.</summary>
public sealed class UI_DialogueOptions : SceneComponent
{
    /// <summary>The only answer takes the whole list.</summary>
    const float OnlyHeight = 400;

    public SceneEvent OnInitEvent = new();
    public SceneEvent<Sprite?> OnCharacterIconInitEvent = new();
    public SceneEvent<string> OnCharacterNameInitEvent = new();

    /// <summary>Carries none where nothing is asked.</summary>
    public SceneEvent<string?> OnQuestionTextInitEvent = new();

    /// <summary>Carries the branch that the answer leads to.</summary>
    public SceneEvent<int> OnSelectOptionEvent = new();
    ScrollView _scrollView = null!;

    [NonSerialized] DialogueOptions? _dialogueOptions;

    List<ScrollNode> Answers => _scrollView.Nodes.FindAll(static node => node.Object.IsActive);

    public void Init(DialogueOptions options)
    {
        _dialogueOptions = options;
        OnInitEvent.Invoke();
        OnCharacterIconInitEvent.Invoke(options.Character.Icon);
        OnCharacterNameInitEvent.Invoke(options.Character.Name);
        OnQuestionTextInitEvent.Invoke(options.Question?.Text);
    }

    public void UpdateInfo()
    {
        if (_dialogueOptions is not { } options)
            return;
        _scrollView.CreateNodes(options.Options, OnCallbackAction);
        _ = WidenOnly(options);
    }

    public void OnCallbackAction(object? option)
    {
        if (option is DialogueTextData answer)
            OnSelectOptionEvent.Invoke(answer.Index);
    }

    /// <summary>Does what a click on the answer of that number does, counted from 1.</summary>
    public void Press(int number) => Answers.Find(answer => answer.SortIndex == number)?.Object.Get<UI_NODE_DialogueOption>()?.OnDialogueButtonClick();

    /// <summary>The same where there is nothing to choose.</summary>
    public void PressOnly()
    {
        if (Answers is [var only])
            only.Object.Get<UI_NODE_DialogueOption>()?.ReadOn();
    }

    protected override void OnEnable() => GameEventsSystem.Listen<EVENT_LocalizationUpdate>(WhileActive, _ =>
    {
        if (_dialogueOptions is not null)
            Init(_dialogueOptions);
    });

    /// <summary>After the rows have taken their own heights.</summary>
    async Work WidenOnly(DialogueOptions options)
    {
        await WhileActive.NextFrame();
        if (options != _dialogueOptions || Answers is not [{ Object.Rect: var row }])
            return;
        row.Height = OnlyHeight;
        row.AnchoredPosition = row.AnchoredPosition with { Y = -OnlyHeight / 2 };
        row.LayOutNow();
    }
}
