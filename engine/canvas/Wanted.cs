namespace ENGINE.CANVAS;

/// <summary>A component that knows how much room its content takes.</summary>
interface IMeasured
{
    float MeasureWidth();
    float MeasureHeight(float width);
}

/// <summary>
/// How large a part would be if only its content counted: what its components say, or else the largest of its
/// children. Kept until something below changes.
/// </summary>
sealed class Wanted
{
    float _width = -1, _height = -1, _heightIsFor;

    public bool IsKnown => _width >= 0 || _height >= 0;

    public void Forget() => (_width, _height) = (-1, -1);

    public float WidthOf(SceneObject part)
    {
        if (_width >= 0)
            return _width;
        var (width, isMeasured) = (0f, false);
        foreach (var component in part.ComponentList)
            if (component is IMeasured measured)
                (width, isMeasured) = (Math.Max(width, measured.MeasureWidth()), true);
        if (!isMeasured)
            foreach (var child in part.ChildList)
                if (child.ActiveSelf)
                    width = Math.Max(width, child.Rect.WantedWidth + child.Rect.MarginSize.X);
        return _width = width;
    }

    public float HeightOf(SceneObject part, float width)
    {
        if (_height >= 0 && _heightIsFor == width)
            return _height;
        var (height, isMeasured) = (0f, false);
        foreach (var component in part.ComponentList)
            if (component is IMeasured measured)
                (height, isMeasured) = (Math.Max(height, measured.MeasureHeight(width)), true);
        if (!isMeasured)
            foreach (var child in part.ChildList)
                if (child.ActiveSelf)
                    height = Math.Max(height, HeightIn(child.Rect, width) + child.Rect.MarginSize.Y);
        _heightIsFor = width;
        return _height = height;
    }

    static float HeightIn(Rect child, float width) =>
        child.WantedHeight(child.Anchor.Span.X > 0 ? width * child.Anchor.Span.X - child.MarginSize.X + child.OwnSize.X : child.WantedWidth);
}
