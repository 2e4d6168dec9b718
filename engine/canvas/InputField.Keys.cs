/*
 * Turns keyboard and pointer input into edits of the field's text, its caret and its selection.
 * ReadKeys lets Edit change the text first, then looks at Enter and Escape, and last at the keys
 * that move the caret. Typing, pasting, cutting and erasing all end in Write, which replaces the
 * span between _mark and _caret, while clicks, drags and arrow keys go through PutCaret. Both
 * indexes count characters of _text and may stand in either order, so code that needs a span sorts
 * them first.
 */
using ENGINE.INPUT;

namespace ENGINE.CANVAS;

public sealed partial class InputField
{
    static readonly Key[] _leaving = [Key.TAB, Key.UP, Key.DOWN];

    /// <summary>What lies between the mark and the caret is selected.</summary>
    [NonSerialized] int _caret, _mark;
    /// <summary>
    /// Draw counts the blink from here, so the caret is visible right after each move.
    /// </summary>
    [NonSerialized] double _movedAt;

    /// <summary>What was typed in the same frame came before the key that ends it.</summary>
    internal override bool ReadKeys(object reader)
    {
        var isEdited = Edit(reader);
        if (Input.WasPressed(Key.ENTER, reader) || Input.WasPressed(Key.PAD_ENTER, reader))
        {
            if (hasLines)
            {
                Write("\n");
                return true;
            }
            OnSubmitEvent.Invoke(_text);
            Focus.MoveOn();
            return true;
        }
        if (Input.WasPressed(Key.ESCAPE, reader))
        {
            OnCancelEvent.Invoke(_text);
            Focus.Free();
            return true;
        }
        // An edit claims the frame unless a leaving key came with it: letters typed together with
        // Tab are kept, yet the result is false.
        return MoveCaret(reader) || (isEdited && !Array.Exists(_leaving, key => Input.Repeats(key, reader)));
    }

    protected override void Press(PointerEvent pointer) => PutCaret(IndexAt(pointer), Input.IsDown(Key.LEFT_SHIFT, Input.KeyboardOwner));

    void IDragBegin.OnDragBegin(PointerEvent pointer) { }

    void IDrag.OnDrag(PointerEvent pointer)
    {
        if (IsPressed)
            PutCaret(IndexAt(pointer), selects: true);
    }

    int IndexAt(PointerEvent pointer)
    {
        if (label is null || !Canvas.TryToLocal(label.Object, pointer.Position, out var point))
            return _caret;
        var (best, nearest) = (0, float.MaxValue);
        // Runs one past the last character, since the caret may stand behind it. Of equally near
        // places, the first wins.
        for (var i = 0; i <= _text.Length; i++)
            if (Distance(label.PenAt(i) + new Vector2(0, label.Size * 0.35f) - new Vector2(point.X, point.Y)) is var distance && distance < nearest)
                (best, nearest) = (i, distance);
        return best;

        // Lines count before letters.
        float Distance(Vector2 way) => MathF.Abs(way.X) + (MathF.Abs(way.Y) > label.Size * 0.7f ? 10_000 * MathF.Abs(way.Y) : 0);
    }

    bool Edit(object reader)
    {
        // With the right Alt, Control is part of writing a letter.
        var isCommand = (Input.IsDown(Key.LEFT_CONTROL, reader) || Input.IsDown(Key.RIGHT_CONTROL, reader)) && !Input.IsDown(Key.RIGHT_ALT, reader);
        if (isCommand && Command(reader))
            return true;
        var isTyped = Input.Typed.Length > 0;
        if (isTyped)
            Write(Input.Typed);
        if (Input.Repeats(Key.BACKSPACE, reader))
            Erase(-1);
        else if (Input.Repeats(Key.DELETE, reader))
            Erase(1);
        else
            return isTyped;
        return true;
    }

