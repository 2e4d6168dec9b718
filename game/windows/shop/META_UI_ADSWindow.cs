/*
 * Holds one promised item from Init until an advert for it has been watched. OnADSButtonClick
 * marks the watching, and OnADSSuccess then puts the item into the storage and raises
 * OnCompleteEvent. A success without that click, or without an item, does nothing.
 */
using ENGINE;
using ENGINE.CANVAS;

namespace GAME.WINDOWS;

/// <summary>Gives a thing to whoever watches an advert for it.</summary>
public sealed class META_UI_ADSWindow : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent OnADSWatchStartEvent = new();
    public SceneEvent OnCompleteEvent = new();
    Image? _icon_Item;
    LocalizationText? _text_ItemName;
    LocalizationText? _text_ItemAmount;

    [NonSerialized] ItemContainer? _itemContainer;
    [NonSerialized] bool _isWatching;

    /// <summary>
    /// Also ends a watching that was begun for the item before, so a late success can't pay out the
    /// new one.
    /// </summary>
    public void Init(Structure? data)
    {
        (_itemContainer, _isWatching) = (data?.Get(StructureKey.ITEM_CONTAINER) as ItemContainer, false);
        UpdateInfo();
        OnInitEvent.Invoke();
    }

    public void OnADSButtonClick()
    {
        _isWatching = true;
        OnADSWatchStartEvent.Invoke();
    }

    /// <summary>Once, and only for the advert that was watched for it.</summary>
    public void OnADSSuccess()
    {
        if (!_isWatching || _itemContainer is not { } promised)
            return;
        (_isWatching, _itemContainer) = (false, null);
        // The promise is cleared before this, so a second success finds nothing to give.
        MetaGameManager.MetaData.AddRewardToStorage(promised);
        OnCompleteEvent.Invoke();
    }

    protected override void OnEnable() => GameEventsSystem.Listen<EVENT_LocalizationUpdate>(WhileActive, _ => UpdateInfo());

    void UpdateInfo()
    {
        // Without an item the icon and title are set to null and the amount to an empty text.
        _icon_Item?.Sprite = _itemContainer?.ItemSO?.Icon;
        _text_ItemName?.Set(0, _itemContainer?.ItemSO?.Title, false);
        _text_ItemAmount?.Set(0, _itemContainer is { } promised ? ItemData.TextOf(promised.Amount) : "", false);
    }
}
