using ENGINE;
using ENGINE.CANVAS;

namespace GAME.PRESENTATION.UI;

/// <summary>Keeps the content of a scroll area inside bounds of its anchored position.</summary>
public sealed class ScrollViewRestriction : SceneComponent
{
    ScrollArea _scrollRect = null!;
    SceneObject _content = null!;
    Vector2 _leftBottom, _rightTop;

    /// <summary>Where the content was before it was put back.</summary>
    [NonSerialized] Vector2 _currentPosition;

    public void CheckBorder()
    {
        _currentPosition = _content.Rect.AnchoredPosition;
        _content.Rect.AnchoredPosition = Vector2.Min(_rightTop, Vector2.Max(_leftBottom, _currentPosition));
    }

    public void OnMoveChange(Vector2 value) => CheckBorder();

    protected override void OnEnable() => _scrollRect.OnValueChangedEvent.Raised += OnMoveChange;
    protected override void OnDisable() => _scrollRect.OnValueChangedEvent.Raised -= OnMoveChange;
}
