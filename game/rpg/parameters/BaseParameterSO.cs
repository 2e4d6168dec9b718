using ENGINE.DRAWING;

namespace GAME.RPG.PARAMETERS;

/// <summary>Describes a parameter: what it is called, how its values are rounded, bounded and written.</summary>
public sealed class BaseParameterSO : LocalizationSO
{
    public enum ParameterType { FLOAT, INT, BOOL }
    public enum ShowHideType { SHOW, HIDE }

    Sprite? _icon;

    /// <summary>Left out, it is the one that the asset is named after.</summary>
    BaseParameterType _type;
    ParameterType _parameterType;
    ShowHideType _showHideType;

    /// <summary>What is lost of a temporary value stays lost when the temporary values are made anew.</summary>
    bool _saveParameterFromTemp;
    bool _saveParameterFromReset;

    /// <summary>Shown as what there is of the whole, like "5/60".</summary>
    bool _showsShare;
    string? _prefix;
    string? _postfix;

    /// <summary>What a value is multiplied by to be shown; 0 shows it as it is.</summary>
    float _stringValueModificator;

    /// <summary>Digits behind the point to be shown; -1 shows all.</summary>
    int _digits = -1;
    bool _useMin;
    int _min = -1;
    bool _useMax;
    int _max = -1;

    /// <summary>The type it is named after, once somebody has asked. Boxed, since many ask at once: so it is there whole or not at all.</summary>
    [NonSerialized] object? _namedAfter;

    public Sprite? Icon => _icon;
    public BaseParameterType Type => _type != BaseParameterType.NONE ? _type : (BaseParameterType)(_namedAfter ??= FindType());
    public ParameterType ParamType => _parameterType;
    public ShowHideType ShowHide => _showHideType;
    public bool SaveParameterFromTemp => _saveParameterFromTemp;
    public bool SaveParameterFromReset => _saveParameterFromReset;
    public bool ShowsShare => _showsShare;
    public string? Prefix => _prefix;
    public string? Postfix => _postfix;
    public float StringValueModificator => _stringValueModificator;
    public int Digits => _digits;
    public bool UseMin => _useMin;
    public int Min => _min;
    public bool UseMax => _useMax;
    public int Max => _max;

    public static BaseParameterSO? GetByType(BaseParameterType type) =>
        GameResources.GetResourceList<BaseParameterSO>().Find(asset => asset.Type == type);

    public static BaseParameterSO? GetByID(string ID) => GameResources.GetData<BaseParameterSO>(ID);

    /// <summary>The value as the player reads it, like "+46%".</summary>
    public string GetFormatedValue(float value)
    {
        if (_stringValueModificator != 0)
            value *= _stringValueModificator;
        if (_digits != -1)
            value = Utils.Round(value, _digits);
        return $"{_prefix}{TextUtils.Number(value)}{_postfix}";
    }

    /// <summary>The nearest value that the parameter can have. What is no number stays none, for whoever refuses it.</summary>
    internal float Fit(float value)
    {
        if (!float.IsFinite(value))
            return value;
        value = _parameterType switch
        {
            ParameterType.INT => (int)MathF.Round(value),
            ParameterType.BOOL => value == 0 ? 0 : 1,
            _ => value,
        };
        if (_useMin && value < _min)
            value = _min;
        return _useMax && value > _max ? _max : value;
    }

    object FindType() => Enum.TryParse<BaseParameterType>(ID, out var type) ? type : BaseParameterType.NONE;
}
