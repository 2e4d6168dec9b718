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

/// <summary>A number that a thing gives to another: what that has of it, and what it will have.</summary>
public sealed class META_UI_PANEL_EvaluateItemParameterInfoPanel : SceneComponent
{
    Image? _image_ParamIcon;
    LocalizationText? _text_Name;
    LocalizationText _text_CurrentValue = null!;
    LocalizationText _text_NewValue = null!;

    [NonSerialized] ItemContainer? _evolutionItem, _itemToEvaluate;

    public void Init(ItemContainer itemContainer)
    {
        _evolutionItem = itemContainer;
        UpdateInfo();
    }

    public void SelectItemToEvaluate(ItemContainer? itemContainer)
    {
        _itemToEvaluate = itemContainer;
        UpdateInfo();
    }

    /// <summary>The choice was taken back.</summary>
    public void Clear() => SelectItemToEvaluate(null);

    /// <summary>The same salt is for blades and bows: of several numbers it shows the one that the thing is good at.</summary>
    void UpdateInfo()
    {
        var stats = _itemToEvaluate?.Stats;
        var number = _evolutionItem is null ? null : Improvements.NumbersOf(_evolutionItem).MaxBy(number => stats?.GetBaseValue(number.BaseParameterSO) ?? 0);
        var asset = number?.BaseParameterSO;
        _text_Name?.Set(0, asset?.Title, false);
        _image_ParamIcon?.Sprite = asset?.Icon;
        _text_CurrentValue.Set(0, ItemData.TextOf(stats?.GetCurrentValue(asset) ?? 0), false);
        _text_NewValue.Set(0, ItemData.TextOf(stats is null || number is null ? 0 : stats.GetBaseValue(asset) + number.Value), false);
    }
}
