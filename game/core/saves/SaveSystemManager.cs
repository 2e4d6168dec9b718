using ENGINE;
using GAME.NET;

namespace GAME.CORE.SAVES;

/// <summary>
/// Loads the saves at the start, and writes them when the player looks away, minimises or quits, soon after something
/// that matters, and every minute.
/// </summary>
public sealed class SaveSystemManager : SceneComponent
{
    public SceneEvent OnSaveDataLoadEvent = new();
    public SceneEvent OnSaveDataBeforeSaveEvent = new();
    public SceneEvent OnSaveDataAfterSaveEvent = new();

    /// <summary>The save is of another version than the game.</summary>
    public SceneEvent OnSaveDataDifferentEvent = new();

    InitializeType _initializationType = InitializeType.ON_AWAKE;
    bool _saveOnFocus = true;
    bool _saveOnPause = true;
    bool _saveOnQuit = true;
    bool _blockSaving;
    bool _blockLoading;

    /// <summary>For scenes that only show something: from here on the player's game stays as it was saved.</summary>
    bool _isTrial;
    float _secondsBetweenSaves = 60;
    float _secondsAfterProgress = 2;

    [NonSerialized] float _secondsSinceSave;

    protected override void OnCreate()
    {
        if (_initializationType == InitializeType.ON_AWAKE)
            Init();
    }

    protected override void OnStart()
    {
        if (_initializationType == InitializeType.ON_START)
            Init();
    }

    protected override void OnEnable()
    {
        App.FocusLost += OnFocusLost;
        App.Paused += OnPaused;
        App.Quitting += OnQuitting;
        GameEventsSystem.Listen<EVENT_SaveSystemSettings>(WhileActive, OnSettings);
    }

    protected override void OnDisable()
    {
        App.FocusLost -= OnFocusLost;
        App.Paused -= OnPaused;
        App.Quitting -= OnQuitting;
    }

    protected override void OnUpdate()
    {
        _secondsSinceSave += Time.RealDelta;
        if (_secondsSinceSave >= (PlayerData.IsWorthSaving ? _secondsAfterProgress : _secondsBetweenSaves))
            _ = SaveMeanwhile();
    }

    /// <summary>The load at the start of a scene. A save that is already loaded stays, with all that has changed in it.</summary>
    public void Init()
    {
        if (_isTrial && !PlayerData.IsTrial)
        {
            SaveData();
            PlayerData.IsTrial = true;
        }
        if (PlayerData.IsLoaded && !_blockLoading)
            Welcome();
        else
            LoadData();
    }

    /// <summary>Reads the files again.</summary>
    public void LoadData()
    {
        if (_blockLoading)
            return;
        PlayerData.LoadData();
        GameLog.Log("SaveSystemManager: Load data - complete!");
        Welcome();
    }

    /// <summary>Before the files are read there is nothing to keep, only a game to lose.</summary>
    public void SaveData()
    {
        if (Begin())
            End(PlayerData.SaveData());
    }

    async Work SaveMeanwhile()
    {
        if (Begin() && await PlayerData.SaveDataMeanwhile() is { } isSaved && !IsGone)
            End(isSaved);
    }

    bool Begin()
    {
        _secondsSinceSave = 0;
        if (_blockSaving || !PlayerData.IsLoaded || !PlayerData.CanSave)
            return false;
        // Nobody who hears of it may keep the game from being saved.
        Guard.Run(this, static manager => manager.OnSaveDataBeforeSaveEvent.Invoke());
        return true;
    }

    void End(bool isSaved)
    {
        if (!isSaved)
        {
            GameLog.LogError("SaveSystemManager: Save data - failed!");
            return;
        }
        GameLog.Log("SaveSystemManager: Save data - complete!");
        OnSaveDataAfterSaveEvent.Invoke();
    }

    public void ClearData() => PlayerData.ClearData();

    public void CheckDifferenceVersion()
    {
        if (PlayerData.Data.GameVersion != App.Version)
            OnSaveDataDifferentEvent.Invoke();
    }

    void Welcome()
    {
        PlayerData.Init();
        CheckDifferenceVersion();
        OnSaveDataLoadEvent.Invoke();
    }

    void OnFocusLost()
    {
        if (_saveOnFocus)
            SaveData();
    }

    void OnPaused()
    {
        if (_saveOnPause)
            SaveData();
    }

    void OnQuitting()
    {
        if (!_saveOnQuit)
            return;
        GameLog.Log("APPLICATION QUIT - save data!");
        SaveData();
        NetworkSystem.KeepBeforeLeaving();
    }

    void OnSettings(EVENT_SaveSystemSettings settings)
    {
        _blockLoading = settings.blockLoading;
        _blockSaving = settings.blockSaving;
        if (settings.saveData)
            SaveData();
        if (settings.loadData)
            LoadData();
    }
}

/// <summary>Asks the scene's save system to save or load, and switches both on or off first.</summary>
public sealed class EVENT_SaveSystemSettings(bool saveData, bool loadData, bool blockSaving, bool blockLoading) : GameEvent
{
    public readonly bool blockSaving = blockSaving;
    public readonly bool blockLoading = blockLoading;
    public readonly bool saveData = saveData;
    public readonly bool loadData = loadData;
}
