namespace GAME.RPG.QUEST;

/// <summary>Lets the scene's reports to the second analytics service go out, or keeps them back. What quests report goes out in any case.</summary>
public sealed class Q_Node_EVENTANALYTICS_EnableDisableAnalytic : QuestNodeSO
{
    EnableDisableType _enableDisableType;

    public override string Title => $"{_enableDisableType} event analytics";

    public override void Execute()
    {
        EventAnalyticsHandler.DISABLE_ANALYTICS = _enableDisableType == EnableDisableType.DISABLE;
        ExecuteNext();
    }
}

/// <summary>Reports something to the second analytics service, once that is there.</summary>
public sealed class Q_Node_EVENTANALYTICS_SendAnalyticData : QuestNodeSO
{
    public enum SendEventType { INT, STRING, CURRENCY_ACCURAL, CURRENCY_BALANCE, PROGRESS_START, PROGRESS_FINISH }

    string _eventName = "EVENT";

    /// <summary>Of money that came in: where from.</summary>
    string _paramName = "PARAM";
    SendEventType _sendEventType;

    /// <summary>What is reported is a value of this run.</summary>
    bool _valueFromParameter;
    int _value = 1;
    string _valueString = "VALUE";
    string _loadID = "ANALYS_VALUE_DATA";
    AccrualType _accrualType;

    public override string Title => $"Send analytic data {_eventName} ({_paramName}) = {_value}";

    public override void Execute()
    {
        var value = _valueFromParameter ? Data.Get<int>(_loadID) : _value;
        switch (_sendEventType)
        {
            case SendEventType.INT: EventReports.Custom(_eventName, _paramName, value); break;
            case SendEventType.STRING: EventReports.Custom(_eventName, _paramName, _valueFromParameter ? Data.Get<string>(_loadID) ?? "" : _valueString); break;
            case SendEventType.CURRENCY_ACCURAL: EventReports.CurrencyAccrual(_eventName, value, _paramName, _accrualType); break;
            case SendEventType.CURRENCY_BALANCE: EventReports.CurrencyBalance(_eventName, value); break;
            case SendEventType.PROGRESS_START: EventReports.ProgressionStart(_eventName); break;
            case SendEventType.PROGRESS_FINISH: EventReports.ProgressionFinish(_eventName); break;
        }
        ExecuteNext();
    }
}

/// <summary>Reports an event to the first analytics service, named after the quest or by a text.</summary>
public sealed class Q_Node_ANALYTICS_SendAnalyticsEvent : QuestNodeSO
{
    public enum EventParamNameType { QUEST_ID, TEXT }

    EventParamNameType _eventParamNameType;
    string _text = "EVENT_NAME";
    int _value = 1;

    public override string Title => $"Send {_eventParamNameType} event";

    public override void Execute()
    {
        SendAnalyticsEvent();
        ExecuteNext();
    }

    public void SendAnalyticsEvent() =>
        GameEventsSystem.Trigger(new EVENT_Analitycs(_eventParamNameType == EventParamNameType.QUEST_ID ? Quest.SOID : _text, "", _value));
}
