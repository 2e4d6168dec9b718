using ENGINE;
using ENGINE.CANVAS;
using GAME.NET;

namespace GAME.META.UI.CLAN_WINDOW;

/// <summary>All clans, a page at a time. A page that has been seen is shown from memory; one clan can be looked for by its ID.</summary>
public sealed class META_UI_PANEL_ClansList : OnlinePanel
{
    public const int PAGE_MAX_COUNT = 10;

    public SceneEvent OnInitEvent = new();

    /// <summary>The number of the page, from 1.</summary>
    public SceneEvent<int> OnPageChangeEvent = new();
    public SceneEvent OnPageLoadedEvent = new();
    public SceneEvent<NetworkClan> OnSelectClanEvent = new();

    /// <summary>Whether one clan alone is shown.</summary>
    public SceneEvent<bool> OnFilterEvent = new();

    /// <summary>There is no clan of that ID.</summary>
    public SceneEvent OnNotFoundEvent = new();
    InputField _input_ClanID = null!;
    ScrollView _scrollView = null!;

    [NonSerialized] List<NetworkClan> _clans = [];
    [NonSerialized] List<NetworkClan>? _waiting;
    [NonSerialized] NetworkClan? _filteredClan;
    [NonSerialized] int _currentPage, _currentMaxPage = -1;
    [NonSerialized] bool _isLastPageFull = true;

    int StartIndex => _currentPage * PAGE_MAX_COUNT;
    int EndIndex => StartIndex + PAGE_MAX_COUNT;

    /// <summary>The last page came full, so there may be another.</summary>
    bool NeedNextPage => _isLastPageFull;

    /// <summary>One question at a time: pages come in their order.</summary>
    bool IsWaiting => _waiting == _clans;

    public void Init()
    {
        (_currentPage, _currentMaxPage, _isLastPageFull, _clans, _filteredClan) = (0, -1, true, [], null);
        _input_ClanID.SetWithoutEvent("");
        OnPageChangeEvent.Invoke(1);
        OnInitEvent.Invoke();
    }

    public void OnPageChangeButtonClick(int mod)
    {
        var page = Math.Max(_currentPage + mod, 0);
        if (IsWaiting || page > _currentMaxPage && !NeedNextPage)
            return;
        _currentPage = page;
        OnPageChangeEvent.Invoke(page + 1);
    }

    public void LoadNextClanPage() => Ask();

    public void UpdateInfo()
    {
        var clans = GetClans();
        _scrollView.CreateNodes(clans, OnSelectClan);
        ShowRows(clans.Count > 0);
        OnFilterEvent.Invoke(_filteredClan is not null);
    }

    public List<NetworkClan> GetClans() => _filteredClan is not null ? [_filteredClan] : [.. _clans.Take(StartIndex..EndIndex)];

    public void OnFilterClanListButtonClick() => _ = LoadFilterClanPage();

    public void OnClearFilterClanListButtonClick()
    {
        _filteredClan = null;
        _input_ClanID.SetWithoutEvent("");
        UpdateInfo();
    }

    public NetworkClan? GetClanByID(string ID) => _clans.Find(clan => clan.ID == ID);

    public void OnSelectClan(object? data)
    {
        if (data is NetworkClan clan)
            OnSelectClanEvent.Invoke(clan);
    }

    protected override void Ask() => _ = LoadPage();

    async Work LoadPage()
    {
        if (IsWaiting)
            return;
        if (_currentMaxPage < _currentPage)
        {
            if (await Read(NetworkClan.GetClansList(StartIndex, PAGE_MAX_COUNT)) is not { } page)
                return;
            Take(page);
        }
        OnPageLoadedEvent.Invoke();
    }

    /// <summary>The next page has come. A clan that was looked for before may be in it.</summary>
    internal void Take(List<NetworkClan> page)
    {
        _clans.AddRange(page.FindAll(clan => GetClanByID(clan.ID) is null));
        _currentMaxPage++;
        _isLastPageFull = page.Count == PAGE_MAX_COUNT;
    }

    async Work LoadFilterClanPage()
    {
        var ID = _input_ClanID.Text;
        if (ID.Length == 0 || IsWaiting)
            return;
        if ((_filteredClan = GetClanByID(ID)) is null)
        {
            if (await Read(NetworkClan.FindClan(ID)) is not { } found)
                return;
            _clans.AddRange(found);
            _filteredClan = found.FirstOrDefault();
        }
        UpdateInfo();
        if (_filteredClan is null)
            OnNotFoundEvent.Invoke();
    }

    async Work<List<NetworkClan>?> Read(Work<List<NetworkClan>?> answer)
    {
        var clans = _waiting = _clans;
        var found = await Newest(answer);
        if (_waiting == clans)
            _waiting = null;
        return found;
    }
}
