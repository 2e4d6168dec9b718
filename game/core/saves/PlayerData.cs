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
    static Task _writing = Task.CompletedTask;

    /// <summary>Files beside the game that somebody else held at the start.</summary>
    static bool _areSettingsLocked, _isNetworkLocked;

    static PlayerData() => World.Resetting += Reset;

    /// <summary>Raised when another save takes the place of the held one: whoever keeps an object of the old one lets go of it.</summary>
    public static event Action? OnSaveReplaced;

    /// <summary>The same for the settings.</summary>
    public static event Action? OnSettingsReplaced;

    public static SaveData Data => _data;
    public static GameSettings Settings => _settings;
    public static NetworkSaveData NetData => _networkData.Of(_data.ServerProfile.email);
    public static KeyPoints KeyPoints => _data.KeyPoints;

    /// <summary>The files were read in this run of the program.</summary>
    public static bool IsLoaded { get; private set; }

    /// <summary>False where another copy of the game plays, or a save is there that can't be opened: nothing may be written then.</summary>
    public static bool CanSave => !SaveFile.IsReadOnly;

    /// <summary>Somebody only tries something out: none of it is kept, wherever it leads.</summary>
    public static bool IsTrial
    {
        get;
        set
        {
            field = value;
            SaveFile.IsReadOnly |= value;
        }
    }

    /// <summary>Something has happened that nobody would like to do again: it is saved soon.</summary>
    public static bool IsWorthSaving { get; set; }

    public static bool IsDataExist => !_data.IsEmpty;
    public static bool IsServerProfileExist => !string.IsNullOrEmpty(_data.ServerProfile?.email);

    /// <summary>Reads the three files. What was changed since the last write is lost.</summary>
    public static void LoadData()
    {
        FinishWriting();
        var isOnlyCopy = OnlyCopy.TryBe(SaveDataBase.PathOf(""));
        SaveFile.IsReadOnly = IsTrial || !isOnlyCopy;
        _settings = SaveDataBase.LoadData<GameSettings>(SettingsFile, Extension, out var settingsSource) ?? new();
        _networkData = SaveDataBase.LoadData<NetworkSaveData>(NetworkFile, Extension, out var networkSource) ?? new();
        (_areSettingsLocked, _isNetworkLocked) = (settingsSource == SaveSource.LOCKED, networkSource == SaveSource.LOCKED);
        var loaded = SaveDataBase.LoadData<SaveData>(MainFile, Extension, out var source);
        SaveFile.IsReadOnly |= source == SaveSource.LOCKED;
        SaveTroubles.OnLoad(isOnlyCopy, source, networkSource);
        GameLog.Log($"GAME: SaveData - loaded = {loaded is not null}! version : {loaded?.GameVersion ?? App.Version}");
        IsLoaded = true;
        ReinitSaveData(ReglamentSaveDataOperation(loaded));
        OnSettingsReplaced?.Invoke();
    }

    /// <summary>Writes the game, and unless told otherwise the settings and the network's file too. True when the game lies on the disk.</summary>
    public static bool SaveData(bool onlyData = false)
    {
        if (!CanSave)
            return false;
        FinishWriting();
        var saving = new Saving(onlyData);
        return saving.End(saving.Write());
    }

    /// <summary>Writes all of it while the game goes on, one after the other. None where a later save tells how it went.</summary>
    public static async Work<bool?> SaveDataMeanwhile() => (await WriteMeanwhile()).IsSaved;

    /// <summary>The same for what may only happen once all of this lies on the disk: true if it does.</summary>
    public static async Work<bool> Secure(bool onlyData = false) => (await WriteMeanwhile(onlyData)).IsThere;

    /// <summary>Writes a save over the main save's backup copy.</summary>
    public static void SaveReglamentData(SaveData saveData)
    {
        saveData.LastSaveTime = Time.LocalNow;
        if (SaveDataBase.SaveData(MainFile, BackupExtension, saveData))
            GameLog.Log($"GAME: ReglamentSaveData - saved! version : {_data.GameVersion}");
    }

    /// <summary>Writes the game as it is now into a file of its own, called after its version, which nothing writes to again.</summary>
    public static bool KeepCopy() => IsTrial || SaveDataBase.SaveData(NextCopy, Extension, _data);

    /// <summary>Where that will lie.</summary>
    public static string CopyPath => BinarySerializator.GetFullPath(SaveDataBase.PathOf(NextCopy), Extension);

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
        FinishWriting();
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

    static string NextCopy
    {
        get
        {
            var first = $"{MainFile}-{string.Concat(_data.GameVersion.Where(static sign => char.IsAsciiLetterOrDigit(sign) || sign is '.' or '-').Take(32))}";
            var name = first;
            for (var number = 2; SaveDataBase.Exists(name, Extension); number++)
                name = $"{first}-{number}";
            return name;
        }
    }

    static async Work<(bool? IsSaved, bool IsThere)> WriteMeanwhile(bool onlyData = false)
    {
        if (!CanSave)
            return (null, false);
        var saving = new Saving(onlyData);
        var writing = _writing.ContinueWith(_ => saving.Write(), TaskScheduler.Default);
        _writing = writing;
        return await World.Life.For(writing) is { } failed ? (_writing == writing ? saving.End(failed) : null, failed.Length == 0) : (null, false);
    }

    static void FinishWriting()
    {
        _writing.Wait();
        _writing = Task.CompletedTask;
    }

    /// <summary>Reads what was held at the start, once it is free; until then nothing is written over it.</summary>
    static void ReadLocked()
    {
        if (_areSettingsLocked && SaveDataBase.IsFreeAgain(SettingsFile, Extension))
        {
            _settings = SaveDataBase.LoadData<GameSettings>(SettingsFile, Extension, out var source) ?? _settings;
            _areSettingsLocked = source == SaveSource.LOCKED;
            OnSettingsReplaced?.Invoke();
        }
        if (_isNetworkLocked && SaveDataBase.IsFreeAgain(NetworkFile, Extension))
        {
            _networkData = SaveDataBase.LoadData<NetworkSaveData>(NetworkFile, Extension, out var source) ?? _networkData;
            _isNetworkLocked = source == SaveSource.LOCKED;
        }
    }

    static void Reset()
    {
        FinishWriting();
        (_data, _settings, _networkData) = (new(), new(), new());
        IsLoaded = IsWorthSaving = IsTrial = SaveFile.IsReadOnly = _areSettingsLocked = _isNetworkLocked = false;
        (OnSaveReplaced, OnSettingsReplaced) = (null, null);
    }

    /// <summary>The game as it was at one moment, on its way to the disk.</summary>
    sealed class Saving
    {
        readonly SaveData _saved = _data;
        readonly DateTime _lastSaveTime = _data.LastSaveTime;
        readonly List<(string File, Func<bool> Write)> _files = [];

        public Saving(bool onlyData)
        {
            IsWorthSaving &= onlyData;
            _saved.LastSaveTime = Time.LocalNow;
            if (!onlyData)
            {
                ReadLocked();
                Add(SettingsFile, _settings);
                Add(NetworkFile, _networkData);
            }
            // Last, so that what is wrong with it is what the player reads.
            Add(MainFile, _saved);
        }

        /// <summary>Gives the files that don't lie on the disk.</summary>
        public string[] Write() => [.. _files.Where(file => !file.Write()).Select(file => file.File)];

        public bool End(string[] failed)
        {
            foreach (var file in failed)
                GameLog.LogError($"GAME: SaveData - \"{file}\" is not saved!");
            var isSaved = !failed.Contains(MainFile);
            SaveTroubles.OnSave(isSaved);
            if (isSaved)
                GameLog.Log($"GAME: SaveData - saved! version : {_saved.GameVersion}");
            else
                _saved.LastSaveTime = _lastSaveTime;
            return isSaved;
        }

        void Add(string file, object data) => _files.Add((file, SaveDataBase.Prepare(file, Extension, data)));
    }
}
