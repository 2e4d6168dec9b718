using ENGINE;
using GAME.NET;
using SERIALIZATION;

namespace GAME.CORE;

/// <summary>All that is kept of one player's game.</summary>
[Serializable]
public abstract class SaveDataBase : INamedValues, IAfterLoad
{
    string _userID = "";
    string _deviceID = "";
    DateTime _creationDate;
    DateTime _lastSaveTime;
    DateTime _lastSaveTimeSync;
    DateTime _unansweredUpload;
    string _gameVersion = "";
    ServerProfile _serverProfile = null!;
    ServiceLocator _serviceLocator = null!;
    KeyPoints _keyPoints = null!;
    Structure? _parameterData;

    public string UserID => _userID;
    public string DeviceID => string.IsNullOrEmpty(_deviceID) ? _deviceID = App.DeviceId : _deviceID;
    public DateTime CreationDate => _creationDate;
    public DateTime LastSaveTime { get => _lastSaveTime; set => _lastSaveTime = value; }

    /// <summary>When the save last reached the server; the zero date before it ever did.</summary>
    public DateTime LastSaveTimeSync { get => _lastSaveTimeSync; set => _lastSaveTimeSync = value; }

    /// <summary>When the save was sent there and no answer came. It may have arrived.</summary>
    public DateTime UnansweredUpload { get => _unansweredUpload; set => _unansweredUpload = value; }

    /// <summary>The version of the game that made the save, or that last repaired it.</summary>
    public string GameVersion
    {
        get => string.IsNullOrEmpty(_gameVersion) ? _gameVersion = App.Version : _gameVersion;
        set => _gameVersion = value;
    }

    public ServerProfile ServerProfile => _serverProfile;
    public ServiceLocator ServiceLocator => _serviceLocator;
    public KeyPoints KeyPoints => _keyPoints;
    public Structure ParametersData => _parameterData ??= new();
    public bool IsEmpty => _keyPoints.Items.Count == 0;

    public void Init()
    {
        _deviceID = App.DeviceId;
        _userID = GetUserID();
        _creationDate = Time.LocalNow;
        _serviceLocator = new();
        _keyPoints = new();
        _gameVersion = App.Version;
        _serverProfile = new();
    }

    /// <summary>Makes what the file of an older version lacks.</summary>
    public void OnAfterLoad()
    {
        _serverProfile ??= new();
        _serviceLocator ??= new();
        _keyPoints ??= new();
    }

    /// <summary>A save from elsewhere belongs to this device's account from now on.</summary>
    public void Keep(ServerProfile account) => _serverProfile = account;

    /// <summary>Takes over what the other save holds; the two then share it.</summary>
    public virtual void CopyFrom(SaveData other)
    {
        _serviceLocator = other._serviceLocator;
        _parameterData = other._parameterData;
        _keyPoints = other._keyPoints;
        _serverProfile = other._serverProfile;
    }

    public virtual void Clear()
    {
        _serviceLocator.Clear();
        ParametersData.Clear();
        _keyPoints.Clear();
    }

    public T? GetValue<T>(string ID) => ParametersData.Get<T>(ID);
    public void SetValue<T>(string ID, T value) => ParametersData.Set(ID, value);
    public bool HasValue(string ID) => ParametersData.Contain(ID);

    public static string GetUserID() => Guid.NewGuid().ToString();

    public static bool SaveData(string saveName, string saveExtansion, object data) =>
        Prepare(saveName, saveExtansion, data)();

    /// <summary>Takes the data as it is now; what it gives writes them, on any thread.</summary>
    public static Func<bool> Prepare(string saveName, string saveExtansion, object data) =>
        BinarySerializator.Prepare(PathOf(saveName), saveExtansion, data);

    /// <summary>What the file or its backup holds, or none where neither can be read as a T.</summary>
    public static T? LoadData<T>(string saveName, string saveExtansion) where T : class => LoadData<T>(saveName, saveExtansion, out _);

    public static T? LoadData<T>(string saveName, string saveExtansion, out SaveSource source) where T : class =>
        BinarySerializator.Load<T>(PathOf(saveName), saveExtansion, out source);

    public static bool Exists(string saveName, string saveExtansion) => File.Exists(BinarySerializator.GetFullPath(PathOf(saveName), saveExtansion));

    public static bool IsFreeAgain(string saveName, string saveExtansion) => BinarySerializator.IsFreeAgain(PathOf(saveName), saveExtansion);

    public static void Clear(string saveName, string saveExtansion) => BinarySerializator.Clear(PathOf(saveName), saveExtansion);

    /// <summary>Whether the part of two versions at a position differs; versions of unlike length are taken as equal.</summary>
    public static bool VersionDifferent(string? oldVersion, string newVersion, int subIndex)
    {
        if (string.IsNullOrEmpty(oldVersion))
            return true;
        var (before, now) = (oldVersion.Split('.'), newVersion.Split('.'));
        if (before.Length != now.Length || before.Length <= subIndex || before[subIndex] == now[subIndex])
            return false;
        GameLog.Log($"Old version {oldVersion} different from new version {newVersion}");
        return true;
    }

    /// <summary>A new save, filled from the old one by the steps that the content lists.</summary>
    public static SaveData ReglamentOperation(SaveData old)
    {
        var save = new SaveData();
        foreach (var step in GameResources.GetResourceListByBaseClass<SaveDataReglamentSO>())
            if (step.Execute(old, save))
                GameLog.Log($" - Reglament operation: {step.ID} - complete!");
        return save;
    }

    internal static string PathOf(string saveName) => Path.Combine(BinarySerializator.GetApplicationDirectoryPath(), "saves", saveName);
}

/// <summary>What the main save file holds.</summary>
[Serializable]
public sealed class SaveData : SaveDataBase
{
    public SaveData() => Init();
}
