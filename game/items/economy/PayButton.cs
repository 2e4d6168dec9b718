using ENGINE;
using ENGINE.DRAWING;

namespace GAME.ITEMS.ECONOMY;

/// <summary>A button with a price on it. Who can't pay may press it too, and hears what is missing.</summary>
public sealed class PayButton : SceneComponent
{
    /// <summary>Pressed by somebody who can pay. Whoever answers takes the price.</summary>
    public SceneEvent OnPayEvent = new();

    /// <summary>Pressed by somebody who can't, with the words for it.</summary>
    public SceneEvent<string> OnMissingEvent = new();
    public SceneEvent OnEnoughEvent = new();
    public SceneEvent OnTooLittleEvent = new();
    public SceneEvent<bool> OnHasPriceEvent = new();
    public SceneEvent<Sprite?> OnIconEvent = new();
    public SceneEvent<string> OnPriceEvent = new();

    /// <summary>For prices that are only a number.</summary>
    SavedValueSO? _savedValueSO;

    /// <summary>With the name of what is missing, and how much of it.</summary>
    LocalizationTextData _missing = new();

    [NonSerialized] PriceStruct _price = new();
    [NonSerialized] bool? _isEnough;

    static Storage? Purse => Units.Instance.CurrentUnit?.Storage;

    public void Init(PriceStruct? price)
    {
        (_price, _isEnough) = (price ?? new(), null);
        var first = _price.ToStructure().Find(static line => line.Get<float>(StructureKey.VALUE) > 0);
        OnHasPriceEvent.Invoke(first is not null);
        if (first is not null)
        {
            OnIconEvent.Invoke(first.Get<Sprite>(StructureKey.ICON));
            OnPriceEvent.Invoke(Utils.FormatBigValueToString(first.Get<float>(StructureKey.VALUE), 1, "K"));
        }
        UpdateInfo();
    }

    public void Init(float price) => Init(_savedValueSO is null ? null : PriceStruct.Of(_savedValueSO, price));

    public void OnPayButtonClick()
    {
        if (_price.Missing(Purse) is var (name, amount))
            OnMissingEvent.Invoke(string.Format(_missing.Text, name, Utils.FormatBigValueToString(amount, 1, "K")));
        else
            OnPayEvent.Invoke();
    }

    /// <summary>Money comes and goes while one looks at the price.</summary>
    protected override void OnUpdate() => UpdateInfo();

    void UpdateInfo()
    {
        var isEnough = _price.Missing(Purse) is null;
        if (isEnough == _isEnough)
            return;
        _isEnough = isEnough;
        (isEnough ? OnEnoughEvent : OnTooLittleEvent).Invoke();
    }
}