    /// <summary>
    /// True also when there was nothing to copy or cut, which keeps Edit from going on to typed
    /// text and the erasing keys.
    /// </summary>
    bool Command(object reader)
    {
        if (Input.WasPressed(Key.A, reader))
            (_mark, _caret) = (0, _text.Length);
        else if (Input.WasPressed(Key.V, reader))
            Write(Window.Clipboard);
        else if (Input.WasPressed(Key.C, reader))
            Copy();
        else if (Input.WasPressed(Key.X, reader))
        {
            if (Copy())
                Write("");
        }
        else
            return false;
        return true;
    }

    /// <summary>A masked text can't be taken from here.</summary>
    bool Copy()
    {
        if (_masked || _mark == _caret)
            return false;
        Window.Clipboard = _text[Math.Min(_mark, _caret)..Math.Max(_mark, _caret)];
        return true;
    }

    bool MoveCaret(object reader)
    {
        var caret = Input.Repeats(Key.LEFT, reader) ? Beside(-1)
            : Input.Repeats(Key.RIGHT, reader) ? Beside(1)
            : Input.WasPressed(Key.HOME, reader) ? 0
            : Input.WasPressed(Key.END, reader) ? _text.Length
            : -1;
        if (caret < 0)
            return false;
        PutCaret(caret, Input.IsDown(Key.LEFT_SHIFT, reader) || Input.IsDown(Key.RIGHT_SHIFT, reader));
        return true;
    }

    /// <summary>The next place for the caret; some signs are two characters long.</summary>
    int Beside(int step)
    {
        var place = Math.Clamp(_caret + step, 0, _text.Length);
        // Never stops between the halves of a pair: in a text of one letter and one pair, a step
        // right from 1 reaches 2, inside the pair, and goes on to 3.
        return place > 0 && place < _text.Length && char.IsSurrogatePair(_text[place - 1], _text[place]) ? place + step : place;
    }

    void PutCaret(int caret, bool selects = false)
    {
        (_caret, _movedAt) = (Math.Clamp(caret, 0, _text.Length), Time.RealNow);
        if (!selects)
            _mark = _caret;
        ScrollToCaret();
    }

    /// <summary>Moves a text that is longer than its view, so that the caret shows.</summary>
    void ScrollToCaret()
    {
        if (label?.Object.Parent is not { } view)
            return;
        var rect = label.Object.Rect;
        if (label.flow == TextFlow.WRAP)
        {
            rect.AnchoredPosition = new Vector2(0, Math.Max(0, rect.Corner.Y - label.PenAt(_caret).Y + label.Size * 0.25f));
            return;
        }
        var (x, shift) = (label.PenAt(_caret).X - rect.Corner.X, rect.AnchoredPosition.X);
        // Shifts no further than needed. With a view 100 wide, no margin and the caret at 150, a
        // shift of 0 becomes -50; with the caret back at 30, -50 becomes -30.
        shift = Math.Clamp(shift, -x, Math.Max(-x, view.Rect.Laid.X - rect.MarginSize.X - x));
        rect.AnchoredPosition = new Vector2(Math.Min(0, shift), 0);
    }

    void Erase(int step)
    {
        // With nothing selected, the neighbour is selected and then replaced by nothing. At either
        // end of the text Beside stays put, and Write returns without a change.
        if (_mark == _caret)
            _mark = Beside(step);
        Write("");
    }

    /// <summary>Puts a text in the place of what is selected.</summary>
    void Write(string typed)
    {
        var (from, to) = (Math.Min(_mark, _caret), Math.Max(_mark, _caret));
        typed = string.Concat(typed.Where(sign => !char.IsControl(sign) || (sign == '\n' && hasLines)));
        // What is selected makes room: with a limit of 10, 9 characters and 2 of them selected, 3
        // may come in.
        if (maxLength > 0)
            typed = typed[..Math.Clamp(maxLength - _text.Length + to - from, 0, typed.Length)];
        if (typed.Length == 0 && from == to)
            return;
        Text = string.Concat(_text.AsSpan(0, from), typed, _text.AsSpan(to));
        // Has to follow the assignment, because setting Text puts caret and mark at the end.
        PutCaret(from + typed.Length);
    }
}
