namespace ENGINE.CANVAS;

/// <summary>Where the keys can take the focus: within a window, or on the whole screen where there is none.</summary>
static class Reach
{
    /// <summary>More than any screen is wide.</summary>
    const float Far = 1e6f;

    /// <summary>The next or last one in reading order, beginning anew after the end.</summary>
    public static Control? Next(Canvas? window, Control? from, int step)
    {
        var controls = Find(window);
        if (controls.Count == 0)
            return null;
        var at = from is null ? -1 : controls.IndexOf(from);
        return at < 0 ? controls[step >= 0 ? 0 : ^1] : controls[(at + step + controls.Count) % controls.Count];
    }

    /// <summary>The first one that can be chosen, else the first.</summary>
    public static Control? First(Canvas window)
    {
        var controls = Find(window);
        return controls.Find(static control => control.Chooses) ?? controls.FirstOrDefault();
    }

    /// <summary>The single one of a window, besides what comes last.</summary>
    public static Control? Only(Canvas? window) =>
        window is not null && Find(window).FindAll(static control => !control.ComesLast) is [var only] ? only : null;

    /// <summary>The one that lies nearest to a part of the screen.</summary>
    public static Control? Closest(Canvas window, (Vector2 Low, Vector2 High) place) =>
        Find(window).OrderBy(static control => control.ComesLast).ThenBy(control => Gap(AreaOf(control), place).LengthSquared()).FirstOrDefault();

    /// <summary>
    /// The one that lies nearest in a direction; what lies aside counts as farther, and what is only beside doesn't count.
    /// To the left and right the same row comes before all else. What comes last counts as farther too, and aside only
    /// where nothing else is there.
    /// </summary>
    public static Control? Nearest(Canvas? window, Control from, Vector2 direction)
    {
        var place = AreaOf(from);
        var start = (place.Low + place.High) / 2;
        var (best, nearest) = (default(Control), float.MaxValue);
        foreach (var control in Find(window))
        {
            var area = AreaOf(control);
            var (middle, gap) = ((area.Low + area.High) / 2, Gap(area, place));
            var (ahead, aside) = (Vector2.Dot(middle - start, direction), Aside(gap));
            if (control == from || ahead <= 1 || aside > 0 && Vector2.Dot(gap, Vector2.Abs(direction)) <= 0)
                continue;
            var distance = ahead + 3 * aside + 0.1f * Aside(middle - start);
            if (control.ComesLast)
                distance = aside > 0 ? distance + Far : distance * 2;
            if (direction.X != 0 && (aside > 0 || control.ComesLast))
                distance += Far;
            if (distance < nearest)
                (best, nearest) = (control, distance);
        }
        return best;

        float Aside(Vector2 way) => MathF.Abs(way.X * direction.Y - way.Y * direction.X);
    }

    /// <summary>A list that holds nothing to choose, and has more to show that way.</summary>
    public static ScrollArea? ToRead(Canvas? window, Vector2 way) =>
        window?.Object.GetAllBelow<ScrollArea>().Find(area => area.CanScroll(way) && !area.Object.GetAllBelow<Control>().Exists(static control => control.TakesFocus));

    static Vector2 Gap((Vector2 Low, Vector2 High) a, (Vector2 Low, Vector2 High) b) =>
        Vector2.Max(a.Low - b.High, Vector2.Zero) + Vector2.Max(b.Low - a.High, Vector2.Zero);

    public static (Vector2 Low, Vector2 High) AreaOf(Control control)
    {
        var part = control.Object;
        var half = part.Rect.Laid / 2 * new Vector2(part.WorldScale.X, part.WorldScale.Y);
        var middle = Canvas.ScreenPointOf(part);
        return (middle - half, middle + half);
    }

    /// <summary>In reading order, but what closes or throws away comes last.</summary>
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
        return [.. controls.OrderBy(static control => control.ComesLast)];
    }
}
