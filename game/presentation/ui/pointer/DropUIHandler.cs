using ENGINE;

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

/// <summary>Tells the likeness of a dragged object that it is one, so that it can look different.</summary>
public sealed class DragAndDropShadowCopy : SceneComponent
{
    public SceneEvent OnInitEvent = new();

    public void Init() => OnInitEvent.Invoke();
}
