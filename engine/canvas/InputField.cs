using ENGINE.DRAWING;
using ENGINE.INPUT;

namespace ENGINE.CANVAS;

/// <summary>Takes a line of text. While it has the focus, the keyboard writes here and moves nobody.</summary>
public sealed class InputField : Control
{
    const float BlinkSeconds = 0.5f;

    public SceneEvent<string> OnValueChangedEvent = new();

    /// <summary>Raised once the player is done: with Enter, with Escape or by going elsewhere.</summary>
    public SceneEvent<string> OnEndEditEvent = new();

    string _text = "";

    /// <summary>Shows a dot for each character.</summary>
    bool _masked;

    /// <summary>0 means any.</summary>
    public int maxLength;

    public Label? label;

    /// <summary>Shown while there is no text.</summary>
    public SceneObject? placeholder;

    [NonSerialized] int _caret;
    [NonSerialized] double _movedAt;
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
        text = (text ?? "").ReplaceLineEndings(" ");
        _text = maxLength > 0 && text.Length > maxLength ? text[..maxLength] : text;
        _caret = _text.Length;
        Show();
    }

    protected override void OnEnable() => Show();

    internal override void FocusCame()
    {
        (_isEditing, _caret, _movedAt) = (true, _text.Length, Time.RealNow);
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

    /// <summary>What was typed in the same frame came before the key that ends it.</summary>
    internal override bool ReadKeys(object reader)
    {
        var isEdited = Edit(reader);
        if (Input.WasPressed(Key.ENTER, reader) || Input.WasPressed(Key.PAD_ENTER, reader))
        {
            Focus.MoveOn();
            return true;
        }
        if (Input.WasPressed(Key.ESCAPE, reader))
        {
            Focus.Set(null);
            return true;
        }
        return isEdited || MoveCaret(reader);
    }

    protected override void Press(PointerEvent pointer)
    {
        if (label is null || !Canvas.TryToLocal(label.Object, pointer.Position, out var point))
            return;
        var (best, nearest) = (0, float.MaxValue);
        for (var i = 0; i <= _text.Length; i++)
            if (MathF.Abs(label.PenAt(i).X - point.X) is var distance && distance < nearest)
                (best, nearest) = (i, distance);
        PutCaret(best);
    }

    internal override void Draw(in Shown shown)
    {
        if (!_isEditing || label is null || (Time.RealNow - _movedAt) % (2 * BlinkSeconds) >= BlinkSeconds)
            return;
        var place = Object.ToLocal(label.Object.ToWorld(new Vector3(label.PenAt(_caret), 0)));
        var pen = new Vector2(place.X, place.Y);
        Draw2D.Box(pen - new Vector2(1, label.Size * 0.25f), new Vector2(2, label.Size * 1.2f), Theme.Current["ACCENT", Color.White]);
    }

    bool Edit(object reader)
    {
        var isPaste = (Input.IsDown(Key.LEFT_CONTROL, reader) || Input.IsDown(Key.RIGHT_CONTROL, reader)) && Input.WasPressed(Key.V, reader);
        if (isPaste || Input.Typed.Length > 0)
            Write(isPaste ? Window.Clipboard : Input.Typed);
        else if (Input.Repeats(Key.BACKSPACE, reader))
            Change(_text.Remove(Math.Max(0, _caret - 1), Math.Min(1, _caret)), _caret - 1);
        else if (Input.Repeats(Key.DELETE, reader))
            Change(_text.Remove(_caret, Math.Min(1, _text.Length - _caret)), _caret);
        else
            return false;
        return true;
    }

    bool MoveCaret(object reader)
    {
        var caret = Input.Repeats(Key.LEFT, reader) ? _caret - 1
            : Input.Repeats(Key.RIGHT, reader) ? _caret + 1
            : Input.WasPressed(Key.HOME, reader) ? 0
            : Input.WasPressed(Key.END, reader) ? _text.Length
            : -2;
        if (caret == -2)
            return false;
        PutCaret(caret);
        return true;
    }

    void PutCaret(int caret)
    {
        (_caret, _movedAt) = (Math.Clamp(caret, 0, _text.Length), Time.RealNow);
        ScrollToCaret();
    }

    /// <summary>Moves a text that is longer than its view, so that the caret shows.</summary>
    void ScrollToCaret()
    {
        if (label?.Object.Parent is not { } view)
            return;
        var rect = label.Object.Rect;
        var (x, shift) = (label.PenAt(_caret).X - rect.Corner.X, rect.AnchoredPosition.X);
        shift = Math.Clamp(shift, -x, Math.Max(-x, view.Rect.Laid.X - rect.MarginSize.X - x));
        rect.AnchoredPosition = new Vector2(Math.Min(0, shift), 0);
    }

    void Write(string typed)
    {
        typed = string.Concat(typed.Where(sign => !char.IsControl(sign)));
        if (maxLength > 0)
            typed = typed[..Math.Clamp(maxLength - _text.Length, 0, typed.Length)];
        if (typed.Length > 0)
            Change(_text.Insert(_caret, typed), _caret + typed.Length);
    }

    void Change(string text, int caret)
    {
        Text = text;
        PutCaret(caret);
    }

    void Show()
    {
        if (label is not null)
            label.PlainText = _masked ? new string('•', _text.Length) : _text;
        placeholder?.SetActive(_text.Length == 0 && !_isEditing);
    }
}
