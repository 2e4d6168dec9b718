using ENGINE.CANVAS;
using ENGINE.DRAWING;
using ENGINE.INPUT;

namespace ENGINE.INSPECTOR;

/// <summary>
/// The developer's view into the running game, opened with F1: its objects and components with their authored values,
/// to be seen and changed; their operations, to be called; the log; and the lines that code draws to be understood.
/// </summary>
public static class Inspector
{
    const Key Opens = Key.F1;

    static Link<SceneObject> _page;

    static Inspector() => World.Resetting += () => IsAllowed = false;

    /// <summary>Whether the key opens it: not for players.</summary>
    public static bool IsAllowed { get; set; }

    public static bool IsOpen => _page.Value is not null;

    public static void Open()
    {
        if (IsOpen)
            return;
        var page = SceneObject.Create("Inspector");
        page.OutlivesScenes = true;
        page.Add<Canvas>().SortingOrder = int.MaxValue - 1;
        page.Add<Page>();
        (_page, DebugLines.IsShown) = (page, true);
    }

    public static void Close()
    {
        _page.Value?.Destroy();
        (_page, DebugLines.IsShown) = (default, false);
    }

    internal static void Step()
    {
        if (!IsAllowed || !Input.WasPressed(Opens, Input.KeyboardOwner))
            return;
        if (IsOpen)
            Close();
        else
            Open();
    }
}
