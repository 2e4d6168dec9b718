using ENGINE;
using SERIALIZATION;

namespace GAME.NET;

/// <summary>Letters that this device keeps, each once.</summary>
[Serializable]
public sealed partial class GameMails : IAfterLoad
{
    readonly List<GameMail> _items = [];

    /// <summary>Those that were thrown away here. The server has them still, and would bring them again.</summary>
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
    public void UpdateList(GameMails mails) => Add(mails.Items.Where(mail => !_removed.Contains(mail.ID)).ToArray());

    public void Remove(GameMail mail)
    {
        if (_items.Remove(mail))
            _removed.Add(mail.ID);
    }

    /// <summary>
    /// Brings the player's new letters. A device that doesn't know the account yet also gets those that were read elsewhere and still
    /// have something in them. False where the server doesn't answer.
    /// </summary>
    public static async Work<bool> Refresh()
    {
        var (own, held) = (PlayerData.Data.ServerProfile.email, PlayerData.NetData.RecievedMails);
        if (await NetworkSystem.CollectMails(own, includeReaded: held._completeFor != own) is not { } mails)
            return false;
        mails.Items.RemoveAll(static mail => mail.recieved && mail.GetAttachments().TrueForAll(static attachment => attachment.IsEmpty));
        held.UpdateList(mails);
        held._completeFor = own;
        return true;
    }

    /// <summary>A guest has taken a name, and the server's letters go by that.</summary>
    public void Rename(string? from, string? to)
    {
        _completeFor = _completeFor == from ? to : _completeFor;
        foreach (var mail in _items)
        {
            mail.senderID = mail.senderID == from ? to : mail.senderID;
            mail.recieverID = mail.recieverID == from ? to : mail.recieverID;
        }
    }

    /// <summary>Older versions forgot what was thrown away.</summary>
    void IAfterLoad.OnAfterLoad() => _removed ??= [];
}
