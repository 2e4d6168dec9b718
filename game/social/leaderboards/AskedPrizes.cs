namespace GAME.NET;

/// <summary>
/// Prizes that the player has asked for. One stays here until the answer is known, so that whoever quits meanwhile, or whom the
/// answer never reaches, still gets it.
/// </summary>
[Serializable]
public sealed class AskedPrizes
{
    const string Key = "ASKED_PRIZES";

    readonly List<string> _items = [];

    public static AskedPrizes Instance => GameServices.GetOrCreate<AskedPrizes>(Key);

    public bool Has(LeaderboardEvent reached) => _items.Contains(NameOf(reached));

    public void Add(LeaderboardEvent reached)
    {
        if (!Has(reached))
            _items.Add(NameOf(reached));
    }

    public void Remove(LeaderboardEvent reached)
    {
        if (_items.Remove(NameOf(reached)))
            PlayerData.IsWorthSaving = true;
    }

    static string NameOf(LeaderboardEvent reached) => $"{reached.tableID} {reached.start:s} {reached.userID}";
}
