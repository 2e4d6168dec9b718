namespace GAME.NET;

/// <summary>Names a board on which players are ranked.</summary>
public sealed class LeaderboardSO : LocalizationSO
{
    public static LeaderboardSO? Get(string ID) => GameResources.GetData<LeaderboardSO>(ID);
}
