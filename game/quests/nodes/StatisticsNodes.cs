using ENGINE;

namespace GAME.RPG.QUEST;

/// <summary>Adds to something that is counted over the player's whole life.</summary>
public sealed class Q_Node_STATISTICS_SetStatistics : QuestNodeSO
{
    /// <summary>The number here, or one of this run.</summary>
    public enum ValueFromType { VALUE, SAVE }

    StatisticsSO _statisticsSO = null!;
    ValueFromType _valueFromType;
    float _value = 1;
    string _saveID = "VALUE";

    public override string Title => $"Set statistics {_statisticsSO?.ID} ({_valueFromType})";

    public override void Execute()
    {
        _statisticsSO.AddValue(_valueFromType == ValueFromType.VALUE ? _value : Data.Get<float>(_saveID));
        ExecuteNext();
    }
}

/// <summary>Notes something for the server's statistics.</summary>
public sealed class Q_Node_STATISTICS_SetNetworkEvent : QuestNodeSO
{
    string _eventName = "EVENT_NAME";
    string _eventParameter = "EVENT_PARAMETER";
    int _eventValue;

    /// <summary>The number is one of this run.</summary>
    bool _fromParameter;
    string _saveID = "PARAMETER_VALUE";

    /// <summary>Sends at once whatever waits.</summary>
    bool _flush;
    bool _questIDAsEventName;

    public override string Title => $"{_eventName} {_eventParameter}: {_eventValue}";

    public override void Execute()
    {
        var events = PlayerData.NetData.NetworkGameEvents;
        events.Add(new(_questIDAsEventName ? Quest.SOID : _eventName, _eventParameter, _fromParameter ? Maths.ToInt(Data.Get<float>(_saveID)) : _eventValue));
        if (_flush)
            _ = events.SendToServerAsync();
        ExecuteNext();
    }
}
