using ENGINE;
using GAME.NET;

namespace GAME.WINDOWS;

/// <summary>A friend's character: at once as it was last seen, then as the server has it.</summary>
public sealed class META_UI_CharacterViewWindow : SceneComponent
{
    /// <summary>What the device keeps of a friend, in characters of text.</summary>
    const int MostKept = 1 << 20;

    /// <summary>What the player's own character is registered as in a save.</summary>
    const string Player = "PLAYER";

    public SceneEvent OnInitEvent = new();
    public SceneEvent OnUnitLoadEvent = new();
    public SceneEvent<Unit> OnUnitInitEvent = new();

    /// <summary>There is nobody to show, neither from here nor from there.</summary>
    public SceneEvent OnNobodyEvent = new();

    /// <summary>Whose character it is.</summary>
    LocalizationText? _text_Friend;

    /// <summary>Says why the server did nothing.</summary>
    OnlineView? _online;

    [NonSerialized] NetworkFriendProfile? _networkFriendProfile;
    [NonSerialized] Unit? _friendUnit;

    public void Init(Structure? data)
    {
        (_networkFriendProfile, _friendUnit) = (data?.Get(StructureKey.NETWORK_FRIEND_PROFILE) as NetworkFriendProfile, null);
        _text_Friend?.Set(0, TextUtils.Plain(_networkFriendProfile?.Nickname ?? ""), false);
        OnInitEvent.Invoke();
    }

    public void UpdateInfo()
    {
        _ = LoadFriendProfile();
        ShowFriendInfo();
    }

    public async Work LoadFriendProfile()
    {
        if (_networkFriendProfile is not { } friend)
            return;
        var text = NetworkSystem.CanConnect || NetworkSystem.IsLogined ? await NetworkSystem.GetProfileData(friend.ID) : "";
        var unit = Likeness(CloudSave.Open(text)?.ServiceLocator.Get<Unit>(Player));
        if (unit is not null && BinarySerializator.SerializeData(unit) is { Length: <= MostKept } kept)
            friend.Data = kept;
        if (!IsLive || friend != _networkFriendProfile)
            return;
        if (unit is null)
        {
            if (_friendUnit is null)
                OnNobodyEvent.Invoke();
            _ = _online?.Explain();
            return;
        }
        _friendUnit = unit;
        _online?.Filled();
        OnUnitLoadEvent.Invoke();
    }

    public void ShowFriendInfo()
    {
        if (_networkFriendProfile is not { Data: { Length: > 0 } data })
            return;
        _friendUnit ??= Likeness(BinarySerializator.DeserializeData<Unit>(data));
        if (_friendUnit is not null)
            OnUnitInitEvent.Invoke(_friendUnit);
    }

    protected override void OnCreate() => _online?.OnAgain += UpdateInfo;

    /// <summary>A twin that nothing in the player's own game knows. Whoever sent it may have left out what makes a unit.</summary>
    static Unit? Likeness(Unit? sent)
    {
        try
        {
            return sent?.Copy();
        }
        catch (Exception failure) when (failure is NullReferenceException or ArgumentException or InvalidOperationException)
        {
            Log.Error($"A friend's character can't be shown: {failure.Message}");
            return null;
        }
    }
}
