using ENGINE;

namespace GAME.PRESENTATION.UI;

/// <summary>Writes texts, numbers and times into a text element, where it has its "{0}".</summary>
public sealed class SimpleTextHandler : SceneComponent
{
    LocalizationText _localizationText = null!;

    /// <summary>Counts up to new numbers.</summary>
    bool _useNumberCounter;
    NumberCounter? _numberCounter;

    /// <summary>Stands there from the beginning.</summary>
    bool _setDefaultText;
    string _defaultText = "";

    /// <summary>1500 as 1.5K.</summary>
    bool _useBigNumber;
    bool _useFormatString;
    string _formatString = "N0";

    /// <summary>The number is a time in seconds, of which the parts below are shown.</summary>
    bool _useTimeFormatString;
    bool _useSeconds;
    bool _useMinutes;
    bool _useHours;
    bool _useDays;

    [NonSerialized] bool _isInit;

    public void Init()
    {
        if (_isInit)
            return;
        _isInit = true;
        if (_setDefaultText)
            SetText(_defaultText);
    }

    /// <summary>The default text gives way to what came before it.</summary>
    public void SetText(string text)
    {
        _isInit = true;
        _localizationText.Set(text, 0, false);
    }

    public void SetText(float value)
    {
        Init();
        if (_useNumberCounter && _numberCounter is not null)
            _numberCounter.SetNumber(value, OnValueChangeEvent);
        else
            OnValueChangeEvent(value);
    }

    public void SetText(int value) => SetText((float)value);
    public void SetText(TimeSpan value) => SetText((float)value.TotalSeconds);

    public void OnValueChangeEvent(float value) => SetText(
        _useBigNumber ? Utils.FormatBigValueToString(value, 1, "K")
        : _useFormatString ? TextUtils.Number(value, _formatString)
        : _useTimeFormatString ? Utils.TimeSpanToString(Utils.SecondsToTimeSpan(value), _useSeconds, _useMinutes, _useHours, _useDays)
        : TextUtils.Number(value));

    protected override void OnStart() => Init();
}
