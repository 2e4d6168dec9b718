using ENGINE.CONTENT;

namespace GAME.CORE.RESOURCES;

/// <summary>Which assets are taken in at the start, class by class.</summary>
public sealed class GameResourcesSettingsSO : Asset
{
    List<GameResourceStruct> _loadResourcePaths = [];
    bool _loadResources = true;

    public List<GameResourceStruct> ResourcePaths => _loadResourcePaths;
    public bool LoadResources => _loadResources;

    /// <summary>Entries for the classes that there are and that aren't listed.</summary>
    public IEnumerable<GameResourceStruct> Unlisted => Listed().Where(added => !_loadResourcePaths.Exists(entry => entry.resourceType == added.resourceType));

    /// <summary>How many classes are taken in at the start.</summary>
    public int Total => _loadResourcePaths.Count(entry => entry.preCache);

    /// <summary>Where the asset lies, or an empty text.</summary>
    public string GetPathByTypeAndID(Type type, string ID) =>
        _loadResourcePaths.Find(entry => entry.resourceType == type.FullName)?.resourcePaths.Find(path => path.ID == ID)?.Path ?? "";

    /// <summary>Lists everything that there is anew, the classes with the fewest assets first.</summary>
    public void FillResources() => _loadResourcePaths = [.. Listed().OrderBy(entry => entry.resourcePaths.Count)];

    /// <summary>Adds the classes that aren't listed yet.</summary>
    public void UpdateResources() => _loadResourcePaths.AddRange(Unlisted.ToList());

    static IEnumerable<GameResourceStruct> Listed() =>
        GameResources.LoadAllResourcesByType<BaseSO>().GroupBy(asset => asset.GetType()).Select(assets => new GameResourceStruct
        {
            preCache = true,
            resourceType = assets.Key.FullName!,
            info = assets.Key.Name,
            resourcePaths = [.. assets.Select(asset => new PathStruct { ID = asset.ID, Path = asset.Path })],
        });
}

/// <summary>One class of assets and where each lies.</summary>
[Row("resourceType")]
public sealed class GameResourceStruct : IChecked
{
    public bool preCache;
    public string resourceType = "";

    /// <summary>What a loading screen calls it.</summary>
    public string info = "";

    /// <summary>Without any, the whole class is taken in.</summary>
    public List<PathStruct> resourcePaths = [];

    void IChecked.Check(Problems problems)
    {
        if (Classes.Named(resourceType) is null)
            problems.Add($"there is no class {resourceType}: write its whole name, like {typeof(SceneSO).FullName}");
    }
}

[Row("ID", "Path")]
public sealed class PathStruct
{
    public string ID = "";
    public string Path = "";
}
