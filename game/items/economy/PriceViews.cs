using ENGINE;
using ENGINE.CANVAS;
using ENGINE.DRAWING;

namespace GAME.ITEMS.ECONOMY;

/// <summary>Lists what something costs.</summary>
public sealed class UI_PANEL_CommonPriceView : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    ScrollView _scrollView = null!;

    [NonSerialized] PriceStruct? _priceStruct;

    public void Init(PriceStruct? priceStruct)
    {
        _priceStruct = priceStruct;
        OnInitEvent.Invoke();
    }

    public void UpdateInfo() => _scrollView.CreateNodes(_priceStruct?.ToStructure() ?? [], null);
}

/// <summary>One line of it: so much money, or so many things.</summary>
public sealed class UI_NODE_CommonPriceNode : SceneComponent
{
    Image? _image_PriceIcon;
    LocalizationText? _text_PriceNameText;
    LocalizationText? _text_PriceValueText;

    public void Init(object? data)
    {
        if (data is not Structure line)
            return;
        _image_PriceIcon?.Sprite = line.Get<Sprite>(StructureKey.ICON);
        _text_PriceNameText?.Set(0, line.Get<string>(StructureKey.NAME), false);
        _text_PriceValueText?.Set(0, Utils.FormatBigValueToString(line.Get<float>(StructureKey.VALUE), 1, "K"), false);
    }
}
