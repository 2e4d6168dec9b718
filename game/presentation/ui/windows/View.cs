using ENGINE;

namespace GAME.PRESENTATION.UI;

/// <summary>A part of a window that comes and goes, at once or with an animation that reports its end.</summary>
public sealed class View : SceneComponent
{
    public SceneEvent OnBeginShowEvent = new();
    public SceneEvent OnEndShowEvent = new();
    public SceneEvent OnBeginHideEvent = new();
    public SceneEvent OnEndHideEvent = new();

    /// <summary>The end follows the beginning at once. Else an animation calls <see cref="OnShowed"/> and <see cref="OnHided"/>.</summary>
    bool _autoTrue = true;

    [NonSerialized] Action? _showCallback, _hideCallback;

    public void Show() => Show(null);

    public void Show(Action? callback)
    {
        _showCallback = callback;
        OnBeginShowEvent.Invoke();
        if (_autoTrue)
            OnShowed();
    }

    public void OnShowed() => End(OnEndShowEvent, ref _showCallback);

    public void Hide() => Hide(null);

    public void Hide(Action? callback)
    {
        _hideCallback = callback;
        OnBeginHideEvent.Invoke();
        if (_autoTrue)
            OnHided();
    }

    public void OnHided() => End(OnEndHideEvent, ref _hideCallback);

    /// <summary>Each call is answered once, whatever the animations of the other direction report.</summary>
    static void End(SceneEvent ended, ref Action? callback)
    {
        var answer = callback;
        callback = null;
        ended.Invoke();
        answer?.Invoke();
    }
}
