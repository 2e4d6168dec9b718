namespace GAME.NET;

/// <summary>Letters that this device keeps, each once.</summary>
[Serializable]
public sealed partial class GameMails
{
    readonly List<GameMail> _items = [];

    public List<GameMail> Items => _items;

    public bool HasUnreadMail => _items.Any(static mail => !mail.recieved);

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

    public void UpdateList(GameMails mails) => Add(mails.Items.ToArray());

    public void Remove(GameMail mail) => _items.Remove(mail);
}
