using ENGINE;
using GAME.NET;

namespace GAME.META.UI.CLAN_WINDOW;

/// <summary>The player's wish to be in a clan: sent to the chosen one, and taken back.</summary>
public sealed class META_UI_PANEL_ClanApplication : SceneComponent
{
    public SceneEvent OnInitEvent = new();

    /// <summary>The server has said whether there is one.</summary>
    public SceneEvent OnApplicationEvent = new();
    public SceneEvent OnHasApplicationEvent = new();
    public SceneEvent OnHasNotApplicationEvent = new();

    /// <summary>Only for whoever is in no clan.</summary>
    public SceneEvent OnClanSelectedEvent = new();

    /// <summary>The clan that was asked is no more.</summary>
    public SceneEvent OnClanGoneEvent = new();

    /// <summary>The player has asked for something, and the server doesn't answer.</summary>
    public SceneEvent OnFailEvent = new();
    ModeType _modeType;
    string _userID = Account.Fallback;
    LocalizationText? _text_Applicated;

    /// <summary>Lets the player ask again.</summary>
    OnlineView? _online;

    [NonSerialized] string currentUserID = "";
    [NonSerialized] bool _isClanMember, _isGone;
    [NonSerialized] NetworkClan? _networkClan;
    [NonSerialized] NetworkClanApplication? _application;
    [NonSerialized] readonly Question _question;

    public META_UI_PANEL_ClanApplication() => _question = new(this);

    public void Init()
    {
        (currentUserID, _networkClan) = (Account.Acting(_modeType, _userID), null);
        OnInitEvent.Invoke();
    }

    /// <summary>The player's own clan, if any.</summary>
    public void Init(NetworkClan? clan) => _isClanMember = clan is not null;

    public void GetApplication() => Ask(null);

    public void UpdateInfo()
    {
        if (_application is not null)
            _text_Applicated?.Set(0, TextUtils.Plain(_application.ClanID), false);
        (_application is not null ? OnHasApplicationEvent : OnHasNotApplicationEvent).Invoke();
    }

    public void SelectClan(NetworkClan clan)
    {
        _networkClan = clan;
        if (!_isClanMember)
            OnClanSelectedEvent.Invoke();
    }

    public void OnSendApplicationButtonClick()
    {
        if (_networkClan is { } clan)
            Ask(async () => _isGone = !await NetworkClanApplication.Send(new(clan.ID, currentUserID)) && await NetworkClan.ClanExist(clan.ID) == false);
    }

    public void OnCancelApplicationButtonClick() => Ask(() => NetworkClanApplication.Remove(currentUserID));

    protected override void OnCreate() => _online?.OnAgain += GetApplication;

    /// <summary>Whatever came of it, the server then says how things stand.</summary>
    void Ask(Func<Work<bool>>? deed)
    {
        _ = _question.Ask(Asked, Take, deed is null ? new() : OnFailEvent);

        async Work<List<NetworkClanApplication>?> Asked()
        {
            if (deed is not null)
                await deed();
            return await NetworkClanApplication.FindByUser(currentUserID);
        }

        void Take(List<NetworkClanApplication> applications)
        {
            _application = applications.FirstOrDefault();
            OnApplicationEvent.Invoke();
            if (_isGone)
                OnClanGoneEvent.Invoke();
            _isGone = false;
        }
    }
}
