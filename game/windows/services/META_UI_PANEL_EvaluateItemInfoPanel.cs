using ENGINE;
using ENGINE.CANVAS;

namespace GAME.WINDOWS;

/// <summary>What is left of a number of a thing, and what there will be of it.</summary>
public sealed class META_UI_PANEL_EvaluateItemInfoPanel : SceneComponent
{
    BaseParameterSO _baseParameterSO = null!;
    LocalizationText _text_CurrentValue = null!;
    LocalizationText _text_NewValue = null!;

    [NonSerialized] ItemContainer? _itemToEvaluate;

    public void Init() => SelectItemToEvaluate(null);

    public void SelectItemToEvaluate(ItemContainer? itemContainer)
    {
        _itemToEvaluate = itemContainer;
        _text_CurrentValue.Set(0, ItemData.TextOf(_itemToEvaluate?.Stats.GetCurrentValue(_baseParameterSO) ?? 0), false);
        _text_NewValue.Set(0, ItemData.TextOf(_itemToEvaluate?.Stats.GetBaseValue(_baseParameterSO) ?? 0), false);
    }
}

/// <summary>The first number that a thing gives to another: what that has of it, and what it will have.</summary>
public sealed class META_UI_PANEL_EvaluateItemParameterInfoPanel : SceneComponent
{
    Image? _image_ParamIcon;
    LocalizationText? _text_Name;
    LocalizationText _text_CurrentValue = null!;
    LocalizationText _text_NewValue = null!;

    [NonSerialized] ItemContainer? _itemToEvaluate;
    [NonSerialized] BaseParameter? _baseParameter;

    public void Init(ItemContainer itemContainer)
    {
        _baseParameter = Improvements.NumbersOf(itemContainer).FirstOrDefault();
        _text_Name?.Set(0, _baseParameter?.BaseParameterSO?.Title, false);
        _image_ParamIcon?.Sprite = _baseParameter?.BaseParameterSO?.Icon;
        UpdateInfo();
    }

    public void SelectItemToEvaluate(ItemContainer? itemContainer)
    {
        _itemToEvaluate = itemContainer;
        UpdateInfo();
    }

    /// <summary>The choice was taken back.</summary>
    public void Clear() => SelectItemToEvaluate(null);

    void UpdateInfo()
    {
        var number = _itemToEvaluate is null ? null : _baseParameter;
        var asset = number?.BaseParameterSO;
        _text_CurrentValue.Set(0, ItemData.TextOf(number is null ? 0 : _itemToEvaluate!.Stats.GetCurrentValue(asset)), false);
        _text_NewValue.Set(0, ItemData.TextOf(number is null ? 0 : _itemToEvaluate!.Stats.GetBaseValue(asset) + number.Value), false);
    }
}
