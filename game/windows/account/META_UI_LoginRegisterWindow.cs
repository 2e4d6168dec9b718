using ENGINE;
using GAME.NET;

namespace GAME.META.UI.LOGIN_REGISTER_WINDOW;

/// <summary>
/// Makes an account, or comes back to one and to the game that lies there. Until the player has agreed to that game, this
/// device keeps its own, and the account that goes with it.
/// </summary>
public sealed class META_UI_LoginRegisterWindow : SceneComponent
{
    public SceneEvent OnInitLoginEvent = new();
    public SceneEvent OnInitRegistrationEvent = new();
    public SceneEvent OnRegistrationCompleteEvent = new();
    public SceneEvent OnRegistrationFailEvent = new();
    public SceneEvent OnLoginCompleteEvent = new();
    public SceneEvent OnLoginFailEvent = new();

    /// <summary>A login has failed since there were too many before it.</summary>
    public SceneEvent OnTooManyTriesEvent = new();
    public SceneEvent OnLoadProfileCompleteEvent = new();
    public SceneEvent OnLoadProfileFailEvent = new();

    /// <summary>Whether nobody is logged in: this server may not know who plays here, and then one is new.</summary>
    public SceneEvent<bool> OnNobodyEvent = new();

    /// <summary>Whether a guest plays here, whose account nobody else can come back to.</summary>
    public SceneEvent<bool> OnGuestEvent = new();

    /// <summary>Whether the game here is that of somebody with an account: whoever takes another address begins another.</summary>
    public SceneEvent<bool> OnOthersGameEvent = new();
    public SceneEvent<string> OnOwnerEvent = new();

    /// <summary>Their address, where this server doesn't take their login: under it they may make an account here, too.</summary>
    public SceneEvent<string> OnForgottenEvent = new();

    /// <summary>The server is being asked.</summary>
    public SceneEvent OnWaitEvent = new();

    // When the game from the server came there, and where this one would be put aside
    public SceneEvent<string> OnSaveTimeEvent = new();
    public SceneEvent<string> OnPlaceEvent = new();

    /// <summary>A game from the server waits for the player to agree: it would take the place of this one.</summary>
    public SceneEvent OnSaveDataRewriteEvent = new();

    /// <summary>It has, and the scene still shows the old one.</summary>
    public SceneEvent OnReplacedEvent = new();

    /// <summary>The account had no game yet. It has one now.</summary>
    public SceneEvent OnNoSaveEvent = new();

    META_UI_PANEL_RegistrationFormCheck _regForm = null!;
    META_UI_PANEL_LoginFromCheck _logForm = null!;

    [NonSerialized] readonly Question _question;
    [NonSerialized] SaveData? _saveData;

    /// <summary>Who has logged in here, while the game is still somebody else's.</summary>
    [NonSerialized] PlayerProfile? _playerProfile;

    public META_UI_LoginRegisterWindow() => _question = new(this);

    static ServerProfile Record => PlayerData.Data.ServerProfile;

    public void Init(Structure? data)
    {
        Forget();
        _regForm.Init();
        _logForm.Init();
        OnGuestEvent.Invoke(Record.isGuest);
        OnOwnerEvent.Invoke(TextUtils.Plain(Record.email ?? ""));
        OnOthersGameEvent.Invoke(PlayerData.IsServerProfileExist && !Record.isGuest);
        (Record.isServerSynchronized ? OnInitLoginEvent : OnInitRegistrationEvent).Invoke();
        OnNobodyEvent.Invoke(!NetworkSystem.IsLogined);
        if (NetworkSystem.Cloud == CloudState.FORGOTTEN && !Record.isGuest)
            OnForgottenEvent.Invoke(Record.email!);
    }

    public void OnRegisterButtonClick() => CheckRegistrationForm();
    public void OnLoginButtonClick() => CheckLoginForm();

    public void CheckRegistrationForm()
    {
        if (_regForm.IsValid)
            RegisterProfileOnServer();
    }

    public void CheckLoginForm()
    {
        if (_logForm.IsValid)
            LoginToServer();
    }

