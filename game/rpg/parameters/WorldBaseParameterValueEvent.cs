/*
 * Follows a Stats and sends its numbers to the scene whenever they change. Init and the change
 * event both end in UpdateInfo, which reads the value and then the maximum and passes each to
 * Tell. Only when both are found does it go on to the ratio and, if wanted, the common text.
 * Without a maximum parameter it stops after the value.
 */
using ENGINE;

namespace GAME.RPG.PARAMETERS;

/// <summary>Turns one of somebody's numbers, and another that is its maximum, into what bars and labels show.</summary>
public sealed class WorldBaseParameterValueEvent : Follower<Stats>
{
    public SceneEvent<float> OnValueEvent = new();
    public SceneEvent<string> OnValueTextEvent = new();
    public SceneEvent<float> OnValueMaxEvent = new();
    public SceneEvent<string> OnValueMaxTextEvent = new();

    /// <summary>From 0 to 1.</summary>
    public SceneEvent<float> OnValuePercentEvent = new();
    public SceneEvent<string> OnCommonTextEvent = new();
    BaseParameterSO _baseParameterSO = null!;
    BaseParameterValueType _valueType;
    string _stringFormat = "N0";

    /// <summary>None where there is no maximum to show.</summary>
    BaseParameterSO? _baseMaxParameterSO;
    BaseParameterValueType _valueMaxType;
    string _stringFormatMax = "N0";
    bool _useCommonText;
    string _commonString = "HP ({0}/{1})";

    /// <summary>The common text says 1.5K for 1500.</summary>
    bool _useBigNumber;

    public void Init(IStats? iStats) => Init(iStats?.Stats);

    public void Init(Stats? stats)
    {
        // Listen only subscribes to later changes, so this call is what shows the numbers as they
        // are now.
        if (stats is not null)
            UpdateInfo(stats);
        Follow(stats);
    }

    public void UpdateInfo(Stats stats)
    {
        var value = stats.GetValue(_baseParameterSO, _valueType);
        Tell(value, _stringFormat, OnValueEvent, OnValueTextEvent);
        if (_baseMaxParameterSO is null)
            return;
        var max = stats.GetValue(_baseMaxParameterSO, _valueMaxType);
        Tell(max, _stringFormatMax, OnValueMaxEvent, OnValueMaxTextEvent);
        if (value is not { } part || max is not { } whole)
            return;
        // A value of 30 with a maximum of 120 gives 0.25.
        OnValuePercentEvent.Invoke(part / whole);
        // Plain replacing leaves other braces in the text alone, where string.Format would try to
        // read them. With the texts 30 and 120 the default becomes "HP (30/120)".
        if (_useCommonText)
            OnCommonTextEvent.Invoke(_commonString.Replace("{0}", Text(part, _stringFormat)).Replace("{1}", Text(whole, _stringFormatMax)));
    }

    protected override void Listen(Stats stats) => stats.OnStatsChangeEvent += UpdateInfo;
    protected override void Leave(Stats stats) => stats.OnStatsChangeEvent -= UpdateInfo;

    static void Tell(float? found, string format, SceneEvent<float> number, SceneEvent<string> text)
    {
        if (found is not { } value)
            return;
        number.Invoke(value);
        // The text is made only if somebody listens; the number is sent either way.
        if (text.HasListeners)
            text.Invoke(TextUtils.Number(value, format));
    }

    /// <summary>
    /// Only the common text comes through here, so _useBigNumber doesn't touch the single value and
    /// maximum texts. When it is set, both formats are ignored.
    /// </summary>
    string Text(float value, string format) =>
        _useBigNumber ? Utils.FormatBigValueToString(value, 1, "K") : TextUtils.Number(value, format);
}
