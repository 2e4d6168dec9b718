namespace GAME.NET;

/// <summary>
/// What has been taken out of letters, and which were thrown away. It lies in the same file as the bag, so that a killed game has a thing either here or there,
/// and goes with the game to another device, where the letters come again.
/// </summary>
[Serializable]
public sealed class TakenThings
{
    const string Key = "TAKEN_FROM_MAILS";

    readonly List<string> _items = [];

    public static TakenThings Instance => GameServices.GetOrCreate<TakenThings>(Key);

    public bool Has(GameMail mail, int place) => _items.Contains(NameOf(mail, place));

    /// <summary>False for what is taken already.</summary>
    public bool Add(GameMail mail, int place)
    {
        if (Has(mail, place))
            return false;
        _items.Add(NameOf(mail, place));
        return true;
    }

    public bool HasThrownAway(GameMail mail) => _items.Contains($"{mail.ID}");
    public void ThrowAway(GameMail mail) => _items.Add($"{mail.ID}");

    static string NameOf(GameMail mail, int place) => $"{mail.ID}/{place}";
}