    public void RegisterProfileOnServer() => Ask(RegisterAsync, OnRegistrationCompleteEvent, OnRegistrationFailEvent);
    public void LoginToServer() => Ask(LoginAsync, OnLoginCompleteEvent, OnLoginFailEvent);

    /// <summary>The server answers, and has refused a login. Was it the password?</summary>
    public void CheckTries()
    {
        if (NetworkSystem.HasToWait)
            OnTooManyTriesEvent.Invoke();
    }

    /// <summary>Looks for the game of whoever has logged in. A game that is theirs already stays.</summary>
    public void LoadServerProfile()
    {
        if (_playerProfile is null && Record.isServerSynchronized)
            OnLoadProfileComplete();
        else
            _ = _question.Ask(() => NetworkSystem.LoadPlayerProfile(_playerProfile), Found, OnLoadProfileFailEvent);
    }

    /// <summary>The player agrees.</summary>
    public void OnLoadProfileSaveGameReinit()
    {
        if (_saveData is not { } save || _playerProfile is not { } profile)
            return;
        Forget();
        if (DeviceAccount.Enter(profile, save))
        {
            OnLoadProfileComplete();
            OnReplacedEvent.Invoke();
        }
        else
            OnLoadProfileFailEvent.Invoke();
    }

    /// <summary>The player would rather not: all is as it was.</summary>
    public void Forget() => (_saveData, _playerProfile) = (null, null);

    public void OnLoadProfileComplete()
    {
        GameLog.Log("LoadProfile: save games loaded from server!");
        OnLoadProfileCompleteEvent.Invoke();
    }

    void Ask(Func<Work<bool>> ask, SceneEvent yes, SceneEvent no)
    {
        if (_question.IsOpen)
            return;
        OnWaitEvent.Invoke();
        _ = _question.Ask(ask, yes, no);
    }

    async Work<bool> RegisterAsync()
    {
        var profile = _regForm.Profile;
        return await NetworkSystem.RegisterPlayerProfile(profile) && Enter(profile);
    }

    bool Enter(PlayerProfile profile)
    {
        var (save, isThere) = (PlayerData.Data, DeviceAccount.Enter(profile));
        if (save != PlayerData.Data)
            OnReplacedEvent.Invoke();
        return isThere;
    }

    async Work<bool> LoginAsync()
    {
        Forget();
        var (profile, wasLogined) = (new PlayerProfile(_logForm.EMail, Record.nickname, _logForm.Password, null), NetworkSystem.IsLogined);
        var isTaken = await NetworkSystem.Login(profile);
        if (!isTaken && profile.ID != profile.ID!.ToLowerInvariant())
        {
            profile.ID = profile.ID.ToLowerInvariant();
            isTaken = await NetworkSystem.Login(profile);
        }
        var isOwn = Record.isServerSynchronized && Record.email == profile.ID;
        // Whoever was there before still is, until the game changes hands too.
        NetworkSystem.IsLogined = wasLogined || isTaken && isOwn;
        if (!isTaken)
            return false;
        if (isOwn)
        {
            Record.password = profile.password;
            PlayerData.SaveData(onlyData: false);
            return true;
        }
        if (Record.isServerSynchronized)
            await NetworkSystem.KeepPlayerProfile();
        _playerProfile = profile;
        return true;
    }

    /// <summary>Only an empty text is no game: one that can't be read must not be written over.</summary>
    void Found(PlayerProfile profile)
    {
        GameLog.Log("LoadProfile: profile updated from server!");
        var save = CloudSave.Open(profile.base64data);
        if (save is not null && !CloudSave.IsOwn(save))
        {
            (_playerProfile, _saveData) = (profile, save);
            OnSaveTimeEvent.Invoke(TextUtils.Moment(save.LastSaveTimeSync));
            OnPlaceEvent.Invoke(PlayerData.CopyPath);
            OnSaveDataRewriteEvent.Invoke();
            return;
        }
        Forget();
        if (save is null && !string.IsNullOrEmpty(profile.base64data) || !Enter(profile))
        {
            OnLoadProfileFailEvent.Invoke();
            return;
        }
        if (save is not null)
        {
            OnLoadProfileComplete();
            return;
        }
        GameLog.Log("LoadProfile: save data is NULL!");
        OnNoSaveEvent.Invoke();
    }
}
