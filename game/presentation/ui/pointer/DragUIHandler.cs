using ENGINE;
using ENGINE.CANVAS;

namespace GAME.PRESENTATION.UI;

/// <summary>
/// Lets the player take a likeness of its object to a <see cref="DropUIHandler"/>, with the pointer or with keys. The
/// target decides whether it takes what is dragged, and answers through the callback.
/// </summary>
public sealed class DragUIHandler : SceneComponent, ICarried
{
    public SceneEvent OnDragBeginTrueEvent = new();
    public SceneEvent OnDragBeginFalseEvent = new();
    public SceneEvent OnDropTrueEvent = new();
    public SceneEvent OnDropFalseEvent = new();

    [NonSerialized] Likeness? _shadowCopy;
    [NonSerialized] bool _canDrag;
    [NonSerialized] Structure? _data;
    [NonSerialized] Action<bool>? _callbackAction;

    /// <summary>What is on its way, whatever the object has come to show meanwhile.</summary>
    [NonSerialized] (Structure? Data, Action<bool>? CallbackAction) _taken;

    /// <summary>From the pointer to the middle of the likeness.</summary>
    [NonSerialized] Vector2 _grip;

    public bool CanBeCarried => _canDrag;

    public void Init(Structure? data, Action<bool>? callbackAction, bool canDrag) =>
        (_data, _callbackAction, _canDrag) = (data, callbackAction, canDrag);

    /// <summary>Whether what lies under the pointer takes what is dragged; gives it if so.</summary>
    public DropUIHandler? CanDrop(PointerEvent pointer)
    {
        if (_shadowCopy is null || pointer.Find<DropUIHandler>() is not { } target)
            return null;
        var canDrop = false;
        target.CanDrop(_taken.Data, answer => canDrop = answer);
        return canDrop ? target : null;
    }

    public bool FitsThere(PointerEvent pointer) => CanDrop(pointer) is not null;

    public void OnDragBegin(PointerEvent pointer)
    {
        if (!_canDrag)
        {
            OnDragBeginFalseEvent.Invoke();
            // What can't be dragged leaves the list behind it movable.
            pointer.PassOn();
            return;
        }
        _taken = (_data, _callbackAction);
        _grip = Canvas.ScreenPointOf(Object) - pointer.PressPosition;
        _shadowCopy = Likeness.Of(Object);
        OnDragBeginTrueEvent.Invoke();
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (_shadowCopy is null)
            return;
        var place = CanDrop(pointer) is { } target ? Canvas.ScreenPointOf(target.Object) : pointer.Position + _grip;
        _shadowCopy.Object.Position = new Vector3(place, 0);
    }

    public void OnDragEnd(PointerEvent pointer)
    {
        var ((data, callbackAction), target) = (_taken, pointer.IsCancelled ? null : CanDrop(pointer));
        if (target is null)
        {
            LetGo();
            OnDropFalseEvent.Invoke();
            return;
        }
        var (likeness, isTaken) = (_shadowCopy!, false);
        _shadowCopy = null;
        target.Init(data, Report);
        // What stays where it was is seen to go back.
        if (isTaken)
            likeness.Object.Destroy();
        else
            likeness.Return();
        OnDropTrueEvent.Invoke();

        void Report(bool answer)
        {
            isTaken |= answer;
            callbackAction?.Invoke(answer);
        }
    }

    /// <summary>What goes out of sight can't be on its way.</summary>
    protected override void OnDisable()
    {
        if (_shadowCopy is null)
            return;
        LetGo();
        OnDropFalseEvent.Invoke();
    }

    void LetGo()
    {
        _shadowCopy?.Return();
        (_shadowCopy, _taken) = (null, default);
    }
}
