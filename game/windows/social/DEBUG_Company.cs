using ENGINE;
using ENGINE.CONTENT;
using GAME.NET;

namespace GAME.WINDOWS;

/// <summary>Somebody to see on the pages of windows: friends, and what they say. They go with their page.</summary>
public sealed class DEBUG_Company : SelfStarter
{
    [Row("name", "says")]
    public sealed class Friend
    {
        public string name = "";
        public string says = "";
    }

    /// <summary>Carries the first of them.</summary>
    public SceneEvent<Structure> OnInitEvent = new();
    List<Friend> _friends = [];

    /// <summary>What they look like.</summary>
    UnitSO _unitSO = null!;

    [NonSerialized] readonly List<NetworkFriendProfile> _added = [];

    public void Init()
    {
        foreach (var friend in _friends)
        {
            var ID = $"{friend.name.ToLowerInvariant()}@far.camp";
            _added.Add(new() { ID = ID, Nickname = friend.name, Data = BinarySerializator.SerializeData(new Unit(_unitSO) { Info = { Name = friend.name } }) });
            ChatCache.Add(new(ID, friend.name, friend.says, Time.LocalNow, "", ""));
        }
        _added.ForEach(PlayerData.NetData.NetworkFriends.Add);
        var data = new Structure();
        data.Set(StructureKey.NETWORK_FRIEND_PROFILE, _added.FirstOrDefault());
        data.Set(StructureKey.RECIEVER, _added.FirstOrDefault());
        OnInitEvent.Invoke(data);
    }

    protected override void Begin() => Init();

    protected override void OnDestroy() => _added.ForEach(PlayerData.NetData.NetworkFriends.Remove);
}
