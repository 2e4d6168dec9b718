using ENGINE;
using GAME.NET;

namespace GAME.META.UI.CLAN_WINDOW;

/// <summary>Base of the lists of a clan's people. Only the clan's leader gets to do something about them.</summary>
public abstract class ClanPeoplePanel : OnlinePanel
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent OnMembersUpdateEvent = new();
    public SceneEvent OnIsLeaderTrueEvent = new();
    public SceneEvent OnIsLeaderFalseEvent = new();

    /// <summary>Something was done, and the list may be another.</summary>
    public SceneEvent OnUpdateEvent = new();

    /// <summary>One of the list is chosen, or none any more.</summary>
    public SceneEvent<bool> OnSelectEvent = new();
    protected ScrollView _scrollView = null!;
    ModeType _modeType;

    /// <summary>Who looks, where this is tried out.</summary>
    string _userID = Account.Fallback;

    [NonSerialized] protected NetworkClan? _networkClan;
    [NonSerialized] readonly Question _question;

    protected ClanPeoplePanel() => _question = new(this);

    public void Init(NetworkClan clan)
    {
        _networkClan = clan;
        (Account.Acting(_modeType, _userID) == clan.clanLeaderID ? OnIsLeaderTrueEvent : OnIsLeaderFalseEvent).Invoke();
        OnInitEvent.Invoke();
    }

    public void UpdateMembers() => Ask();

    /// <summary>Whether the server has done it or not, it is asked for the list then.</summary>
    protected void Do(Func<Work<bool>> deed) => _ = _question.Ask(deed, OnUpdateEvent, OnUpdateEvent);
}
