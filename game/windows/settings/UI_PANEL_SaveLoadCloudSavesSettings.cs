using ENGINE;
using GAME.NET;

namespace GAME.WINDOWS;

/// <summary>Keeps the game on the player's account, and goes on with the one that lies there.</summary>
public sealed class UI_PANEL_SaveLoadCloudSavesSettings : SceneComponent
{
    // Whether there is an account that answers
    public SceneEvent OnInitTrueEvent = new();
    public SceneEvent OnInitFalseEvent = new();
    public SceneEvent OnBeginSaveEvent = new();
    public SceneEvent OnEndSaveEvent = new();
    public SceneEvent OnBeginLoadEvent = new();
    public SceneEvent OnEndLoadEvent = new();

    /// <summary>How long ago the game was last saved there; silent while it never was.</summary>
    public SceneEvent<TimeSpan> OnTimeSaveEvent = new();

    // How it went, before the end is told
    public SceneEvent OnSavedEvent = new();
    public SceneEvent OnNotSavedEvent = new();
    public SceneEvent OnNotLoadedEvent = new();

    /// <summary>Nothing was saved, since somebody has gone on elsewhere: that game only goes when the player says so.</summary>
    public SceneEvent OnElsewhereEvent = new();

    // The game from there waits for the player to agree: when it came to the server, and where the one here would be put aside.
    public SceneEvent<string> OnSaveTimeEvent = new();
    public SceneEvent<string> OnPlaceEvent = new();
    public SceneEvent OnFoundEvent = new();

    /// <summary>Another game is played from now on, and the scene still shows the old one.</summary>
    public SceneEvent OnReplacedEvent = new();

    /// <summary>One at a time: what is being saved must not be replaced.</summary>
    [NonSerialized] readonly Question _cloud;
    [NonSerialized] SaveData? _found;

    public UI_PANEL_SaveLoadCloudSavesSettings() => _cloud = new(this);

    public void UpdateLastTimeSaved()
    {
        if (PlayerData.Data.LastSaveTimeSync is var saved && saved > default(DateTime))
            OnTimeSaveEvent.Invoke(Time.LocalNow - saved);
    }

    public void OnSaveToCloudButtonClick() => _ = SaveToCloud();
    public void OnKeepButtonClick() => _ = Keep();
    public void OnLoadFromCloudButtonClick() => _ = LoadFromCloud();

    /// <summary>Looks what lies there, and asks.</summary>
    public void OnLookButtonClick() => _ = Load(Offer);

    /// <summary>The player agrees.</summary>
    public void OnAgreeButtonClick()
    {
        if (_found is { } save)
            Play(save);
    }

    public Work SaveToCloud() => Save(NetworkSystem.SavePlayerProfile);

    public Work LoadFromCloud() => Load(Play);

    async Work Load(Action<SaveData> take)
    {
        if (_cloud.IsOpen)
            return;
        OnBeginLoadEvent.Invoke();
        if (!await _cloud.Ask(NetworkSystem.LoadPlayerProfile, profile => Open(profile, take), OnNotLoadedEvent))
            GameLog.Log("Load from cloud failed!");
        OnEndLoadEvent.Invoke();
    }

    async Work Keep()
    {
        var state = CloudState.UNKNOWN;
        await Save(async () => (state = await NetworkSystem.KeepPlayerProfile()) == CloudState.KEPT);
        if (state == CloudState.ELSEWHERE)
            OnElsewhereEvent.Invoke();
    }

    async Work Save(Func<Work<bool>> save)
    {
        if (_cloud.IsOpen)
            return;
        OnBeginSaveEvent.Invoke();
        if (await _cloud.Ask(save, OnSavedEvent, OnNotSavedEvent))
            GameLog.Log("Save to cloud complete!");
        OnEndSaveEvent.Invoke();
    }

    protected override void OnEnable() =>
        (PlayerData.Data.ServerProfile.isServerSynchronized && NetworkSystem.CanConnect && NetworkSystem.IsLogined ? OnInitTrueEvent : OnInitFalseEvent).Invoke();

    void Open(PlayerProfile profile, Action<SaveData> take)
    {
        if (CloudSave.Open(profile.base64data) is { } save)
        {
            take(save);
            return;
        }
        GameLog.Log("Load from cloud was succesful, but save data wont deserialize correct!");
        OnNotLoadedEvent.Invoke();
    }

    void Offer(SaveData save)
    {
        if (!IsLive)
            return;
        _found = save;
        OnSaveTimeEvent.Invoke(TextUtils.Moment(save.LastSaveTimeSync));
        OnPlaceEvent.Invoke(PlayerData.CopyPath);
        OnFoundEvent.Invoke();
    }

    /// <summary>The game here is put aside, or stays where it can't be.</summary>
    void Play(SaveData save)
    {
        if (!PlayerData.KeepCopy())
        {
            OnNotLoadedEvent.Invoke();
            return;
        }
        CloudSave.Play(save);
        PlayerData.SaveData(onlyData: false);
        GameLog.Log("Load from cloud complete!");
        OnReplacedEvent.Invoke();
    }
}
