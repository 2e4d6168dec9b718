using ENGINE;
using GAME.NET;

namespace GAME;

/// <summary>The steps by which a scene goes online. Each ends in one of its two events; which step comes next is for the scene to say.</summary>
public sealed class NETWORK_LoginHandler : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent OnNetworkConnectedTrueEvent = new();
    public SceneEvent OnNetworkConnectedFalseEvent = new();
    public SceneEvent OnLoginTrueEvent = new();
    public SceneEvent OnLoginFalseEvent = new();
    public SceneEvent OnVersionTrueEvent = new();
    public SceneEvent OnVersionFalseEvent = new();
    public SceneEvent OnMailUpdateTrueEvent = new();
    public SceneEvent OnMailUpdateFalseEvent = new();

    ServerSO? _serverSO;

    [NonSerialized] string? _serverGameVersion;
    [NonSerialized] readonly Question _connection, _login, _version, _mails;

    public NETWORK_LoginHandler() => (_connection, _login, _version, _mails) = (new(this), new(this), new(this), new(this));

    /// <summary>What the server said at the last look.</summary>
    public string? ServerGameVersion => _serverGameVersion;

    /// <summary>This device has an account that the server hasn't refused.</summary>
    internal static bool CanLogIn => PlayerData.Data.ServerProfile.isServerSynchronized && NetworkSystem.Cloud != CloudState.FORGOTTEN;

    public void Init()
    {
        NetworkSystem.Init(_serverSO);
        OnInitEvent.Invoke();
    }

    public void CheckNetworkStatus() => _ = _connection.Ask(NetworkSystem.CheckConnection, OnNetworkConnectedTrueEvent, OnNetworkConnectedFalseEvent);

    /// <summary>The same for whoever began without the server, or has lost it. Those whose login it no longer takes have to write it anew.</summary>
    public void CheckNetworkAgain()
    {
        if (!NetworkSystem.CanConnect || !NetworkSystem.IsLogined && CanLogIn)
            CheckNetworkStatus();
    }

    public void CheckNeedToLoginOrRegister()
    {
        if (NetworkSystem.IsLogined)
            OnLoginTrueEvent.Invoke();
        else
            _ = _login.Ask(TryLoginAsync, OnLoginTrueEvent, OnLoginFalseEvent);
    }

    /// <summary>Neither event comes without an answer: it may be the same.</summary>
    public void CheckGameVersion() => _ = _version.Ask(NetworkSystem.GetVersion, CompareVersion, new());

    public void UpdateMails() => _ = _mails.Ask(GameMails.Refresh, OnMailUpdateTrueEvent, OnMailUpdateFalseEvent);

    /// <summary>Logs in with the account that this device knows, if the server knows it too.</summary>
    internal static async Work<bool> TryLoginAsync()
    {
        var record = PlayerData.Data.ServerProfile;
        if (string.IsNullOrEmpty(record.email) || !record.isServerSynchronized)
            return false;
        var profile = new PlayerProfile(record);
        var isKnown = await NetworkSystem.IsKnown(profile);
        // Meanwhile another login may have come.
        if (isKnown == false && PlayerData.Data.ServerProfile.password == profile.password)
            NetworkSystem.Cloud = CloudState.FORGOTTEN;
        if (isKnown != true)
            return false;
        record.password = profile.password;
        PlayerData.Data.ServerProfile.role = await PlayerProfile.GetProfileRole(PlayerData.Data.ServerProfile.email);
        return true;
    }

    void CompareVersion(string version)
    {
        _serverGameVersion = version;
        (version == App.Version ? OnVersionTrueEvent : OnVersionFalseEvent).Invoke();
    }
}
