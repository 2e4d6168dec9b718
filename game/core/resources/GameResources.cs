using ENGINE;
using ENGINE.CONTENT;

namespace GAME.CORE.RESOURCES;

/// <summary>
/// Every asset by its class and ID. Lists hold the assets of exactly one class; what a class lacks is
/// fetched at the first question.
/// </summary>
public static class GameResources
{
    const string TimeFormat = "yyyy'-'MM'-'dd'T'HH':'mm':'ss";
    const int MostPauses = 2;

    /// <summary>What has been taken in of one class.</summary>
    sealed class Shelf
    {
        public readonly List<BaseSO> Assets = [];

        /// <summary>Answers to questions for an ID, also those that found none.</summary>
        public readonly Dictionary<string, BaseSO?> Found = [];

        /// <summary>Holds all that it is ever going to.</summary>
        public bool IsWhole;
    }

    static readonly Dictionary<Type, Shelf> _dataDict = [];
    static GameResourcesSettingsSO? _gameResourcesSettingsSO;

    static GameResources() => World.Resetting += Reset;

    /// <summary>Raised at the end of every load.</summary>
    public static event Action? OnResourcesInit;
    public static event Action<BaseSO>? OnResourceLoadEvent;

    public static bool isInit { get; set; }

    /// <summary>Takes in everything at once.</summary>
    public static bool Init(bool force = false)
    {
        if (isInit && !force)
            return true;
        GameLog.Log("GameResources: Begin load:" + Time.DeviceNow.ToString(TimeFormat));
        var assets = Content.All<BaseSO>();
        GameLog.Log($"GameResources: Loaded resource items: {assets.Count}");
        foreach (var asset in assets)
            Cache(asset);
        Close(Utils.GetTypesDerivedFrom<BaseSO>());
        Finish();
        return true;
    }

    /// <summary>
    /// Takes in what the settings list and tells before each class which it is. Frames pass in between, as many
    /// as a progress bar needs to be seen moving.
    /// </summary>
    public static async Work<bool> Init(GameResourcesSettingsSO settings, bool force = false, Action<string>? progress = null)
    {
        if (isInit && !force)
            return true;
        _gameResourcesSettingsSO = settings;
        GameLog.Log($"GameResources: Loaded resource items: {settings.ResourcePaths.Count}");
        _dataDict.Clear();
        List<GameResourceStruct> wanted = settings.LoadResources ? settings.ResourcePaths.FindAll(entry => entry.preCache) : [];
        for (var i = 0; i < wanted.Count; i++)
        {
            progress?.Invoke(wanted[i].info);
            if (i % (1 + wanted.Count / MostPauses) == 0)
                await Scenes.Life.NextFrame();
            Load(wanted[i]);
        }
        Finish();
        return true;
    }

    /// <summary>Loads nothing: assets are fetched by the questions for them.</summary>
    public static bool FakeInit() => isInit = true;

    public static T? GetData<T>(string? ID) where T : BaseSO
    {
        if (string.IsNullOrEmpty(ID))
            return null;
        var found = ShelfOf(typeof(T)).Found;
        if (!found.TryGetValue(ID, out var asset))
            found[ID] = asset = Find<T>(ID);
        return (T?)asset;
    }

    /// <summary>All assets of exactly this class, in a list of its own.</summary>
    public static List<T> GetResourceList<T>() where T : BaseSO
    {
        if (!ShelfOf(typeof(T)).IsWhole)
            LoadResourceList<T>();
        return [.. GetResourceList(typeof(T)).Cast<T>()];
    }

    /// <summary>All assets of the classes below this one, class by class.</summary>
    public static List<T> GetResourceListByBaseClass<T>() where T : BaseSO
    {
        var assets = new List<T>();
        foreach (var type in Utils.GetTypesDerivedFrom<T>())
        {
            if (!ShelfOf(type).IsWhole)
                LoadResourceList<T>();
            assets.AddRange(GetResourceList(type).Cast<T>());
        }
        return assets;
    }

