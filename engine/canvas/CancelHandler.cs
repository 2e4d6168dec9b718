namespace ENGINE.CANVAS;

/// <summary>Hears that the player wants to leave: Escape, or the gamepad's right button.</summary>
public interface ICancel
{
    void OnCancel();
}

/// <summary>Lets the content answer Escape, for this part and all below it.</summary>
public sealed class CancelHandler : SceneComponent, ICancel
{
    public SceneEvent OnCancelEvent = new();

    public void OnCancel() => OnCancelEvent.Invoke();
}
