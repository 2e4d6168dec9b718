using ENGINE;
using ENGINE.CONTENT;
using GAME.META.UI.CLAN_WINDOW;
using GAME.NET;

namespace GAME.WINDOWS;

/// <summary>Clans to see on the pages of their windows, where no server has any.</summary>
public sealed class DEBUG_Clans : SelfStarter
{
    [Row("name", "says")]
    public sealed class Clan
    {
        public string name = "";
        public string says = "";
    }

    /// <summary>Carries the first of them, which whoever looks leads.</summary>
    public SceneEvent<Structure> OnInitEvent = new();
    List<Clan> _clans = [];

    /// <summary>Who is in the first one, after its leader; the last two only want to be.</summary>
    List<string> _people = [];

    public void Init()
    {
        var data = new Structure();
        data.Set(StructureKey.CLAN, Make().FirstOrDefault());
        OnInitEvent.Invoke(data);
    }

    /// <summary>Fills the windows that are open.</summary>
    public void Fill()
    {
        Scenes.Find<META_UI_PANEL_ClansList>()?.Take(Make());
        Scenes.Find<META_UI_PANEL_ClansList>()?.UpdateInfo();
        var (first, own) = (_clans[0].name, Account.Acting());
        Scenes.Find<META_UI_PANEL_ClanMembers>()?.Take([new(App.Product, first, own.Length > 0 ? own : "you", Time.LocalNow, NetworkClanRole.LEADER),
            .. _people.SkipLast(2).Select(name => new NetworkClanMember(App.Product, first, name, Time.LocalNow, NetworkClanRole.SOLDIER))]);
        Scenes.Find<META_UI_PANEL_ClanApplications>()?.Take(_people.TakeLast(2).Select(name => new NetworkClanApplication(first, name)).ToList());
    }

    protected override void Begin() => Init();

    List<NetworkClan> Make() => _clans.ConvertAll(clan =>
        new NetworkClan(clan.name, clan.name, App.Product, clan == _clans[0] ? Account.Acting() : "ada@far.camp", Time.LocalNow, clan.says, "", 10) { currentMembers = 1 + _people.Count - 2 });
}