    /// <summary>The registry's own list of a class, as far as it has come.</summary>
    public static List<BaseSO> GetResourceList(Type type) => _dataDict.GetValueOrDefault(type)?.Assets ?? [];

    public static void AddResourceType(Type type, BaseSO asset)
    {
        var assets = ShelfOf(type).Assets;
        if (assets.Contains(asset))
            return;
        assets.Add(asset);
        for (var above = type; above is not null; above = above.BaseType)
            _dataDict.GetValueOrDefault(above)?.Found.Clear();
        OnResourceLoadEvent?.Invoke(asset);
    }

    /// <summary>Every asset of a class and of those below it, under a path of the content or everywhere.</summary>
    public static List<T> LoadAllResourcesByType<T>(string path = "") where T : BaseSO
    {
        var assets = Content.All<T>(path);
        if (assets.Count == 0)
            GameLog.LogError($"Loading resource type {typeof(T).Name} - failed. Resource count = 0.");
        return assets;
    }

    public static List<BaseSO> LoadResourceList<T>() where T : BaseSO
    {
        foreach (var asset in LoadAllResourcesByType<T>())
            if (!ShelfOf(asset.GetType()).IsWhole)
                Cache(asset);
        Close([typeof(T), .. Utils.GetTypesDerivedFrom<T>()]);
        return GetResourceList(typeof(T));
    }

    public static T? LoadResourceByName<T>(string path, bool cache = false) where T : BaseSO
    {
        var asset = Content.At<T>(path);
        if (cache && asset is not null)
            Cache(asset);
        return asset;
    }

    /// <summary>The asset with an ID among all that there are, whether taken in or not.</summary>
    public static T? LoadResourceByTypeWithID<T>(string ID) where T : BaseSO =>
        Content.All<T>().Find(asset => asset.ID == ID);

    static BaseSO? Find<T>(string ID) where T : BaseSO
    {
        if (GetResourceList(typeof(T)).Find(asset => asset.ID == ID) is { } cached)
            return cached;
        if (_gameResourcesSettingsSO?.GetPathByTypeAndID(typeof(T), ID) is { Length: > 0 } path && LoadResourceByName<T>(path) is { } listed)
        {
            GameLog.Log($"Resource {ID} ({typeof(T).FullName}): runtime loaded from path {path}");
            return listed;
        }
        if (!ShelfOf(typeof(T)).IsWhole)
            LoadResourceList<T>();
        GameLog.Log($"Resource {ID} ({typeof(T).FullName}): loaded full list");
        return LoadResourceByTypeWithID<T>(ID);
    }

    static void Load(GameResourceStruct entry)
    {
        List<BaseSO> assets = [];
        if (Classes.Named(entry.resourceType) is { } type)
        {
            assets = [.. Content.AllOf(type).OfType<BaseSO>()];
            Close([type]);
        }
        else
            GameLog.LogError($"Loading resource type {entry.resourceType} - there is no such class!");
        if (entry.resourcePaths.Count == 0)
            assets.ForEach(Cache);
        foreach (var path in entry.resourcePaths)
            if (assets.Find(asset => asset.Path == path.Path) is { } asset)
                Cache(asset);
            else
                GameLog.LogError($"Loading resource type {entry.resourceType} at path {path.Path} - not found!");
    }

    static void Cache(BaseSO asset)
    {
        if (!asset.NoCaching)
            AddResourceType(asset.GetType(), asset);
    }

    static void Finish()
    {
        GameLog.Log("GameResources: End load:" + Time.DeviceNow.ToString(TimeFormat));
        isInit = true;
        OnResourcesInit?.Invoke();
    }

    static Shelf ShelfOf(Type type) => _dataDict.TryGetValue(type, out var shelf) ? shelf : _dataDict[type] = new();

    static void Close(IEnumerable<Type> types)
    {
        foreach (var type in types)
            ShelfOf(type).IsWhole = true;
    }

    static void Reset()
    {
        _dataDict.Clear();
        (_gameResourcesSettingsSO, isInit, OnResourcesInit, OnResourceLoadEvent) = (null, false, null, null);
    }
}
