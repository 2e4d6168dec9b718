using ENGINE;
using ENGINE.INPUT;

namespace GAME.PRESENTATION.INPUT;

/// <summary>Lets the player read on: any key or button shows the rest of a text that is still being written, the next one ends it.</summary>
public sealed class ReadingHandler : SceneComponent
{
    public SceneEvent OnEndEvent = new();
    LocalizationText _text = null!;

    [NonSerialized] bool _hasShownRest;

    /// <summary>Also in the very frame in which a press showed the rest: it means nothing else.</summary>
    public bool IsWriting => _text.IsAnimationRunning || _hasShownRest;

    protected override void OnUpdate()
    {
        _hasShownRest = false;
        if (!Input.WasAnythingPressed)
            return;
        if (_text.IsAnimationRunning)
        {
            _text.StopAnimation();
            _hasShownRest = true;
        }
        else
            OnEndEvent.Invoke();
    }
}
