namespace ENGINE.CONTENT;

/// <summary>Everything that is written in the content folder: one object for each thing, for the whole run.</summary>
public static class Content
{
    const int RequestsAFrame = 50;

    static Asset[] _all = [];
    static ILookup<string, Asset> _byPath = _all.ToLookup(asset => asset.Path);
    static List<string> _layers = [];
    static string _folder = "";
    static int _frame, _requests;

    /// <summary>Reads a folder and checks it. Nothing of it can be used if there are problems.</summary>
    public static IReadOnlyList<Problem> Load(string folder)
    {
        folder = Path.GetFullPath(folder);
        if (folder == _folder)
            return [];
        var loading = new Loading();
        loading.Run(folder);
        var problems = loading.Problems.Sorted();
        if (problems.Count == 0)
            Use(loading, folder);
        return problems;
    }

    /// <summary>The same beside the running frames, for a screen that shows it.</summary>
    public static Task<IReadOnlyList<Problem>> LoadAsync(string folder) => Task.Run(() => Load(folder));

    /// <summary>Reads a folder without using it: all problems, and the classes that no content uses.</summary>
    public static (IReadOnlyList<Problem> Problems, IReadOnlyList<Type> Unused) Check(string folder)
    {
        var loading = new Loading();
        loading.Run(folder);
        Type[] kinds = [typeof(Asset), typeof(SceneComponent), typeof(GRAPHS.GraphNode)];
        return (loading.Problems.Sorted(),
            [.. Classes.All.Where(type => !type.IsAbstract && kinds.Any(kind => kind.IsAssignableFrom(type)) && !loading.UsedClasses.ContainsKey(type))]);
    }

    /// <summary>All assets of a class, derived ones included, below a path; in the order of files, then of lines.</summary>
    public static List<T> All<T>(string path = "") where T : class
    {
        var found = new List<T>();
        foreach (var asset in _all)
            if (asset is T wanted && IsBelow(asset.Path, path))
                found.Add(wanted);
        return found;
    }

    /// <summary>All assets of exactly one class.</summary>
    public static List<Asset> AllOf(Type type) => [.. _all.Where(asset => asset.GetType() == type)];

    /// <summary>The asset of a name, the first if several classes have one.</summary>
    public static T? Get<T>(string name) where T : class =>
        (Filler.IsReading ? Filler.FindFor(typeof(T), name) : Array.Find(_all, asset => asset is T && asset.Name == name)) as T;

    /// <summary>The asset at a path: its file's, then its name.</summary>
    public static T? At<T>(string path) where T : class => _byPath[path].OfType<T>().FirstOrDefault();

    /// <summary>The same for long lists of them: no more than a handful are given out in a frame.</summary>
    public static async Work<T?> Request<T>(string path, Lifetime life) where T : class
    {
        if (_frame != Time.Frame)
            (_frame, _requests) = (Time.Frame, 0);
        if (++_requests > RequestsAFrame)
            await life.NextFrame();
        return At<T>(path);
    }

    /// <summary>The number of a layer by its name, or -1.</summary>
    public static int LayerOf(string name) => _layers.IndexOf(name);

    public static string NameOfLayer(int layer) => layer < _layers.Count ? _layers[layer] : layer.ToString();

    static void Use(Loading loading, string folder)
    {
        _all = [.. loading.Assets];
        _byPath = _all.ToLookup(asset => asset.Path);
        _layers = loading.Layers;
        _folder = folder;
    }

    static bool IsBelow(string path, string above) =>
        above.Length == 0 || (path.StartsWith(above, StringComparison.Ordinal) && (path.Length == above.Length || above[^1] == '/' || path[above.Length] == '/'));
}
