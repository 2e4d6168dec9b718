using ENGINE;
using GAME.NET;

namespace GAME.META.UI.CLAN_WINDOW;

/// <summary>Who would like to be in a clan. The leader takes them in or turns them away.</summary>
public sealed class META_UI_PANEL_ClanApplications : ClanPeoplePanel
{
    /// <summary>What somebody gets by letter who was taken in. {0} is the clan.</summary>
    LocalizationTextData _letterText = new();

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
        if (_selectedApplication is { } application && _networkClan is { } clan)
            Do(() => Accept(application, clan));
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
        OnApplicationSelect(null);
        OnMembersUpdateEvent.Invoke();
    }

    async Work Load()
    {
        if (_networkClan is not null && await Newest(NetworkClanApplication.GetByClan(_networkClan.ID)) is { } applications)
            Take(applications);
    }

    /// <summary>Who has found another clan meanwhile wants nothing here any more.</summary>
    async Work<bool> Accept(NetworkClanApplication application, NetworkClan clan)
    {
        if (await NetworkClan.FindMemberClan(application.UserID) is not { } clans)
            return false;
        if (clans.Count == 0)
        {
            if (!await NetworkClan.AddMember(new(application)))
                return false;
            _ = clan.Tell(application.UserID, _letterText);
        }
        return await NetworkClanApplication.Remove(application.UserID);
    }
}
