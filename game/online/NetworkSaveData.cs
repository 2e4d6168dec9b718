using SERIALIZATION;

namespace GAME.NET;

/// <summary>
/// What the online features keep on this device between runs. Friends and letters are those of the account that plays; whoever played
/// here with another finds theirs again.
/// </summary>
[Serializable]
public sealed class NetworkSaveData : IAfterLoad
{
    NetworkGameEvents _networkGameEvents = new();
    NetworkFriends _networkFriends = new();
    GameMails _recievedMails = new();
    GameMails _sendedGameMails = new();

    /// <summary>Who plays: empty without an account, none where an older version has put everybody's together.</summary>
    string? _account;
    List<Belongings> _others = [];

    [Serializable]
    sealed class Belongings(string account)
    {
        public string account = account;
        public NetworkFriends friends = new();
        public GameMails recieved = new();
        public GameMails sended = new();
    }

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
        _others ??= [];
    }

    public void CopyFrom(NetworkSaveData netData) =>
        (_networkGameEvents, _networkFriends, _recievedMails, _sendedGameMails, _account, _others) =
        (netData._networkGameEvents, netData._networkFriends, netData._recievedMails, netData._sendedGameMails, netData._account, netData._others);

    /// <summary>The same for that account: what belongs to another is put aside.</summary>
    public NetworkSaveData Of(string? account)
    {
        account ??= "";
        if (_account is null)
            SortOut(account);
        else if (_account != account)
        {
            _others.Add(new(_account) { friends = _networkFriends, recieved = _recievedMails, sended = _sendedGameMails });
            var own = OfOther(account);
            _others.Remove(own);
            (_account, _networkFriends, _recievedMails, _sendedGameMails) = (account, own.friends, own.recieved, own.sended);
        }
        return this;
    }

    /// <summary>Somebody has taken a name, and all that is theirs comes along.</summary>
    public void Rename(string from, string to)
    {
        _networkGameEvents.Rename(from, to);
        var (friends, recieved, sended) = (Of(from)._networkFriends, _recievedMails, _sendedGameMails);
        Of(to)._others.RemoveAll(other => other.account == from);
        _networkFriends.UpdateFriends(friends);
        _recievedMails.Add(recieved.Renamed(from, to));
        _sendedGameMails.Add(sended.Renamed(from, to));
    }

    /// <summary>Letters say whose they are. Friends don't: where several have played, the server has to tell them again.</summary>
    void SortOut(string account)
    {
        _account = account;
        foreach (var mail in _recievedMails.Items.FindAll(mail => !string.IsNullOrEmpty(mail.recieverID) && mail.recieverID != account))
        {
            _networkFriends = new();
            _recievedMails.Items.Remove(mail);
            OfOther(mail.recieverID!).recieved.Add(mail);
        }
    }

    Belongings OfOther(string account)
    {
        if (_others.Find(other => other.account == account) is { } known)
            return known;
        _others.Add(new(account));
        return _others[^1];
    }
}
