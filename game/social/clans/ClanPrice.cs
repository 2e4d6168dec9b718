namespace GAME.NET;

/// <summary>The price of a clan whose founding nobody may have answered. It is paid once the clan is seen to stand.</summary>
[Serializable]
public sealed class ClanPrice
{
    const string Key = "CLAN_PRICE";

    string? _clan;
    string _currency = "";
    float _price;

    public static ClanPrice Instance => GameServices.GetOrCreate<ClanPrice>(Key);

    public void Promise(string clan, SavedValueSO currency, float price) => (_clan, _currency, _price) = (clan, currency.ID, price);

    /// <summary>The server has said which clan the player is in, if any.</summary>
    public void Settle(List<NetworkClan> own)
    {
        if (_clan is null)
            return;
        // Something else may have been bought meanwhile.
        if (own.Exists(clan => clan.ID == _clan && clan.clanLeaderID == Account.Acting()) && SavedValueSO.Get(_currency)?.SavedValue is { } purse)
            purse.Value -= Math.Min(purse.Value, _price);
        _clan = null;
        PlayerData.IsWorthSaving = true;
    }
}
