namespace ENGINE.CANVAS;

/// <summary>Where the keys can take the focus: within a window, or on the whole screen where there is none.</summary>
static class Reach
{
    /// <summary>The next or last one in reading order, beginning anew after the end.</summary>
    public static Control? Next(Canvas? window, Control? from, int step)
    {
        var controls = Find(window);
        if (controls.Count == 0)
            return null;
        var at = from is null ? -1 : controls.IndexOf(from);
        if (at < 0 && controls.Exists(static control => !control.IsWayOut))
            controls.RemoveAll(static control => control.IsWayOut);
        return at < 0 ? controls[step >= 0 ? 0 : ^1] : controls[(at + step + controls.Count) % controls.Count];
    }

    /// <summary>The one that lies nearest in a direction; what lies aside counts as farther, and what is only beside doesn't count.</summary>
    public static Control? Nearest(Canvas? window, Control from, Vector2 direction)
    {
        var (start, low, high) = AreaOf(from);
        var (best, nearest) = (default(Control), float.MaxValue);
        foreach (var control in Find(window))
        {
            var (middle, left, right) = AreaOf(control);
            var gap = Vector2.Max(left - high, Vector2.Zero) + Vector2.Max(low - right, Vector2.Zero);
            var (ahead, aside) = (Vector2.Dot(middle - start, direction), Aside(gap));
            if (control == from || ahead <= 1 || aside > 0 && Vector2.Dot(gap, Vector2.Abs(direction)) <= 0)
                continue;
            var distance = (ahead + 3 * aside + 0.1f * Aside(middle - start)) * (control.IsWayOut ? 2 : 1);
            if (distance < nearest)
                (best, nearest) = (control, distance);
        }
        return best;

        float Aside(Vector2 way) => MathF.Abs(way.X * direction.Y - way.Y * direction.X);
    }

    static (Vector2 Middle, Vector2 Low, Vector2 High) AreaOf(Control control)
    {
        var part = control.Object;
        var half = part.Rect.Laid / 2 * new Vector2(part.WorldScale.X, part.WorldScale.Y);
        var middle = Canvas.ScreenPointOf(part);
        return (middle, middle - half, middle + half);
    }

    static List<Control> Find(Canvas? window)
    {
        var controls = new List<Control>();
        if (window is not null)
            window.Object.GetAllBelow(controls);
        else
            foreach (var canvas in Canvases.Live)
                if (canvas.IsRoot)
                    canvas.Object.GetAllBelow(controls);
        controls.RemoveAll(static control => !control.TakesFocus);
        return controls;
    }
}
