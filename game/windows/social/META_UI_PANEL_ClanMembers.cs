/*
 * Lists a clan's members, lets a selected one be removed and lets the player leave. Load fetches
 * the list, Take stores it and announces the change, and UpdateInfo draws rows that report clicks
 * to OnMemberSelect. Leaving has its own question and events.
 */
using ENGINE;
using GAME.NET;

namespace GAME.META.UI.CLAN_WINDOW;

/// <summary>Who is in a clan. The leader can send the others away.</summary>
public sealed class META_UI_PANEL_ClanMembers : ClanPeoplePanel
{
    /// <summary>The player has gone.</summary>
    public SceneEvent OnLeaveEvent = new();

    [NonSerialized] List<NetworkClanMember> _members = [];
    [NonSerialized] NetworkClanMember? _selectedClanMember;
    [NonSerialized] readonly Question _leave;

    public META_UI_PANEL_ClanMembers() => _leave = new(this);

    public void UpdateInfo()
    {
        _scrollView.CreateNodes(_members, OnMemberSelect);
        ShowRows(_members.Count > 0);
    }

    public void OnMemberSelect(object? data)
    {
        _selectedClanMember = data as NetworkClanMember;
        // True for any selected member but the clan's leader, who can't be removed this way.
        OnSelectEvent.Invoke(_selectedClanMember is not null && _selectedClanMember.UserID != _networkClan?.clanLeaderID);
    }

    public void OnRemoveClanMemeberButtonClick()
    {
        // Checked again here, so the rule holds whatever listeners made of OnSelectEvent.
        if (_selectedClanMember is { } member && member.UserID != _networkClan?.clanLeaderID)
            Do(() => NetworkClan.RemoveMember(member));
    }

    /// <summary>Whoever is in a clan may leave it.</summary>
    public void OnLeaveButtonClick()
    {
        // The player's entry comes from the loaded list: until that has arrived, or if they aren't
        // in it, the click does nothing.
        if (_members.Find(static member => member.UserID == Account.Acting()) is { } own)
            _ = _leave.Ask(() => NetworkClan.RemoveMember(own), OnLeaveEvent, OnUpdateEvent);
    }

    protected override void Ask() => _ = Load();

    internal void Take(List<NetworkClanMember> members)
    {
        _members = members;
        // Clears the selection and sends false, since the selected member may be missing from the
        // new list.
        OnMemberSelect(null);
        OnMembersUpdateEvent.Invoke();
    }

    async Work Load()
    {
        if (_networkClan is not null && await Newest(NetworkClan.GetClanMembers(_networkClan)) is { } members)
            Take(members);
    }
}
