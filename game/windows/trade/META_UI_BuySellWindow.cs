using System.Globalization;
using ENGINE;
using ENGINE.CANVAS;
using ENGINE.DRAWING;

namespace GAME.WINDOWS;

/// <summary>Asks how many, and says what all of them cost.</summary>
public sealed class META_UI_BuySellWindow : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent<PriceStruct> OnPriceInitEvent = new();
    Image? _image_Icon;
    LocalizationText? _text_Header;
    InputField _inputField = null!;

    [NonSerialized] float _min, _max, _maxStack;
    [NonSerialized] Action<float>? _callbackAction;
    [NonSerialized] PriceStruct _priceStruct = new();
    [NonSerialized] float _currentAmount;

    public void Init(Structure? data)
    {
        data ??= new();
        _text_Header?.Set(0, data.Get<string>(StructureKey.TITLE), false);
        _image_Icon?.Sprite = data.Get<Sprite>(StructureKey.ICON);
        _callbackAction = data.Get<Action<float>>(StructureKey.CALLBACKACTION);
        (_min, _max, _maxStack) = (data.Get<float>(StructureKey.MIN), data.Get<float>(StructureKey.MAX), data.Get<float>(StructureKey.MAX_STACK));
        _currentAmount = Math.Min(_max, _maxStack);
        _priceStruct = data.Get<PriceStruct>(StructureKey.PRICE_STRUCT) ?? new();
        OnInitEvent.Invoke();
    }

    public void UpdateInfo()
    {
        _inputField.SetWithoutEvent(ItemData.TextOf(_currentAmount));
        ShowPrice();
    }

    /// <summary>Whole pieces only. What is no number leaves things as they were; whoever has rubbed out all of it is about to write.</summary>
    public void OnValueChange(string text)
    {
        if (text is "" or "-")
            return;
        if (!float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var typed) || !float.IsFinite(typed))
        {
            UpdateInfo();
            return;
        }
        _currentAmount = Math.Clamp(MathF.Truncate(typed), _min, _max);
        if (_currentAmount == typed)
            ShowPrice();
        else
            UpdateInfo();
    }

    // The display follows at the next UpdateInfo.

    public void OnMinButtonClick() => _currentAmount = _min;
    public void OnMaxButtonClick() => _currentAmount = _max;
    public void OnLessButtonClick(float step) => _currentAmount = Math.Max(_min, _currentAmount - step);
    public void OnMoreButtonClick(float step) => _currentAmount = Math.Min(_max, _currentAmount + step);

    public void OnConfirmButtonClick() => _callbackAction?.Invoke(_currentAmount);

    void ShowPrice()
    {
        var price = _priceStruct.Copy();
        price.Recalculate(_currentAmount);
        OnPriceInitEvent.Invoke(price);
    }
}
