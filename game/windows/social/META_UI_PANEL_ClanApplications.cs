/*
 * Lists the applications to a clan and lets the selected one be accepted or rejected. Load fetches
 * them, Take stores them and announces the change, and UpdateInfo draws the rows, whose clicks
 * come back through OnApplicationSelect. Both buttons act on that selection.
 */
using ENGINE;
using GAME.NET;

namespace GAME.META.UI.CLAN_WINDOW;

/// <summary>Who would like to be in a clan. The leader takes them in or turns them away.</summary>
public sealed class META_UI_PANEL_ClanApplications : ClanPeoplePanel
{
    [NonSerialized] List<NetworkClanApplication> _applications = [];
    [NonSerialized] NetworkClanApplication? _selectedApplication;

    public void UpdateInfo()
    {
        _scrollView.CreateNodes(_applications, OnApplicationSelect);
        ShowRows(_applications.Count > 0);
    }

    public void OnApplicationSelect(object? data)
    {
        _selectedApplication = data as NetworkClanApplication;
        OnSelectEvent.Invoke(_selectedApplication is not null);
    }

    public void OnAcceptButtonClick()
    {
        // Accept stops if the clan lookup gives null. Somebody already in a clan isn't added, but
        // their application is still removed. Otherwise removal waits until AddMember succeeds, so
        // a failed attempt leaves the application to be tried again.
        if (_selectedApplication is { } application)
            Do(() => Accept(application));
    }

    public void OnRejectButtonClick()
    {
        if (_selectedApplication is { } application)
            Do(() => NetworkClanApplication.Remove(application.UserID));
    }

    protected override void Ask() => _ = Load();

    internal void Take(List<NetworkClanApplication> applications)
    {
        _applications = applications;
        // The selection belonged to the former list, so it is dropped before listeners hear of the
        // new one.
        OnApplicationSelect(null);
        OnMembersUpdateEvent.Invoke();
    }

    async Work Load()
    {
        if (_networkClan is not null && await Newest(NetworkClanApplication.GetByClan(_networkClan.ID)) is { } applications)
            Take(applications);
    }

    /// <summary>Who has found another clan meanwhile wants nothing here any more.</summary>
    static async Work<bool> Accept(NetworkClanApplication application) =>
        await NetworkClan.FindMemberClan(application.UserID) is { } clans
        && (clans.Count > 0 || await NetworkClan.AddMember(new(application)))
        && await NetworkClanApplication.Remove(application.UserID);
}
