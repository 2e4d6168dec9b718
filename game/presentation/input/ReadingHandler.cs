using ENGINE;
using ENGINE.INPUT;

namespace GAME.PRESENTATION.INPUT;

/// <summary>Lets the player read on: any key or button shows the rest of a text that is still being written, the next one ends it.</summary>
public sealed class ReadingHandler : SceneComponent
{
    public SceneEvent OnEndEvent = new();
    LocalizationText _text = null!;

    public bool IsWriting => _text.IsAnimationRunning;

    protected override void OnUpdate()
    {
        if (!Input.WasAnythingPressed)
            return;
        if (IsWriting)
            _text.StopAnimation();
        else
            OnEndEvent.Invoke();
    }
}
