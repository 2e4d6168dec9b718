using ENGINE;

namespace GAME.PRESENTATION.UI;

/// <summary>
/// Keeps popups from covering each other: each stands below those that came before it, and moves up as they go. One
/// that says the same again takes the place of the earlier one.
/// </summary>
public sealed class PopupColumn : SceneComponent
{
    static readonly List<PopupColumn> _all = [];

    float _gap = 10;

    /// <summary>Only those of the same name make room for each other.</summary>
    string _column = "";

    /// <summary>Later ones stand above the earlier.</summary>
    bool _growsUp;

    /// <summary>How far to the right of its place one may reach. A longer one moves to the left. 0: as far as it likes.</summary>
    float _reach;

    [NonSerialized] string _text = "";
    [NonSerialized] float _depth = -1;

    static PopupColumn() => World.Resetting += _all.Clear;

    public void Say(string text)
    {
        _text = text;
        foreach (var other in _all.ToArray())
            if (other != this && other._column == _column && other._text == text)
                other.Object.Get<PopupUI>()?.Dispose();
    }

    protected override void OnEnable()
    {
        (_text, _depth) = ("", -1);
        _all.Add(this);
    }

    protected override void OnDisable() => _all.Remove(this);

    protected override void OnLateUpdate()
    {
        var depth = 0f;
        foreach (var above in _all)
            if (above == this)
                break;
            else if (above._column == _column)
                depth += above.Object.Rect.Size.Y + _gap;
        _depth = _depth < 0 ? depth : Maths.Approach(_depth, depth, 600 * Time.RealDelta);
        var aside = _reach > 0 ? Math.Min(0, _reach - Object.Rect.Size.X / 2) : 0;
        Object.Rect.AnchoredPosition = new Vector2(aside, _growsUp ? _depth : -_depth);
    }
}
