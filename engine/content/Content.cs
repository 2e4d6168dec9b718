namespace ENGINE.CONTENT;

/// <summary>Everything that is written in the content folder: one object for each thing, for the whole run.</summary>
public static class Content
{
    static Asset[] _all = [];
    static ILookup<string, Asset> _byPath = _all.ToLookup(asset => asset.Path), _byName = _byPath;
    static string _folder = "";

    /// <summary>Where the content was read from.</summary>
    public static string Folder => _folder;

    /// <summary>For a value that reads itself: the file in which it stands, seen from the folder.</summary>
    public static string FileInHand => Loading.FileInHand ?? "";

    /// <summary>The folder "content" beside the program, or in the repository that it was built in.</summary>
    public static string FindFolder()
    {
        for (var above = new DirectoryInfo(AppContext.BaseDirectory); above is not null; above = above.Parent)
            if (Path.Combine(above.FullName, "content") is var folder && Directory.Exists(folder)
                && Directory.EnumerateFiles(folder, "*.yaml", SearchOption.AllDirectories).Any())
                return folder;
        throw new DirectoryNotFoundException($"There is no folder content with .yaml files at {AppContext.BaseDirectory} or above it.");
    }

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
        foreach (var asset in Loading.Current?.Assets ?? _all)
            if (asset is T wanted && IsBelow(asset.Path, path))
                found.Add(wanted);
        return found;
    }

    /// <summary>All assets of exactly one class.</summary>
    public static List<Asset> AllOf(Type type) => [.. _all.Where(asset => asset.GetType() == type)];

    /// <summary>The asset of a name, the first if several classes have one.</summary>
    public static T? Get<T>(string name) where T : class =>
        Loading.Current is { } loading ? loading.Get<T>(name) : _byName[name].OfType<T>().FirstOrDefault();

    /// <summary>All assets of a name, whatever their classes.</summary>
    internal static IEnumerable<Asset> Named(string name) => _byName[name];

    /// <summary>
    /// For checks: all objects of the content that have the asset in a field of theirs. A line that calls the asset is there by
    /// the name of the operation.
    /// </summary>
    public static IEnumerable<object> UsersOf(IUsed asset) => Loading.Current?.UsersOf(asset) ?? [];

    /// <summary>The asset at a path: its file's, then its name.</summary>
    public static T? At<T>(string path) where T : class => _byPath[path].OfType<T>().FirstOrDefault();

    /// <summary>
    /// For tools: writes what they have changed of an asset into its file, whose other lines stay as they are. Fails, and
    /// leaves the file alone, when the content couldn't be read any more.
    /// </summary>
    public static void Save(Asset asset, params string[] fields) => AssetFile.Save(asset, fields);

    static void Use(Loading loading, string folder)
    {
        _all = [.. loading.Assets];
        _byPath = _all.ToLookup(asset => asset.Path);
        _byName = _all.ToLookup(asset => asset.Name);
        _folder = folder;
    }

    static bool IsBelow(string path, string above) =>
        above.Length == 0 || (path.StartsWith(above, StringComparison.Ordinal) && (path.Length == above.Length || above[^1] == '/' || path[above.Length] == '/'));
}
