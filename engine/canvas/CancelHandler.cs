namespace ENGINE.CANVAS;

/// <summary>Lets the content answer Escape, for this part and all below it.</summary>
public sealed class CancelHandler : SceneComponent, ICancel
{
    public SceneEvent OnCancelEvent = new();

    public void OnCancel() => OnCancelEvent.Invoke();
}
