using ENGINE;
using ENGINE.CANVAS;

namespace GAME.PRESENTATION.UI;

/// <summary>Where something can be dropped. What is wired to it says whether it is taken, and takes it.</summary>
public sealed class DropUIHandler : SceneComponent
{
    /// <summary>Asks; the answer has to come before the call returns.</summary>
    public SceneEvent<Structure?, Action<bool>?> OnCanDropEvent = new();
    public SceneEvent<Structure?, Action<bool>?> OnDataRecieveEvent = new();

    public void CanDrop(Structure? data, Action<bool>? callbackAction) => OnCanDropEvent.Invoke(data, callbackAction);
    public void Init(Structure? data, Action<bool>? callbackAction) => OnDataRecieveEvent.Invoke(data, callbackAction);
}

/// <summary>Lets the likeness of a dragged object look different from the object.</summary>
public sealed class DragAndDropShadowCopy : SceneComponent, ILikeness
{
    public SceneEvent OnInitEvent = new();

    public void Init() => OnInitEvent.Invoke();

    void ILikeness.OnLikeness() => Init();
}
