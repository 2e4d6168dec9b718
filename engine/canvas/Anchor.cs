namespace ENGINE.CANVAS;

/// <summary>
/// Where in its parent a part holds on, from 0 0 at the lower left to 1 1 at the upper right. An axis on which
/// both ends differ is stretched.
/// </summary>
public readonly record struct Anchor(Vector2 Min, Vector2 Max)
{
    public static readonly Anchor None = new(-Vector2.One, -Vector2.One);
    public static readonly Anchor Fill = new(Vector2.Zero, Vector2.One);
    public static readonly Anchor Center = new(new Vector2(0.5f), new Vector2(0.5f));

    public Vector2 Span => Max - Min;

    /// <summary>
    /// Reads "fill", "center", a side ("top": a strip along it) or a corner ("bottom right"), and "top center"
    /// and the like for the middle of a side.
    /// </summary>
    public static bool TryRead(string words, out Anchor anchor)
    {
        anchor = Fill;
        if (words == "fill")
            return true;
        var (x, y, centers, count) = (-1f, -1f, 0, 0);
        foreach (var word in words.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            count++;
            switch (word)
            {
                case "left" when x < 0: x = 0; break;
                case "right" when x < 0: x = 1; break;
                case "bottom" when y < 0: y = 0; break;
                case "top" when y < 0: y = 1; break;
                case "center": centers++; break;
                default: return false;
            }
        }
        if (count is 0 or > 2)
            return false;
        if (centers > 0)
            (x, y) = (x < 0 ? 0.5f : x, y < 0 ? 0.5f : y);
        anchor = new Anchor(new Vector2(x < 0 ? 0 : x, y < 0 ? 0 : y), new Vector2(x < 0 ? 1 : x, y < 0 ? 1 : y));
        return true;
    }
}
