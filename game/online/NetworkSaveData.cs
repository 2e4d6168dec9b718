using SERIALIZATION;

namespace GAME.NET;

/// <summary>What the online features keep on this device between runs.</summary>
[Serializable]
public sealed class NetworkSaveData : IAfterLoad
{
    NetworkGameEvents _networkGameEvents = new();
    NetworkFriends _networkFriends = new();
    GameMails _recievedMails = new();
    GameMails _sendedGameMails = new();

    public NetworkGameEvents NetworkGameEvents => _networkGameEvents;
    public NetworkFriends NetworkFriends => _networkFriends;
    public GameMails RecievedMails => _recievedMails;
    public GameMails SendMails => _sendedGameMails;

    /// <summary>Makes what the file of an older version lacks.</summary>
    public void OnAfterLoad()
    {
        _networkGameEvents ??= new();
        _networkFriends ??= new();
        _recievedMails ??= new();
        _sendedGameMails ??= new();
    }

    public void CopyFrom(NetworkSaveData netData) => (_networkGameEvents, _networkFriends, _recievedMails, _sendedGameMails) =
        (netData._networkGameEvents, netData._networkFriends, netData._recievedMails, netData._sendedGameMails);
}
