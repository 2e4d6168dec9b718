namespace SERVER;

/// <summary>A board for a time, with what its places bring.</summary>
[Serializable]
public sealed class LeaderboardTable
{
    public string? gameName;
    public string? tableID;
    public DateTime start;
    public DateTime end;
    public string? data;
    public string? rewardData;
}

/// <summary>What a player has reached on a board.</summary>
[Serializable]
public sealed class LeaderboardEvent
{
    public string? gameName;
    public string? tableID;
    public string? userID;
    public int value;
    public DateTime start;
    public DateTime end;
    public bool recieved;
    public int position;
}

/// <summary>A place on a board, counted from 1.</summary>
[Serializable]
public sealed class LeaderboardUser
{
    public int index;
    public string? userID;
    public string? userName;
    public int value;
    public DateTime start;
    public DateTime end;
}
