using ENGINE;

namespace GAME.WINDOWS;

/// <summary>New notes for a board: some are free, the next ones cost more each time, until there are free ones again.</summary>
public sealed class META_UI_PANEL_QuestUpdatePremium : SceneComponent
{
    /// <summary>The device remembers the price.</summary>
    const string _prefID = "QUEST_UPDATE_CURRENT_PRICE";

    public SceneEvent OnInitEvent = new();

    // Whether there are free ones.
    public SceneEvent OnUpdateADSTrueEvent = new();
    public SceneEvent OnUpdateADSFalseEvent = new();

    /// <summary>For whoever knows if one has so much; then comes <see cref="ChangeCurrentPrice"/>.</summary>
    public SceneEvent<float> OnHasHardValueEvent = new();

    /// <summary>The price is to be taken, and new notes are to be had.</summary>
    public SceneEvent<float> OnSubtractHardValueEvent = new();

    /// <summary>For a button that knows whether one can pay.</summary>
    public SceneEvent<float> OnPriceEvent = new();
    LocalizationText? _text_Price;
    float _startPrice = 10;
    float _priceStep = 10;
    TimedValueSO _timedValueSO = null!;
    bool _changePriceByStep;

    [NonSerialized] float _currentPrice;

    bool HasFree => _timedValueSO.TimedValue.Value >= 1;

    public void Init()
    {
        _currentPrice = HasFree ? _startPrice : Preferences.GetFloat(_prefID, _startPrice);
        Preferences.SetFloat(_prefID, _currentPrice);
        OnInitEvent.Invoke();
    }

    public void UpdateInfo()
    {
        (HasFree ? OnUpdateADSTrueEvent : OnUpdateADSFalseEvent).Invoke();
        _text_Price?.Set(0, ItemData.TextOf(_currentPrice), false);
        OnPriceEvent.Invoke(_currentPrice);
    }

    public void OnUpdateQuestForHardValueButtonClick() => OnHasHardValueEvent.Invoke(_currentPrice);

    public void ChangeCurrentPrice()
    {
        var price = _currentPrice;
        OnSubtractHardValueEvent.Invoke(price);
        _currentPrice = _changePriceByStep ? price + _priceStep : price;
        Preferences.SetFloat(_prefID, _currentPrice);
        UpdateInfo();
    }
}
