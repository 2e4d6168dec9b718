using ENGINE;
using GAME.NET;

namespace GAME.META.UI.CLAN_WINDOW;

/// <summary>The player's own clan, and the way to it.</summary>
public sealed class META_UI_PANEL_YourClan : SceneComponent
{
    public SceneEvent OnInitEvent = new();

    /// <summary>The server has said which clan it is, or that there is none.</summary>
    public SceneEvent<NetworkClan?> OnMembershipCheckEvent = new();
    public SceneEvent OnNoClanEvent = new();
    public SceneEvent OnHasClanEvent = new();

    /// <summary>Opens the clan.</summary>
    public SceneEvent<Structure> OnShowClanEvent = new();

    /// <summary>The server doesn't answer.</summary>
    public SceneEvent OnFailEvent = new();
    ModeType _modeType;
    string _memberID = Account.Fallback;
    LocalizationText? _text_ClanName;

    /// <summary>Lets the player ask again.</summary>
    OnlineView? _online;

    [NonSerialized] NetworkClan? _currentClan;
    [NonSerialized] readonly Question _question;

    public META_UI_PANEL_YourClan() => _question = new(this);

    public void Init()
    {
        CheckMembership();
        OnInitEvent.Invoke();
    }

    public void CheckMembership() => _ = _question.Ask(() => NetworkClan.FindMemberClan(Account.Acting(_modeType, _memberID)), Take, OnFailEvent);

    public void UpdateInfo()
    {
        if (_currentClan is not null)
            _text_ClanName?.Set(0, TextUtils.Plain(_currentClan.name), false);
        (_currentClan is not null ? OnHasClanEvent : OnNoClanEvent).Invoke();
    }

    public void OnShowClanButtonClick()
    {
        var data = new Structure();
        data.Set(StructureKey.CLAN, _currentClan);
        OnShowClanEvent.Invoke(data);
    }

    protected override void OnCreate() => _online?.OnAgain += CheckMembership;

    void Take(List<NetworkClan> clans)
    {
        ClanPrice.Instance.Settle(clans);
        _currentClan = clans.FirstOrDefault();
        OnMembershipCheckEvent.Invoke(_currentClan);
    }
}
