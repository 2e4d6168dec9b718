namespace ENGINE.CANVAS;

/// <summary>Where the keys can take the focus: within a window, or on the whole screen where there is none.</summary>
static class Reach
{
    static readonly List<Control> _controls = [];

    /// <summary>The next or last one in reading order, beginning anew after the end.</summary>
    public static Control? Next(Canvas? window, Control? from, int step)
    {
        Find(window);
        if (_controls.Count == 0)
            return null;
        var at = from is null ? -1 : _controls.IndexOf(from);
        return at < 0 ? _controls[step > 0 ? 0 : ^1] : _controls[(at + step + _controls.Count) % _controls.Count];
    }

    /// <summary>The one that lies nearest in a direction; what lies aside counts as farther.</summary>
    public static Control? Nearest(Canvas? window, Control from, Vector2 direction)
    {
        Find(window);
        var (start, best, nearest) = (Canvas.ScreenPointOf(from.Object), default(Control), float.MaxValue);
        foreach (var control in _controls)
        {
            var way = Canvas.ScreenPointOf(control.Object) - start;
            var ahead = Vector2.Dot(way, direction);
            var distance = ahead + 3 * MathF.Abs(way.X * direction.Y - way.Y * direction.X);
            if (control != from && ahead > 1 && distance < nearest)
                (best, nearest) = (control, distance);
        }
        return best;
    }

    static void Find(Canvas? window)
    {
        _controls.Clear();
        if (window is not null)
            window.Object.GetAllBelow(_controls);
        else
            foreach (var canvas in Canvases.Live)
                if (canvas.IsRoot)
                    canvas.Object.GetAllBelow(_controls);
        _controls.RemoveAll(static control => !control.TakesFocus);
    }
}
