using ENGINE;
using ENGINE.CANVAS;
using GAME.NET;

namespace GAME;

/// <summary>Looks for an account by its address, and lists it as a friend on the server. The device hears of it with the next update.</summary>
public sealed class META_UI_PANEL_CheckAddFriend : SceneComponent
{
    public SceneEvent OnCheckTrueEvent = new();
    public SceneEvent OnCheckFalseEvent = new();
    public SceneEvent OnAddTrueEvent = new();
    public SceneEvent OnAddFalseEvent = new();

    /// <summary>Nobody is a friend of their own.</summary>
    public SceneEvent OnOwnAddressEvent = new();
    InputField _inputField = null!;

    /// <summary>Says why the server did nothing.</summary>
    OnlineView? _online;

    [NonSerialized] readonly Question _question;

    public META_UI_PANEL_CheckAddFriend() => _question = new(this);

    public void OnOkButtonClick()
    {
        if (_inputField.Text.Trim().Equals(PlayerData.Data.ServerProfile.email, StringComparison.OrdinalIgnoreCase))
            OnOwnAddressEvent.Invoke();
        else
            CheckAccountExist();
    }

    public void CheckAccountExist() => _ = Ask(Find, OnCheckTrueEvent, OnCheckFalseEvent);

    public void AddFriend() => _ = Ask(NetworkFriends.Network_AddFriend, OnAddTrueEvent, OnAddFalseEvent);

    /// <summary>As it is written, else in small letters.</summary>
    async Work<bool> Find(string account)
    {
        if (await NetworkFriends.Network_CheckHasAccount(account))
            return true;
        var small = account.ToLowerInvariant();
        if (small == account || !await NetworkFriends.Network_CheckHasAccount(small))
            return false;
        _inputField.SetWithoutEvent(small);
        return true;
    }

    async Work Ask(Func<string, Work<bool>> ask, SceneEvent yes, SceneEvent no)
    {
        if (_question.IsOpen)
            return;
        var account = _inputField.Text.Trim();
        if (!NetworkSystem.IsLogined || !NetworkSystem.CanConnect || !await _question.Ask(() => ask(account), yes, no))
            _ = _online?.Explain();
    }
}
