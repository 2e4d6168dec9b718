using ENGINE.DRAWING;

namespace ENGINE.CANVAS;

/// <summary>Takes a line of text, or several. While it has the focus, the keyboard writes here and moves nobody.</summary>
public sealed partial class InputField : Control, IDragBegin, IDrag
{
    const float BlinkSeconds = 0.5f;

    public SceneEvent<string> OnValueChangedEvent = new();

    /// <summary>Enter: what stands there is meant.</summary>
    public SceneEvent<string> OnSubmitEvent = new();

    /// <summary>Escape: the player thought better of it.</summary>
    public SceneEvent<string> OnCancelEvent = new();

    /// <summary>Raised after those, and also when the player just goes elsewhere.</summary>
    public SceneEvent<string> OnEndEditEvent = new();

    string _text = "";

    /// <summary>Shows a dot for each character.</summary>
    bool _masked;

    /// <summary>0 means any.</summary>
    public int maxLength;

    /// <summary>Enter begins a new line, and says nothing else.</summary>
    public bool hasLines;

    public Label? label;

    /// <summary>Shown while there is no text.</summary>
    public SceneObject? placeholder;

    [NonSerialized] bool _isEditing;

    public string Text
    {
        get => _text;
        set
        {
            if (_text == (value ?? ""))
                return;
            SetWithoutEvent(value);
            OnValueChangedEvent.Invoke(_text);
        }
    }

    public bool Masked
    {
        get => _masked;
        set
        {
            _masked = value;
            Show();
        }
    }

    public bool IsEditing => _isEditing;

    public void SetWithoutEvent(string? text)
    {
        text = (text ?? "").ReplaceLineEndings(hasLines ? "\n" : " ");
        _text = maxLength > 0 && text.Length > maxLength ? text[..maxLength] : text;
        _caret = _mark = _text.Length;
        if (label is not null && (!_isEditing || _text.Length == 0))
            label.Object.Rect.AnchoredPosition = Vector2.Zero;      // a longer one may have been scrolled
        Show();
    }

    /// <summary>Whoever types writes here from now on, as after a click.</summary>
    public void Begin()
    {
        if (IsUsable)
            Focus.Set(this);
    }

    protected override void OnEnable() => Show();

    internal override void FocusCame()
    {
        (_isEditing, _caret, _mark, _movedAt) = (true, _text.Length, _text.Length, Time.RealNow);
        Show();
    }

    internal override void FocusLeft()
    {
        if (!_isEditing)
            return;
        _isEditing = false;
        Show();
        OnEndEditEvent.Invoke(_text);
    }

    internal override void Draw(in Shown shown)
    {
        if (!_isEditing || label?.Object.Parent is not { } view)
            return;
        var pen = Here(label.Object, label.PenAt(_caret));
        var (low, high) = (Here(view, view.Rect.Corner), Here(view, view.Rect.Corner + view.Rect.Laid));
        if (_mark != _caret)
            Mark(label);
        if ((Time.RealNow - _movedAt) % (2 * BlinkSeconds) < BlinkSeconds)
            Bar(new Vector2(pen.X - 1, pen.Y), 2, 1);

        Vector2 Here(SceneObject part, Vector2 point)
        {
            var place = Object.ToLocal(part.ToWorld(new Vector3(point, 0)));
            return new Vector2(place.X, place.Y);
        }

        // From line to line, each as far as it is seen.
        void Mark(Label text)
        {
            var (first, last) = (Math.Min(_mark, _caret), Math.Max(_mark, _caret));
            var start = Here(text.Object, text.PenAt(first));
            var end = start;
            for (var i = first + 1; i <= last; i++)
            {
                var next = Here(text.Object, text.PenAt(i));
                if (next.Y != end.Y)
                {
                    Line();
                    start = next;
                }
                end = next;
            }
            Line();

            void Line()
            {
                var left = Math.Clamp(start.X, low.X, high.X);
                Bar(new Vector2(left, start.Y), Math.Clamp(end.X, low.X, high.X) - left, 0.35f);
            }
        }

        void Bar(Vector2 at, float width, float alpha)
        {
            if (at.Y > low.Y && at.Y < high.Y)
                Draw2D.Box(at with { Y = at.Y - label.Size * 0.25f }, new Vector2(width, label.Size * 1.2f), Theme.Current["ACCENT", Color.White].WithAlpha(alpha));
        }
    }

    void Show()
    {
        if (label is not null)
            label.PlainText = _masked ? new string('•', _text.Length) : _text;
        placeholder?.SetActive(_text.Length == 0);
    }
}
