using ENGINE;

namespace GAME.WINDOWS;

/// <summary>A window that only comes and goes, with the transitions of its view.</summary>
public class UI_WINDOW_SimpleWindow : Window
{
    public SceneEvent<Structure?> OnInitEvent = new();
    public SceneEvent OnWindowShowedEvent = new();
    public SceneEvent OnWindowHidedEvent = new();
    protected View _view = null!;

    /// <summary>Comes before the other windows.</summary>
    public override void Show()
    {
        Object.SiblingIndex = int.MaxValue;
        _view.Show(OnShowed);
    }

    public override void Hide() => _view.Hide(OnHided);

    public override void Init(Structure? data)
    {
        base.Init(data);
        OnInitEvent.Invoke(data);
        Show();
    }

    public virtual void OnHided() => OnWindowHidedEvent.Invoke();
    public virtual void OnShowed() => OnWindowShowedEvent.Invoke();
}
