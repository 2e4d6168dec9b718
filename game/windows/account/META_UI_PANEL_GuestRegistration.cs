using System.Globalization;
using ENGINE;
using GAME.NET;

namespace GAME;

/// <summary>Makes an account for whoever doesn't want to write anything down.</summary>
public sealed class META_UI_PANEL_GuestRegistration : SceneComponent
{
    const int Numbers = 999;

    public SceneEvent OnGuestRegistrationTrueEvent = new();
    public SceneEvent OnGuestRegistrationFalseEvent = new();
    public SceneEvent OnGuestRegistrationCompleteEvent = new();
    public SceneEvent OnGuestRegistrationFailEvent = new();

    /// <summary>The game here was somebody else's, and the guest begins a new one.</summary>
    public SceneEvent OnReplacedEvent = new();

    /// <summary>What a guest's account ends with: nobody gets mail there.</summary>
    string _mailDomain = "far.camp";

    [NonSerialized] readonly Question _question;

    public META_UI_PANEL_GuestRegistration() => _question = new(this);

    /// <summary>Offers it to whoever has no account yet, and to a guest from another server.</summary>
    public void Init() => (PlayerData.Data.ServerProfile is { isServerSynchronized: true } account && (NetworkSystem.IsLogined || !account.isGuest)
        ? OnGuestRegistrationFalseEvent : OnGuestRegistrationTrueEvent).Invoke();

    public void OnGuestRegistrationButtonClick() => RegisterGuestAccount();
    public void RegisterGuestAccount() => _ = _question.Ask(RegisterAsync, OnGuestRegistrationCompleteEvent, OnGuestRegistrationFailEvent);

    async Work<bool> RegisterAsync()
    {
        // The guest may be known here after all.
        if (await NETWORK_LoginHandler.TryLoginAsync())
            return true;
        var nickname = $"guest_{Draw()}_{Draw()}_{Draw()}";
        var profile = new PlayerProfile($"{nickname}@{_mailDomain}", nickname, Guid.NewGuid().ToString(), null);
        if (!await NetworkSystem.RegisterPlayerProfile(profile))
            return false;
        var (save, isThere) = (PlayerData.Data, DeviceAccount.Enter(profile, isGuest: true));
        if (save != PlayerData.Data)
            OnReplacedEvent.Invoke();
        return isThere;
    }

    static string Draw() => GameRandom.GetInt(0, Numbers).ToString(CultureInfo.InvariantCulture);
}
