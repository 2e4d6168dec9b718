using ENGINE;
using ENGINE.CANVAS;
using ENGINE.CONTENT;

namespace GAME.WINDOWS;

/// <summary>Lets whoever fell get up again for one of the things that can do that.</summary>
public sealed class META_UI_PANEL_Resurect : SceneComponent
{
    /// <summary>One kind of them.</summary>
    [Row("savedValueSO", "premiumShopItemSO")]
    public sealed class ResurectItemData
    {
        /// <summary>Counts how many the player has.</summary>
        public SavedValueSO savedValueSO = null!;

        /// <summary>The offer that sells more.</summary>
        public PremiumShopItemSO? premiumShopItemSO;
    }

    /// <summary>The one kind that brings back all strength too.</summary>
    const string Invigorating = "PLAYER_SYRENGE_ADRENALINE_VITAMIN";

    public SceneEvent OnInitEvent = new();

    /// <summary>Whether something in the bag would do it.</summary>
    public SceneEvent OnCanResurectEvent = new();
    public SceneEvent OnCanNotResurectEvent = new();
    public SceneEvent OnResurectEvent = new();
    public SceneEvent<Structure> OnNeedBuyEvent = new();
    ScrollView _scrollView = null!;
    List<ResurectItemData> _resurectItemData = [];
    PropertySO? _resurectPropertySO;

    [NonSerialized] List<ItemContainer> _resurectItems = [];
    [NonSerialized] Unit? _unit;
    [NonSerialized] ResurectItemData? _selectedItem;

    public void Init()
    {
        _unit = Units.Instance.CurrentUnit;
        OnInitEvent.Invoke();
    }

    public void CheckCanResurect()
    {
        _resurectItems = _unit?.Storage.GetByFilter(stack => stack.HasProperty(_resurectPropertySO)) ?? [];
        (_resurectItems.Count > 0 ? OnCanResurectEvent : OnCanNotResurectEvent).Invoke();
    }

    public void UpdateInfo() => _scrollView.CreateNodes(_resurectItemData, OnResurectItemSelect);

    public void OnResurectItemSelect(object? data)
    {
        _selectedItem = data as ResurectItemData;
        if (_selectedItem is null || _unit is null)
            return;
        if (_selectedItem.savedValueSO.Value > 0)
            Resurect(_unit, _selectedItem.savedValueSO);
        else
            AskToBuy(_selectedItem);
    }

    void Resurect(Unit unit, SavedValueSO kind)
    {
        Resurrection.Raise(unit, withEnergy: kind.ID == Invigorating);
        kind.SavedValue.Value--;
        OnResurectEvent.Invoke();
    }

    void AskToBuy(ResurectItemData kind)
    {
        var data = new Structure();
        data.Set(StructureKey.PREMIUM_ITEM, kind.premiumShopItemSO);
        OnNeedBuyEvent.Invoke(data);
    }
}

/// <summary>One kind in a row: how many there are, or that one can buy it.</summary>
public sealed class META_UI_NODE_ResurectItemNode : SceneComponent
{
    public SceneEvent<SavedValueSO> OnInitEvent = new();
    Image _image_Icon = null!;
    LocalizationText _text_Amount = null!;
    LocalizationText _text_Description = null!;

    /// <summary>Stands there in place of the number while the player has none.</summary>
    LocalizationTextData _text_Buy = new();

    [NonSerialized] META_UI_PANEL_Resurect.ResurectItemData? _resurectItemData;

    public void Init(object? data)
    {
        _resurectItemData = data as META_UI_PANEL_Resurect.ResurectItemData;
        if (_resurectItemData?.savedValueSO is not { } kind)
            return;
        _image_Icon.Sprite = kind.Icon;
        _text_Amount.Set(0, kind.Value > 0 ? GetDescription() : _text_Buy.Text, false);
        _text_Description.Set(0, kind.FullDescription, false);
        OnInitEvent.Invoke(kind);
    }

    public string GetDescription() => $"x{_resurectItemData?.savedValueSO.Value}";
}
