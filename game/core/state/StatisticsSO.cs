using ENGINE;
using ENGINE.DRAWING;

namespace GAME.CORE.STATE;

/// <summary>Declares something that is counted over the player's whole life, and who is told of it.</summary>
public sealed class StatisticsSO : LocalizationSO
{
    public enum AnalyticsType { INT, DOUBLE, STRING }

    public enum PlayerVisibilityType { SHOW, HIDE }

    Sprite? _icon;
    bool _sendAnalyticsEvent;
    string _eventName = "EVENT NAME";
    string _parameterName = "COUNT";
    AnalyticsType _analyticsType;

    /// <summary>Only the first addition counts.</summary>
    bool _isOneTime;
    bool _isUseServerEvents;
    PlayerVisibilityType _playerVisibilityType;
    int _roundDigit;
    string _prefix = "";
    string _postfix = "";

    /// <summary>The number is seconds and is shown as a duration in the units below.</summary>
    bool _isTime;
    bool _seconds;
    bool _minutes;
    bool _hours;
    bool _days;

    public Sprite? Icon => _icon;
    public bool SendAnalyticsEvent => _sendAnalyticsEvent;
    public string EventName => _eventName;
    public string ParameterName => _parameterName;
    public AnalyticsType AnalyticsValueType => _analyticsType;
    public bool IsOneTime => _isOneTime;
    public bool IsUseServerEvents => _isUseServerEvents;
    public PlayerVisibilityType VisibilityType => _playerVisibilityType;

    public StatisticsData? Get() => Statistics.Get(this);

    /// <summary>Counts, and tells the server and the analytics where the asset asks for it.</summary>
    public void AddValue(float amount)
    {
        if (_isOneTime && Statistics.Has(this))
            return;
        Statistics.AddValue(this, amount);
        PlayerData.NetData.NetworkGameEvents.Add(this, _parameterName, amount);
        if (_sendAnalyticsEvent)
            GameEventsSystem.Trigger(_analyticsType switch
            {
                AnalyticsType.DOUBLE => new EVENT_Analitycs(_eventName, _parameterName, (double)amount),
                AnalyticsType.STRING => new EVENT_Analitycs(_eventName, _parameterName, amount.ToString()),
                _ => new EVENT_Analitycs(_eventName, _parameterName, Maths.ToInt(amount)),
            });
    }

    public void AddValue(string text)
    {
        if (_isOneTime && Statistics.Has(this))
            return;
        Statistics.AddValue(this, text);
        GameEventsSystem.Trigger(new EVENT_Analitycs(_eventName, _parameterName, text));
    }

    public string GetFormatedValue(float value)
    {
        var rounded = Utils.Round(value, _roundDigit);
        var text = _isTime ? Utils.TimeSpanToString(Utils.SecondsToTimeSpan(rounded), _seconds, _minutes, _hours, _days) : TextUtils.Number(rounded);
        return _prefix + text + _postfix;
    }
}
