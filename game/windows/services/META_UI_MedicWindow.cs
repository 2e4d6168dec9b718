using ENGINE;

namespace GAME.WINDOWS;

/// <summary>What a healer does for somebody. Each offer is a row of its own.</summary>
public sealed class META_UI_MedicWindow : PlayersWindow
{
    public SceneEvent<Unit?> OnInitEvent = new();

    /// <summary>With what a point of health costs, for a <see cref="META_UI_NODE_MedicHealNode"/>.</summary>
    public SceneEvent<Unit, float> OnHealInitEvent = new();

    /// <summary>Somebody was helped.</summary>
    public SceneEvent OnHealedEvent = new();
    float _priceForHealth = 2;
    SavedValueSO? _savedValueSO;

    [NonSerialized] Unit? _unit;
    [NonSerialized] float _missingHealth;

    public void Init(Structure? data)
    {
        _unit = data?.Contain(StructureKey.UNIT) == true ? data.Get(StructureKey.UNIT) as Unit : Units.Instance.CurrentUnit;
        Tell();
    }

    public void UpdateInfo()
    {
        if (_unit is not null)
            OnHealInitEvent.Invoke(_unit, _priceForHealth * Healing.LevelFactor(_unit));
    }

    /// <summary>For rows that only say what a part of the health costs.</summary>
    public void Heal(float health, float price)
    {
        if (_unit is not null && _savedValueSO is not null && Healing.MissingHealth(_unit) > 0 && Healing.Heal(_unit, health, _savedValueSO, price))
            OnHealedEvent.Invoke();
    }

    /// <summary>One may drink a potion while one looks at the offers.</summary>
    protected override void OnUpdate()
    {
        if (_unit is not null && Healing.MissingHealth(_unit) != _missingHealth)
            Tell();
    }

    void Tell()
    {
        _missingHealth = _unit is null ? 0 : Healing.MissingHealth(_unit);
        OnInitEvent.Invoke(_unit);
        UpdateInfo();
    }
}

/// <summary>Base of the offers.</summary>
public class META_UI_NODE_MedicActionNode : SceneComponent
{
    public SceneEvent OnInitEvent = new();

    /// <summary>It was asked for, also in vain.</summary>
    public SceneEvent OnActionEvent = new();

    [NonSerialized] protected Unit? _unit;

    public void Init(Unit? unit)
    {
        _unit = unit;
        OnInit();
        OnInitEvent.Invoke();
    }

    public void OnButtonClick()
    {
        OnAction();
        OnActionEvent.Invoke();
    }

    protected virtual void OnInit() { }
    protected virtual void OnAction() { }
}

/// <summary>All of the health that is missing.</summary>
public sealed class META_UI_NODE_MedicAction_Heal : META_UI_NODE_MedicActionNode
{
    /// <summary>Whether there is anything to heal.</summary>
    public SceneEvent OnHurtEvent = new();
    public SceneEvent OnHealthyEvent = new();

    /// <summary>For a button that knows whether one can pay.</summary>
    public SceneEvent<float> OnPriceEvent = new();

    /// <summary>The missing health, and what it costs.</summary>
    LocalizationText? _text_Price;
    float _priceForHealth = 2;
    SavedValueSO _savedValueSO = null!;

    [NonSerialized] float _noHealth, _resultSum;

    public void UpdateInfo()
    {
        if (_unit is null)
            return;
        Measure(_unit);
        var points = Utils.Round(_noHealth, 0);
        _text_Price?.Set(0, ItemData.TextOf(points), false);
        _text_Price?.Set(1, ItemData.TextOf(_resultSum), false);
        OnPriceEvent.Invoke(_resultSum);
        (points > 0 ? OnHurtEvent : OnHealthyEvent).Invoke();
    }

    /// <summary>Measured anew: one may have drunk something meanwhile, or been bitten.</summary>
    protected override void OnAction()
    {
        if (_unit is null)
            return;
        Measure(_unit);
        Healing.Heal(_unit, _noHealth, _savedValueSO, _resultSum);
    }

    void Measure(Unit unit) => (_noHealth, _resultSum) = (Healing.MissingHealth(unit), Healing.PriceOf(unit, _priceForHealth));
}

/// <summary>Something that goes on helping for a while.</summary>
public sealed class META_UI_NODE_MedicAction_Buff : META_UI_NODE_MedicActionNode
{
    public SceneEvent OnCanBuffEvent = new();
    public SceneEvent OnCanNotBuffEvent = new();
    public SceneEvent OnNoMoneyEvent = new();

    /// <summary>For a button that knows whether one can pay.</summary>
    public SceneEvent<float> OnPriceEvent = new();

    /// <summary>What it is called, and what it costs.</summary>
    LocalizationText? _text_Price;
    float _price = 2;
    BuffDebuffCreator _buffDebuffCreator = new();
    SavedValueSO _savedValueSO = null!;

    [NonSerialized] BuffDebuff? _buff;
    [NonSerialized] float _resultSum;

    public void UpdateInfo()
    {
        if (_unit is null)
            return;
        _buff = _unit.BuffsDebuffs.Get(_buffDebuffCreator.BuffDebuffSO);
        _resultSum = Healing.WholeCoins(_price * Healing.LevelFactor(_unit));
        _text_Price?.Set(0, _buffDebuffCreator.BuffDebuffSO?.Title, false);
        _text_Price?.Set(1, ItemData.TextOf(_resultSum), false);
        OnPriceEvent.Invoke(_resultSum);
        (_buff is null ? OnCanBuffEvent : OnCanNotBuffEvent).Invoke();
    }

    protected override void OnEnable() => GameEventsSystem.Listen<EVENT_LocalizationUpdate>(WhileActive, _ => UpdateInfo());

    protected override void OnAction()
    {
        if (_unit is null)
            return;
        if (Till.Pay(_savedValueSO, _resultSum))
            _unit.BuffsDebuffs.Add(_buffDebuffCreator.CreateBuffDebuff(_unit, _unit, _unit.Stats));
        else
            OnNoMoneyEvent.Invoke();
    }
}

/// <summary>Says what a part of the missing health costs. Whoever hears of the click takes the price and heals.</summary>
public sealed class META_UI_NODE_MedicHealNode : SceneComponent
{
    public SceneEvent<float, float> OnHealEvent = new();

    /// <summary>For a button that knows whether one can pay.</summary>
    public SceneEvent<float> OnPriceEvent = new();
    float _healPercent = 1;
    LocalizationText? _text_HP;
    LocalizationText? _text_PriceText;

    [NonSerialized] Unit? _unit;
    [NonSerialized] float _priceForHealth, _resultPrice, _difference;

    public void Init(Unit unit, float priceForHealth)
    {
        (_unit, _priceForHealth) = (unit, priceForHealth);
        UpdateInfo();
    }

    public void UpdateInfo()
    {
        if (_unit is null)
            return;
        var part = Healing.MissingHealth(_unit) * _healPercent;
        _difference = Utils.Round(part is > 0 and < 1 ? 1 : part, 0);
        _resultPrice = Healing.WholeCoins(_difference * _priceForHealth);
        _text_PriceText?.Set(0, Utils.FormatBigValueToString(_resultPrice, 2, "K"), false);
        _text_HP?.Set(0, ItemData.TextOf(_difference), false);
        OnPriceEvent.Invoke(_resultPrice);
    }

    public void OnHealButtonClick() => OnHealEvent.Invoke(_difference, _resultPrice);
}
