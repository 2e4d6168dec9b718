using System.Globalization;

namespace GAME.RPG.QUEST;

/// <summary>Asks for a pause of the game, or for its end.</summary>
public sealed class Q_Node_TIME_GamePauseUnpause : QuestNodeSO
{
    GamePauseUnpauseType _gameType;

    public override string Title => $"Game {_gameType}";

    public override void Execute()
    {
        GameEventsSystem.Trigger(_gameType == GamePauseUnpauseType.PAUSE ? new EVENT_GamePause() : new EVENT_GameUnpause());
        ExecuteNext();
    }
}

/// <summary>Asks for another speed of game time.</summary>
public sealed class Q_Node_TIME_SetTimeScale : QuestNodeSO
{
    float _value = 1;

    public override string Title => $"Set time scale to {_value}";

    public override void Execute()
    {
        GameEventsSystem.Trigger(new EVENT_OnTimeScaleChange { value = _value });
        ExecuteNext();
    }
}

/// <summary>Counts seconds down, then goes on. Each run of the quest begins it anew; pauses don't count.</summary>
public sealed class Q_Node_TIME_Timer : QuestNodeSO
{
    int _duration = 1;

    /// <summary>The seconds left lie in the quest's bag.</summary>
    string _saveID = "TIME_COUNT_1";

    /// <summary>{0} is the duration, {1} what is left of it: seconds, or as a clock shows them.</summary>
    LocalizationTextData _description = new();
    bool _isDurationTimeSpan;
    string _durationFormatString = @"dd\.hh\:mm\:ss";
    bool _isTimePassTimeSpan;
    string _timePassFormatString = @"dd\.hh\:mm\:ss";

    [NonSerialized] int _timePass;
    [NonSerialized] bool _isCounting;

    public override string Title => $"Timer from {_duration} to 0";

    public override string GetDescription(Quest quest) => _description.Text
        .Replace("{0}", TextOf(_duration, _isDurationTimeSpan, _durationFormatString))
        .Replace("{1}", TextOf(quest.Data.Get<int>(_saveID), _isTimePassTimeSpan, _timePassFormatString));

    public override void Init(QuestSO parent)
    {
        base.Init(parent);
        (_timePass, _isCounting) = (_duration, false);
        Quest.Data.Set(_saveID, _timePass);
    }

    public override void Execute()
    {
        if (_isCounting)
            return;
        _isCounting = true;
        Go();
    }

    void Go()
    {
        Quest.UpdateQuest();
        if (_timePass > 0)
            _ = AfterAll(1, static step => ((Q_Node_TIME_Timer)step).CountDown());
        else
        {
            _isCounting = false;
            ExecuteNext();
        }
    }

    void CountDown()
    {
        if (GamePauseManager.IsPause)
        {
            _ = AfterAll(0.1, static step => ((Q_Node_TIME_Timer)step).CountDown());
            return;
        }
        Quest.Data.Set(_saveID, --_timePass);
        Go();
    }

    static string TextOf(int seconds, bool isTimeSpan, string format) =>
        isTimeSpan ? TimeSpan.FromSeconds(seconds).ToString(format, CultureInfo.InvariantCulture) : seconds.ToString(CultureInfo.InvariantCulture);
}

/// <summary>Goes on after some seconds of game time.</summary>
public sealed class Q_Node_TIME_Wait : QuestNodeSO
{
    /// <summary>ASYNC also goes on when the quest is over by then, COROUTINE only while it has its runner.</summary>
    public enum WaitType { ASYNC, COROUTINE }

    WaitType _waitType;
    float _duration = 1;

    public override string Title => $"Wait ({_duration}s) ({_waitType})";

    public override void Execute()
    {
        if (_waitType == WaitType.ASYNC)
            _ = AfterAll(_duration, static step => step.ExecuteNext());
        else
            Data.Get<QuestTree>(StructureKey.QUESTTREE)?.WaitForSeconds(_duration, () => Enter(static step => step.ExecuteNext()));
    }
}
