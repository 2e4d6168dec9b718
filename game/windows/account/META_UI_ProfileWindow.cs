using ENGINE;
using ENGINE.CANVAS;
using GAME.NET;
using GAME.WINDOWS;

namespace GAME.META.UI.PROFILE_WINDOW;

/// <summary>The account that this device plays with. A guest takes a name here and keeps everything; others change theirs.</summary>
public sealed class META_UI_ProfileWindow : SceneComponent
{
    const string Guest = "guest";

    /// <summary>Whether there is an account at all.</summary>
    public SceneEvent<bool> OnInitEvent = new();
    public SceneEvent OnGuestAccountTrueEvent = new();
    public SceneEvent OnGuestAccountFalseEvent = new();
    public SceneEvent OnUpdateAccountTrueEvent = new();
    public SceneEvent OnUpdateAccountFalseEvent = new();
    public SceneEvent OnAccountInvalidEvent = new();
    public SceneEvent OnPasswordNotMatchEvent = new();
    public SceneEvent OnAccountIsExistEvent = new();

    /// <summary>Something that is needed wasn't written down.</summary>
    public SceneEvent OnEmptyEvent = new();
    public SceneEvent OnOfflineEvent = new();

    /// <summary>The server is being asked.</summary>
    public SceneEvent OnWaitEvent = new();

    InputField _input_Email = null!;
    InputField _input_Nickname = null!;
    InputField _input_Password1 = null!;
    InputField _input_Password2 = null!;
    LocalizationText _text_Role = null!;

    [NonSerialized] readonly Question _question;
    [NonSerialized] bool _isSynchronized, _isGuest;

    public META_UI_ProfileWindow() => _question = new(this);

    static ServerProfile Record => PlayerData.Data.ServerProfile;

    public void Init() => OnInitEvent.Invoke(_isSynchronized = Record.isServerSynchronized);

    public void UpdateInfo()
    {
        _isGuest = Record.isGuest;
        _input_Email.SetWithoutEvent(Record.email);
        _input_Nickname.SetWithoutEvent(Record.nickname);
        _input_Password1.SetWithoutEvent("");
        _input_Password2.SetWithoutEvent("");
        _text_Role.Set(Record.role, 0, false);
        (_isGuest ? OnGuestAccountTrueEvent : OnGuestAccountFalseEvent).Invoke();
    }

    /// <summary>For the end of an edit: nobody could type an address that is looked at with each key.</summary>
    public void OnEmalilInputValueCheck(string value)
    {
        if (value == "" || IsFree(value))
            return;
        _input_Email.SetWithoutEvent("");
        OnAccountInvalidEvent.Invoke();
    }

    public bool IsValidEmailFormat(string text) => MailAddress.HasFormat(text);

    /// <summary>The game stays here, and the server hears no more of it.</summary>
    public void OnLeaveButtonClick()
    {
        DeviceAccount.Leave();
        Init();
    }

    public void OnRegisterButtonClick() => RegisterGuestToConstAccount();

    public void RegisterGuestToConstAccount()
    {
        var (email, nickname, password) = (_input_Email.Text.ToLowerInvariant(), _input_Nickname.Text, _input_Password1.Text);
        if (_question.IsOpen)
            return;
        if (!NetworkSystem.CanConnect)
            OnOfflineEvent.Invoke();
        else if (nickname == "" || Record.isGuest && (email == "" || password == ""))
            OnEmptyEvent.Invoke();
        else if (password != _input_Password2.Text)
            OnPasswordNotMatchEvent.Invoke();
        else if (Record.isGuest && !IsFree(email))
            OnAccountInvalidEvent.Invoke();
        else
        {
            OnWaitEvent.Invoke();
            _ = Record.isGuest ? Settle(email, nickname, password) : _question.Ask(() => Change(nickname, password), OnUpdateAccountTrueEvent, OnUpdateAccountFalseEvent);
        }
    }

    /// <summary>Nobody may look like a guest who isn't one.</summary>
    static bool IsFree(string email) => MailAddress.IsValid(email) && !email.Contains(Guest, StringComparison.Ordinal);

    /// <summary>Without a new password the old one stays: the device's token stands for it.</summary>
    static async Work<bool> Change(string nickname, string password)
    {
        var record = Record;
        var profile = new PlayerProfile(record) { name = nickname };
        if (password != "")
            profile.password = password;
        if (!await PlayerProfile.ChangeNickAndPassword(profile))
            return false;
        (record.nickname, record.password) = (nickname, profile.password);
        PlayerData.SaveData(onlyData: false);
        return true;
    }

    async Work<bool> Settle(string email, string nickname, string password)
    {
        if (await _question.Ask(() => NetworkSystem.CheckHasAccount(email), OnAccountIsExistEvent, new()))
            return false;
        return await _question.Ask(() => Convert(new(email, nickname, password, null)), OnUpdateAccountTrueEvent, OnUpdateAccountFalseEvent);
    }

    static async Work<bool> Convert(PlayerProfile profile)
    {
        var record = Record;
        if (!await NetworkSystem.SetFromGuestProfile(new PlayerProfile(record), profile))
            return false;
        record.SetFromProfile(profile);
        PlayerData.SaveData(onlyData: false);
        return true;
    }
}
