/*
 * Sends one analytics report, then goes on to the children. Execute calls Send, which picks the
 * EventReports call by _sendEventType; Amount and Text supply the value, either from the fields or
 * from the blackboard. The authored names serve several kinds of report, so their meaning depends
 * on the kind chosen.
 */
namespace GAME.BEHAVIOUR.GAMEFLOW;

/// <summary>Reports something to the second analytics service.</summary>
public sealed class GB_Node_EVENTANALYTICS_SendAnalyticData : GameBehaviourNodeSO
{
    public enum SendEventType { INT, STRING, CURRENCY_ACCURAL, CURRENCY_BALANCE, PROGRESS_START, PROGRESS_FINISH, LEVEL_UP }

    string _eventName = "EVENT";

    /// <summary>Of money that came in: where from.</summary>
    string _paramName = "PARAM";
    SendEventType _sendEventType;

    /// <summary>What is reported lies on the blackboard.</summary>
    bool _valueFromParameter;
    int _value = 1;
    string _valueString = "VALUE";
    /// <summary>
    /// Read only when _valueFromParameter is on; the progress and level-up reports don't use it.
    /// </summary>
    string _loadID = "ANALYS_VALUE_DATA";
    AccrualType _accrualType;
    string _levelUpDataID = "WORLD_UNIT_LEVEL_UP_DATA_1";

    public override string Title => $"Send custom event: {_eventName} ({_sendEventType}) data";

    public override void Execute()
    {
        Send();
        ExecuteNext();
    }

    /// <summary>
    /// Read at each send, so a blackboard value is the one of that moment. With the flag off and
    /// _value at 1, INT sends 1.
    /// </summary>
    int Amount => _valueFromParameter ? Data.Get<int>(_loadID) : _value;
    /// <summary>
    /// A missing value or one that isn't a string is reported as empty text; numbers are not
    /// converted.
    /// </summary>
    string Text => _valueFromParameter ? Data.Get(_loadID) as string ?? "" : _valueString;

    void Send()
    {
        switch (_sendEventType)
        {
            case SendEventType.INT:
                EventReports.Custom(_eventName, _paramName, Amount);
                break;
            case SendEventType.STRING:
                EventReports.Custom(_eventName, _paramName, Text);
                break;
            case SendEventType.CURRENCY_ACCURAL:
                EventReports.CurrencyAccrual(_eventName, Amount, _paramName, _accrualType);
                break;
            case SendEventType.CURRENCY_BALANCE:
                EventReports.CurrencyBalance(_eventName, Amount);
                break;
            case SendEventType.PROGRESS_START:
                EventReports.ProgressionStart(_eventName);
                break;
            case SendEventType.PROGRESS_FINISH:
                EventReports.ProgressionFinish(_eventName);
                break;
            // Without level-up data under the key no case matches: nothing is sent, and Execute
            // still goes on.
            case SendEventType.LEVEL_UP when Data.Get(_levelUpDataID) is EVENT_OnUnitLevelUp gained:
                EventReports.LevelUp(gained.level);
                break;
        }
    }
}
