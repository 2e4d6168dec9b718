using ENGINE;
using GAME.NET;

namespace GAME.CORE.SAVES;

/// <summary>The three things that are kept between runs: the game, the settings, and what the network needs.</summary>
public static class PlayerData
{
    const string MainFile = "mainSaveData", SettingsFile = "mainSettingsSaveData", NetworkFile = "networkSaveData";
    const string Extension = "save", BackupExtension = "savebackup";

    static SaveData _data = new();
    static GameSettings _settings = new();
    static NetworkSaveData _networkData = new();

    static PlayerData() => World.Resetting += Reset;

    /// <summary>Raised when another save takes the place of the held one: whoever keeps an object of the old one lets go of it.</summary>
    public static event Action? OnSaveReplaced;

    /// <summary>The same for the settings.</summary>
    public static event Action? OnSettingsReplaced;

    public static SaveData Data => _data;
    public static GameSettings Settings => _settings;
    public static NetworkSaveData NetData => _networkData;
    public static KeyPoints KeyPoints => _data.KeyPoints;

    /// <summary>The files were read in this run of the program.</summary>
    public static bool IsLoaded { get; private set; }

    /// <summary>False where another copy of the game plays, or a save is there that can't be opened: nothing may be written then.</summary>
    public static bool CanSave => !SaveFile.IsReadOnly;

    /// <summary>Something has happened that nobody would like to do again: it is saved soon.</summary>
    public static bool IsWorthSaving { get; set; }

    public static bool IsDataExist => !_data.IsEmpty;
    public static bool IsServerProfileExist => !string.IsNullOrEmpty(_data.ServerProfile?.email);

    /// <summary>Reads the three files. What was changed since the last write is lost.</summary>
    public static void LoadData()
    {
        var isOnlyCopy = OnlyCopy.TryBe(SaveDataBase.PathOf(""));
        SaveFile.IsReadOnly = !isOnlyCopy;
        _settings = SaveDataBase.LoadData<GameSettings>(SettingsFile, Extension) ?? new();
        _networkData = SaveDataBase.LoadData<NetworkSaveData>(NetworkFile, Extension) ?? new();
        var loaded = SaveDataBase.LoadData<SaveData>(MainFile, Extension, out var source);
        SaveFile.IsReadOnly |= source == SaveSource.LOCKED;
        SaveTroubles.OnLoad(isOnlyCopy, source);
        GameLog.Log($"GAME: SaveData - loaded = {loaded is not null}! version : {loaded?.GameVersion ?? App.Version}");
        IsLoaded = true;
        ReinitSaveData(ReglamentSaveDataOperation(loaded));
        OnSettingsReplaced?.Invoke();
    }

    /// <summary>Writes the game, and unless told otherwise the settings and the network's file too. True when all of it lies on the disk.</summary>
    public static bool SaveData(bool onlyData = false)
    {
        if (!CanSave)
            return false;
        IsWorthSaving = false;
        var lastSaveTime = _data.LastSaveTime;
        _data.LastSaveTime = Time.LocalNow;
        var isSaved = Write(MainFile, Extension, _data);
        if (!isSaved)
            _data.LastSaveTime = lastSaveTime;
        if (!onlyData)
            isSaved = Write(SettingsFile, Extension, _settings) & Write(NetworkFile, Extension, _networkData) & isSaved;
        SaveTroubles.OnSave(isSaved);
        if (isSaved)
            GameLog.Log($"GAME: SaveData - saved! version : {_data.GameVersion}");
        return isSaved;
    }

    /// <summary>Writes a save over the main save's backup copy.</summary>
    public static void SaveReglamentData(SaveData saveData)
    {
        saveData.LastSaveTime = Time.LocalNow;
        if (Write(MainFile, BackupExtension, saveData))
            GameLog.Log($"GAME: ReglamentSaveData - saved! version : {_data.GameVersion}");
    }

    /// <summary>Marks the very first run by the key point that the content leaves free for it.</summary>
    public static void Init()
    {
        if (!KeyPoints.Has(0))
            OnFirstTimeApplicationInitialization();
    }

    public static void OnFirstTimeApplicationInitialization()
    {
        KeyPoints.Add(0);
        GameLog.Log("GAME: First time initialization complete!");
    }

    public static SaveData ReglamentSaveDataOperation(SaveData? saveData)
    {
        if (saveData is null)
        {
            GameLog.Log("GAME: SaveData - created!");
            return new();
        }
        if (SaveDataBase.VersionDifferent(saveData.GameVersion, App.Version, 2))
            GameLog.Log($"GAME: SaveData {saveData.GameVersion} - version different ({App.Version})!");
        return saveData;
    }

    /// <summary>Forgets everything, on the disk and in memory.</summary>
    public static void ClearData()
    {
        foreach (var file in new[] { MainFile, SettingsFile, NetworkFile })
        {
            SaveDataBase.Clear(file, Extension);
            SaveDataBase.Clear(file, BackupExtension);
        }
        GameLog.Log("GAME: SaveData - clear!");
        (_settings, _networkData) = (new(), new());
        ReinitSaveData(new());
        OnSettingsReplaced?.Invoke();
    }

    public static void ReinitSaveData(SaveData saveData)
    {
        _data = saveData;
        GameServices.Init(saveData.ServiceLocator);
        OnSaveReplaced?.Invoke();
    }

    public static void ReinitNetworkSaveData(NetworkSaveData networkSaveData) => _networkData = networkSaveData;

    static bool Write(string file, string extension, object data)
    {
        var isWritten = SaveDataBase.SaveData(file, extension, data);
        if (!isWritten)
            GameLog.LogError($"GAME: SaveData - \"{file}\" is not saved!");
        return isWritten;
    }

    static void Reset()
    {
        (_data, _settings, _networkData) = (new(), new(), new());
        IsLoaded = IsWorthSaving = SaveFile.IsReadOnly = false;
        (OnSaveReplaced, OnSettingsReplaced) = (null, null);
    }
}
