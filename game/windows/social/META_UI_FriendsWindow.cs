using ENGINE;
using GAME.NET;

namespace GAME.META.UI.FRIEND_WINDOW;

/// <summary>The device's list of friends, which the server renews. Without one it shows them as last seen.</summary>
public sealed class META_UI_FriendsWindow : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent<NetworkFriendProfile?> OnFriendSelectedEvent = new();

    /// <summary>Opens the friend's character.</summary>
    public SceneEvent<Structure> OnFriendSelectedUISOEvent = new();

    /// <summary>Opens a letter or the chat, to the friend.</summary>
    public SceneEvent<Structure> OnWriteEvent = new();
    public SceneEvent<Structure> OnWhisperEvent = new();

    /// <summary>Who may look for somebody, and who has to take a name first.</summary>
    public SceneEvent OnAddFriendEvent = new();
    public SceneEvent OnAddFriendFailEvent = new();
    public SceneEvent OnRemoveFriendEvent = new();

    /// <summary>The chosen one is listed no more.</summary>
    public SceneEvent OnFriendGoneEvent = new();
    public SceneEvent OnUpdateEvent = new();
    ScrollView _scrollView = null!;

    /// <summary>Says why the server did nothing.</summary>
    OnlineView? _online;

    [NonSerialized] NetworkFriendProfile? _selected;
    [NonSerialized] readonly Question _update, _remove;

    public META_UI_FriendsWindow() => (_update, _remove) = (new(this), new(this));

    static NetworkFriends Friends => PlayerData.NetData.NetworkFriends;

    public void Init(Structure? data) => OnInitEvent.Invoke();

    public void UpdateInfo() => _scrollView.CreateNodes(Friends.Items, OnFriendSelectCallback);

    public void OnUpdateButtonClick() => UpdateFriends();

    public void UpdateFriends() => _ = UpdateFriendsAsync();

    public void OnRemoveFriendButtonClick() => _ = RemoveFriendAsync();

    public async Work RemoveFriendAsync()
    {
        if (_selected is not { } friend || _remove.IsOpen)
            return;
        if (!await _remove.Ask(() => Remove(friend), OnRemoveFriendEvent, OnRemoveFriendEvent))
        {
            _ = _online?.Explain();
            return;
        }
        _online?.Filled();
        if (_selected == friend)
            OnFriendGoneEvent.Invoke();
    }

    public void OnFriendSelectCallback(object? data)
    {
        _selected = data as NetworkFriendProfile;
        OnFriendSelectedEvent.Invoke(_selected);
    }

    public void OnAddFriendButtonClick() => (PlayerData.Data.ServerProfile.isGuest ? OnAddFriendFailEvent : OnAddFriendEvent).Invoke();

    public void OnShowFriendProfileButtonClick() => OnFriendSelectedUISOEvent.Invoke(Selected(StructureKey.NETWORK_FRIEND_PROFILE));
    public void OnWriteButtonClick() => OnWriteEvent.Invoke(Selected(StructureKey.RECIEVER));
    public void OnWhisperButtonClick() => OnWhisperEvent.Invoke(Selected(StructureKey.RECIEVER));

    protected override void OnCreate() => _online?.OnAgain += UpdateFriends;

    async Work UpdateFriendsAsync()
    {
        if (_update.IsOpen)
            return;
        if (await _update.Ask(NetworkSystem.GetFriends, Take, OnUpdateEvent))
            _online?.Filled();
        else
            _ = _online?.Explain();
    }

    void Take(NetworkFriends friends)
    {
        Friends.UpdateFriends(friends);
        OnUpdateEvent.Invoke();
    }

    /// <summary>Whom the server doesn't list any more, the device forgets too.</summary>
    static async Work<bool> Remove(NetworkFriendProfile friend)
    {
        if (!await NetworkSystem.RemoveFriend(friend.ID) && (await NetworkSystem.GetFriends() is not { } listed || listed.Get(friend.ID) is not null))
            return false;
        Friends.Remove(friend);
        return true;
    }

    Structure Selected(string key)
    {
        var data = new Structure();
        data.Set(key, _selected);
        return data;
    }
}
