using ENGINE;
using ENGINE.CONTENT;
using ENGINE.GRAPHS;
using GAME.NET;

namespace GAME.RPG.QUEST;

/// <summary>Adds to what the player has reached on a board. What follows waits for the server, and never comes where it doesn't answer: let the pay stand beside it.</summary>
public sealed class Q_Node_LEADERBOARD_SendPlayerData : QuestNodeSO, IChecked
{
    /// <summary>Which board it is, and how much, are values of this run.</summary>
    bool _leaderboardFromParameter;
    string _leaderboardParameterID = "LEADERBOARD_ID";
    LeaderboardSO? _leaderboardSO;
    bool _valueFromParameter;
    string _valueParameterID = "EVENT_VALUE";
    int _value = 1;

    public override string Title => "Leaderboard send data";

    public override void Execute()
    {
        GameLog.Log("Leaderboard: before event");
        if (PlayerData.Data.ServerProfile.isServerSynchronized)
            _ = SendEvent();
    }

    public string? GetLeaderboardID() => _leaderboardFromParameter ? Data.Get(_leaderboardParameterID) as string : _leaderboardSO?.ID;
    public int GetValue() => _valueFromParameter ? Data.Get<int>(_valueParameterID) : _value;

    public void Check(Problems problems)
    {
        if (_leaderboardSO is null && !_leaderboardFromParameter)
            problems.Add("leaderboardSO is missing");
    }

    /// <summary>Arrives also when the quest is over by then. Only nothing follows.</summary>
    async Work SendEvent()
    {
        GameLog.Log("Leaderboard: get leaderboard ID");
        var (life, ID, value) = (Life, GetLeaderboardID(), GetValue());
        if (ID is not null && await EarnedPoints.Instance.Send(ID, value))
            Execution.Enter(this, _parent, life, static step => step.ExecuteNext());
        else
            GameLog.LogError("Leaderboard event was not sended to server!");
    }
}
