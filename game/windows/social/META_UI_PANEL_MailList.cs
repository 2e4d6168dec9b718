using ENGINE;
using GAME.NET;

namespace GAME.META.UI.FRIEND_WINDOW;

/// <summary>The letters that this device keeps, which the server adds to, and the way to a new one.</summary>
public sealed class META_UI_PANEL_MailList : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent OnUpdateEvent = new();

    /// <summary>Opens a new letter to the chosen friend.</summary>
    public SceneEvent<Structure> OnSendMailEvent = new();
    public SceneEvent<Structure> OnShowMailEvent = new();
    ScrollView _scrollView = null!;

    /// <summary>Says why the server did nothing.</summary>
    OnlineView? _online;

    [NonSerialized] NetworkFriendProfile? _selectedFriend;
    [NonSerialized] GameMail? _selectedMail;
    [NonSerialized] readonly Question _update;

    public META_UI_PANEL_MailList() => _update = new(this);

    public void Init() => OnInitEvent.Invoke();

    public void UpdateInfo() => _scrollView.CreateNodes(PlayerData.NetData.RecievedMails.Items, OnSelectMailCallback);

    public void UpdateMailList() => _ = UpdateMailListAsync();
    public void OnUpdateLailListButtonClick() => UpdateMailList();

    public void SelectReciever(NetworkFriendProfile? friendProfile) => _selectedFriend = friendProfile;

    public void OnSelectMailCallback(object? data)
    {
        _selectedMail = data as GameMail;
        OnShowMailEvent.Invoke(With(StructureKey.MAIL, _selectedMail));
    }

    public void OnSendMailButtonClick()
    {
        if (_selectedFriend is not null)
            OnSendMailEvent.Invoke(With(StructureKey.RECIEVER, _selectedFriend));
    }

    /// <summary>A letter is thrown away where it is read, so that nobody loses what lies in it.</summary>
    public void OnRemoveButtonClick() { }

    protected override void OnCreate() => _online?.OnAgain += UpdateMailList;

    async Work UpdateMailListAsync()
    {
        if (_update.IsOpen)
            return;
        if (await _update.Ask(GameMails.Refresh, OnUpdateEvent, OnUpdateEvent))
            _online?.Filled();
        else
            _ = _online?.Explain();
    }

    static Structure With(string key, object? value)
    {
        var data = new Structure();
        data.Set(key, value);
        return data;
    }
}
