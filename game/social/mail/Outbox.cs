using ENGINE;

namespace GAME.NET;

/// <summary>
/// Letters on their way. Nobody can tell whether one arrived when the game or the server was gone in that moment, so it lies here with its
/// things, in the same file as the bag, and is sent again until the server has said yes or no. The server takes each only once, and has
/// the game without those things before: none that it keeps brings them back.
/// </summary>
[Serializable]
public sealed class Outbox
{
    const string Key = "MAILS_ON_THEIR_WAY";

    [Serializable]
    sealed class Letter(GameMail mail, string currency)
    {
        public GameMail mail = mail;

        /// <summary>Its price is paid in that, once it has arrived.</summary>
        public string currency = currency;

        /// <summary>Somebody sees to it already.</summary>
        [NonSerialized] public bool isBusy = true;
    }

    readonly List<Letter> _items = [];

    public static Outbox Instance => GameServices.GetOrCreate<Outbox>(Key);

    public bool IsEmpty => _items.Count == 0;

    /// <summary>Takes the letter with the things of the draft, and sends it. Where it is refused they are back there. None while nobody knows.</summary>
    public async Work<bool?> Send(GameMail mail, SavedValueSO currency)
    {
        // It may have been written in another game than the one that is played by now.
        if (!ThingsIn(mail).TrueForAll(MailDraft.Has))
            return false;
        var letter = new Letter(mail, currency.ID);
        ThingsIn(mail).ForEach(static stack => MailDraft.Remove(stack));
        _items.Add(letter);
        if (await PlayerData.Secure())
            return await Settle(letter, MailDraft.Return);
        End(letter, false, MailDraft.Return);
        return false;
    }

    /// <summary>Sends again what nobody has answered. The things of a letter that is refused come back to the bag.</summary>
    public async Work SendAgain()
    {
        var own = PlayerData.Data.ServerProfile.email;
        foreach (var letter in _items.FindAll(letter => letter.mail.senderID == own && !letter.isBusy))
            await Settle(letter, static stack => MetaGameManager.MetaData.AddRewardToStorage(stack));
    }

    /// <summary>A guest has taken a name.</summary>
    public void Rename(string? from, string? to)
    {
        foreach (var letter in _items)
            if (letter.mail.senderID == from)
                letter.mail.senderID = to;
    }

    async Work<bool?> Settle(Letter letter, Action<ItemContainer> giveBack)
    {
        letter.isBusy = true;
        var answer = this == Instance && await NetworkSystem.KeepPlayerProfile() == CloudState.KEPT ? await NetworkSystem.Deliver(letter.mail) : null;
        letter.isBusy = false;
        if (answer is { } hasArrived)
            End(letter, hasArrived, giveBack);
        return answer;
    }

    /// <summary>Once for each letter, and only in the save that it belongs to.</summary>
    void End(Letter letter, bool hasArrived, Action<ItemContainer> giveBack)
    {
        if (this != Instance || !_items.Remove(letter))
            return;
        if (!hasArrived)
            ThingsIn(letter.mail).ForEach(giveBack);
        else if (SavedValueSO.Get(letter.currency)?.SavedValue is { } purse)
            purse.Value -= Math.Min(purse.Value, letter.mail.price);
        PlayerData.IsWorthSaving = true;
    }

    static List<ItemContainer> ThingsIn(GameMail mail) => mail.GetAttachments().ConvertAll(static attachment => attachment.GetItem()).OfType<ItemContainer>().ToList();
}
