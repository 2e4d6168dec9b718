using ENGINE;
using ENGINE.CANVAS;

namespace GAME.WINDOWS;

/// <summary>The next step of one number of a calling: what it would bring, and what it costs.</summary>
public sealed class META_UI_PANEL_SpecializationPurchase : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent OnCanBuyTrueEvent = new();
    public SceneEvent OnCanBuyFalseEvent = new();
    public SceneEvent<float> OnBuyTrueEvent = new();
    public SceneEvent OnBuyFlaseEvent = new();

    /// <summary>After the price: it takes more practice before this can be learned.</summary>
    public SceneEvent OnTooEarlyEvent = new();

    /// <summary>For a button that says what is missing.</summary>
    public SceneEvent<PriceStruct> OnPriceEvent = new();
    Image _image_Icon = null!;
    LocalizationText _text_Name = null!;
    LocalizationText _text_Value = null!;
    LocalizationText _text_TotalValue = null!;
    LocalizationText _text_Price = null!;

    [NonSerialized] Specialization? _specialization;
    [NonSerialized] SpecializationData? _specializationData;
    [NonSerialized] SpecializationParameterStruct? _baseParameterProgressionSO;
    [NonSerialized] BaseParameter? _BASE;
    [NonSerialized] SpecializationParameterLevelStruct? _levelStruct;

    /// <summary>Pays what a step costs in things.</summary>
    [NonSerialized] Storage? _storage;

    public void Init(Structure data)
    {
        _storage = Storage.Get("PLAYER");
        _specialization = data.Get(StructureKey.SPECIALIZATION) as Specialization;
        _specializationData = data.Get(StructureKey.SPECIALIZATION_DATA) as SpecializationData;
        _baseParameterProgressionSO = data.Get(StructureKey.PROGRESSION) as SpecializationParameterStruct;
        _BASE = _specializationData?.Stats.GetBase(_baseParameterProgressionSO?.parameterSO);
        OnInitEvent.Invoke();
    }

    public void UpdateInfo()
    {
        if (_BASE is null || _baseParameterProgressionSO is not { parameterSO: var asset } table)
            return;
        _levelStruct = table.GetLevelStruct(_BASE.Level + 1);
        _image_Icon.Sprite = asset.Icon;
        _text_Name.Set(0, asset.Title, false);
        _text_TotalValue.Set(0, Format(asset, _BASE.Value), false);
        if (_levelStruct is not null)
        {
            var sign = table.operationType switch { StatsOperationType.ADD => "+", StatsOperationType.SUBTRACT => "-", _ => "" };
            _text_Value.Set(0, sign + Format(asset, _levelStruct.value), false);
            _text_Price.Set(0, Utils.FormatBigValueToString(_levelStruct.price.Price, 0, "K"), false);
            OnPriceEvent.Invoke(_levelStruct.price);
            OnCanBuyTrueEvent.Invoke();
            if (IsTooEarly)
                OnTooEarlyEvent.Invoke();
            return;
        }
        OnCanBuyFalseEvent.Invoke();
        _text_Value.Set(0, "---", false);
        _text_Price.Set(0, "---", false);
    }

    public void OnBuyButtonClick()
    {
        if (_specialization is null || _storage is null || IsTooEarly || _specialization.Learn(_specializationData!, _baseParameterProgressionSO!, _storage) is not { } step)
        {
            OnBuyFlaseEvent.Invoke();
            return;
        }
        if (!EventAnalyticsHandler.DISABLE_ANALYTICS)
            AnalyticsServices.Second.CustomEvent(_specialization.SOID, new Dictionary<string, object> { ["LEVEL"] = _specializationData!.Level, [_BASE!.SOID] = step.level });
        OnBuyTrueEvent.Invoke(step.price.Price);
    }

    protected override void OnEnable() => GameEventsSystem.Listen<EVENT_LocalizationUpdate>(WhileActive, _ => UpdateInfo());

    bool IsTooEarly => _specialization?.Level < _specializationData?.Level;

    static string Format(BaseParameterSO asset, float value) => asset.GetFormatedValue(Utils.Round(value, 2));
}
