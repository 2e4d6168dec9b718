using ENGINE.CAMERAS;
using ENGINE.CONTENT;

namespace ENGINE;

/// <summary>The running scene: its objects, its life, and the way to the next one.</summary>
public static class Scenes
{
    internal static readonly List<SceneObject> RootList = [];

    static (string Name, Func<IReadOnlyList<SceneObject>> Build, Work<string> Work)? _next;

    /// <summary>The last calls of a scene are running: what they create has no place any more.</summary>
    internal static bool IsEnding { get; private set; }

    public static string CurrentName { get; private set; } = "";
    public static IReadOnlyList<SceneObject> Roots { get; } = new WalkedList<SceneObject>(RootList);

    /// <summary>Owns what must end with the scene.</summary>
    public static Lifetime Life { get; private set; } = new("the scene");

    /// <summary>Raised when a new scene stands, before its first frame.</summary>
    public static event Action<string>? Loaded;

    /// <summary>Replaces the scene at the end of this frame by one of the content; the result is its name.</summary>
    public static Work<string> Load(Scene scene) => Load(scene.Name, scene.Build);

    /// <summary>
    /// Replaces the scene at the end of this frame, so that whoever asks can finish in the old one.
    /// The build gives the new scene's objects, not yet brought in; the result is the scene's name.
    /// </summary>
    public static Work<string> Load(string name, Func<IReadOnlyList<SceneObject>> build)
    {
        var work = new Work<string>();
        _next?.Work.Finish(null);
        _next = (name, build, work);
        return work;
    }

    /// <summary>The first of a kind among the active objects.</summary>
    public static T? Find<T>(bool alsoInactive = false) where T : class
    {
        foreach (var root in RootList)
            if (root.GetBelow<T>(alsoInactive) is { } found)
                return found;
        return null;
    }

    public static List<T> FindAll<T>(bool alsoInactive = false) where T : class
    {
        var found = new List<T>();
        foreach (var root in RootList)
            root.GetAllBelow(found, alsoInactive);
        return found;
    }

    internal static void SwitchIfAsked()
    {
        if (_next is { } next)
            SwitchTo(next.Name, next.Build, next.Work);
    }

    static void SwitchTo(string name, Func<IReadOnlyList<SceneObject>> build, Work<string> work)
    {
        _next = null;
        Leave(keepSurvivors: true);
        CurrentName = name;
        try
        {
            SceneObject.EnterAll(build());
        }
        catch (Exception failure)
        {
            work.Fail(failure);
            return;
        }
        Guard.Run(() => Loaded?.Invoke(name), name);
        // The first picture of the scene is drawn before its first frame.
        Guard.Run(VirtualCameras.Step, name);
        work.Finish(name);
    }

    /// <summary>Everything is switched off, then destroyed, before anything of the next scene exists.</summary>
    internal static void Leave(bool keepSurvivors)
    {
        Life.End();
        Life = new Lifetime("the scene");
        foreach (var root in RootList.ToArray())
            if (!keepSurvivors || !root.OutlivesScenes)
            {
                RootList.Remove(root);
                root.Leave();
            }
        IsEnding = true;
        Graveyard.Clear();
        IsEnding = false;
    }

    internal static void Reset()
    {
        _next = null;
        Leave(keepSurvivors: false);
        // What was switched off on leaving may wait for a next scene, and none comes.
        Life.End();
        Life = new Lifetime("the scene");
        CurrentName = "";
        Loaded = null;
    }
}
