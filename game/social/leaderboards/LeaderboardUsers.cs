using System.Text.Json.Serialization;

namespace GAME.NET;

/// <summary>The first of a board, in their order.</summary>
[Serializable]
public sealed class LeaderboardUsers
{
    readonly List<LeaderboardUser> _items = [];

    public List<LeaderboardUser> Items => _items;

    public void Add(LeaderboardUser user) => _items.Add(user);
}

/// <summary>Somebody's place on a board. The first is 1; whoever has none yet has 0.</summary>
[Serializable]
public sealed class LeaderboardUser
{
    public int index;
    public string? userID;
    public string? userName;
    public int value;
    public DateTime start;
    public DateTime end;

    /// <summary>What the place brings, for whoever shows it.</summary>
    [NonSerialized, JsonIgnore] public LeaderboardReward? reward;

    public LeaderboardUser() { }

    public LeaderboardUser(int index, string? userID, string? userName, int value, DateTime start, DateTime end)
    {
        (this.index, this.userID, this.userName) = (index, userID, userName);
        (this.value, this.start, this.end) = (value, start, end);
    }

    public LeaderboardUser(int index, ResultTable table, int row) =>
        (this.index, userID, userName, value) = (index, table.Text(row, "UserID"), table.Text(row, "NickName"), table.Number(row, "Value"));
}
