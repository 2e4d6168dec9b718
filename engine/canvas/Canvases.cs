using ENGINE.DRAWING;

namespace ENGINE.CANVAS;

/// <summary>All canvases that are switched on: laid out, then gathered into the picture, at the end of each frame.</summary>
static class Canvases
{
    static readonly List<Canvas> _live = [], _layers = [];

    public static List<Canvas> Live => _live;

    /// <summary>Those with an order of their own, lowest first; equal ones by their place in the hierarchy.</summary>
    public static List<Canvas> Layers => _layers;

    /// <summary>The topmost canvas that asks for the keys and can be seen.</summary>
    public static Canvas? TopWindow
    {
        get
        {
            Canvas? top = null;
            foreach (var canvas in _live)
                if (canvas.IsWindow && (top is null || IsAbove(canvas, top)))
                    top = canvas;
            return top;
        }
    }

    public static void Add(Canvas canvas) => _live.Add(canvas);
    public static void Remove(Canvas canvas) => _live.Remove(canvas);

    public static void Step()
    {
        foreach (var canvas in _live)
            canvas.LayOut();
        Sort();
        Picture.Gather(_layers);
    }

    public static void Draw()
    {
        Draw2D.Begin(Window.Size);
        Picture.Draw();
        Focus.Draw();
        Draw2D.End();
    }

    /// <summary>Few canvases that rarely change their order, so each finds its place from the end.</summary>
    static void Sort()
    {
        _layers.Clear();
        foreach (var canvas in _live)
        {
            if (!canvas.IsLayer)
                continue;
            var place = _layers.Count;
            while (place > 0 && IsAbove(_layers[place - 1], canvas))
                place--;
            _layers.Insert(place, canvas);
        }
    }

    public static bool IsAbove(Canvas a, Canvas b) =>
        a.ShownOrder != b.ShownOrder ? a.ShownOrder > b.ShownOrder : ComesLater(a.Object, b.Object);

    static bool ComesLater(SceneObject a, SceneObject b)
    {
        var (depthA, depthB) = (Depth(a), Depth(b));
        var deeper = depthA > depthB;
        for (; depthA > depthB; depthA--)
            a = a.Parent!;
        for (; depthB > depthA; depthB--)
            b = b.Parent!;
        if (a == b)
            return deeper;
        while (a.Parent != b.Parent)
            (a, b) = (a.Parent!, b.Parent!);
        return a.SiblingIndex > b.SiblingIndex;
    }

    static int Depth(SceneObject part)
    {
        var depth = 0;
        for (var above = part.Parent; above is not null; above = above.Parent)
            depth++;
        return depth;
    }
}
