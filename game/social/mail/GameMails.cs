using ENGINE;
using SERIALIZATION;

namespace GAME.NET;

/// <summary>Letters that this device keeps, each once.</summary>
[Serializable]
public sealed partial class GameMails : IAfterLoad
{
    readonly List<GameMail> _items = [];

    /// <summary>Those that an older version has thrown away.</summary>
    List<string?> _removed = [];

    /// <summary>The account whose letters have all been here.</summary>
    string? _completeFor;

    public List<GameMail> Items => _items;

    public bool HasUnreadMail => UnreadCount > 0;

    internal int UnreadCount => _items.Count(static mail => !mail.recieved);

    public GameMail? Get(string? ID) => _items.Find(mail => mail.ID == ID);

    public void Add(GameMail mail)
    {
        if (Get(mail.ID) is null)
            _items.Add(mail);
    }

    public void Add(IEnumerable<GameMail> mails)
    {
        foreach (var mail in mails)
            Add(mail);
    }

    /// <summary>Takes in what the server has brought.</summary>
    public void UpdateList(GameMails mails) => Add(mails.Items.Where(mail => !_removed.Contains(mail.ID) && !TakenThings.Instance.HasThrownAway(mail)).ToArray());

    /// <summary>The server has it still, and would bring it again.</summary>
    public void Remove(GameMail mail)
    {
        if (_items.Remove(mail))
            TakenThings.Instance.ThrowAway(mail);
    }

    /// <summary>The game has come from another device, and letters were read there.</summary>
    internal void AskForAll() => _completeFor = null;

    /// <summary>
    /// Brings the player's new letters. A device that doesn't know the account yet also gets those that were read elsewhere, but for
    /// the game's own that are empty. False where the server doesn't answer.
    /// </summary>
    public static async Work<bool> Refresh()
    {
        var (own, held) = (PlayerData.Data.ServerProfile.email, PlayerData.NetData.RecievedMails);
        var all = held._completeFor != own;
        if (await NetworkSystem.CollectMails(own, includeReaded: all) is not { } mails)
            return false;
        mails.Items.RemoveAll(static mail => mail.recieved && mail.IsOwn() && mail.GetAttachments().TrueForAll(static attachment => attachment.IsEmpty));
        held.UpdateList(mails);
        if (all)
            held._completeFor = own;
        foreach (var mail in held._items.FindAll(static mail => mail.isOnlyHere))
        {
            mail.base64data = mail.whole ?? mail.base64data;
            mail.isOnlyHere = !await NetworkSystem.SendMail(mail);
        }
        return true;
    }

    /// <summary>A guest has taken a name, and the server's letters go by that.</summary>
    internal List<GameMail> Renamed(string from, string to)
    {
        foreach (var mail in _items)
        {
            mail.senderID = (mail.senderID ?? "") == from ? to : mail.senderID;
            mail.recieverID = (mail.recieverID ?? "") == from ? to : mail.recieverID;
        }
        return _items;
    }

    /// <summary>Older versions forgot what was thrown away.</summary>
    void IAfterLoad.OnAfterLoad() => _removed ??= [];
}
