using ENGINE;
using ENGINE.CANVAS;

namespace GAME.PRESENTATION.UI;

/// <summary>Tells when it has been held down for a while of game time.</summary>
public sealed class LongTap : SceneComponent, IPointerPress, IPointerRelease
{
    public SceneEvent OnLongTap = new();
    float _timeToHold = 0.5f;

    /// <summary>Goes on telling, each frame until it is let go.</summary>
    bool _holdTap;

    [NonSerialized] bool _longClick;
    [NonSerialized] double _timeClick;

    public void OnPointerPress(PointerEvent pointer) => (_timeClick, _longClick) = (Time.Now, true);
    public void OnPointerRelease(PointerEvent pointer) => _longClick = false;

    protected override void OnUpdate()
    {
        if (!_longClick || Time.Now - _timeClick <= _timeToHold)
            return;
        _longClick = _holdTap;
        OnLongTap.Invoke();
    }

    protected override void OnDisable() => _longClick = false;
}
