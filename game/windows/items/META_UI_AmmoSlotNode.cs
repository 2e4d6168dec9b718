using ENGINE;
using ENGINE.CANVAS;

namespace GAME.WINDOWS;

/// <summary>Shows what lies in one slot of the player's equipment, and how much of it is left.</summary>
public sealed class META_UI_AmmoSlotNode : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent OnEmptyTrueEvent = new();
    public SceneEvent OnEmptyFalseEvent = new();
    Image? _image_Icon;
    LocalizationText _text_Value = null!;
    EquipmentSlotSO _equipmentSlotSO = null!;

    [NonSerialized] EquipmentSlot? _equipmentSlot;
    [NonSerialized] ItemContainer? _itemContainer;

    public void Init(WorldUnit? worldUnit)
    {
        Leave();
        (_equipmentSlot, _itemContainer) = (worldUnit?.Equipment?.Get(_equipmentSlotSO), null);
        Listen();
        OnInitEvent.Invoke();
    }

    public void UpdateSlotInfo()
    {
        Watch(false);
        _itemContainer = _equipmentSlot?.Worn;
        Watch(true);
        (_itemContainer is null ? OnEmptyTrueEvent : OnEmptyFalseEvent).Invoke();
    }

    public void UpdateInfo()
    {
        if (_itemContainer is not { } stack)
            return;
        _image_Icon?.Sprite = stack.ItemSO?.Icon;
        _text_Value.Set(0, $"{stack.Amount}", false);
    }

    protected override void OnEnable()
    {
        if (_equipmentSlot is null)
            return;
        Listen();
        Tell(_equipmentSlot);
    }

    protected override void OnDisable() => Leave();

    void Listen()
    {
        Leave();
        if (IsLive && _equipmentSlot is not null)
            _equipmentSlot.OnChangeEvent += Tell;
        Watch(true);
    }

    void Leave()
    {
        if (_equipmentSlot is not null)
            _equipmentSlot.OnChangeEvent -= Tell;
        Watch(false);
    }

    void Watch(bool watch)
    {
        if (_itemContainer is null)
            return;
        _itemContainer.OnAmountChange -= TellAmount;
        if (watch && IsLive)
            _itemContainer.OnAmountChange += TellAmount;
    }

    void Tell(EquipmentSlot slot)
    {
        UpdateSlotInfo();
        UpdateInfo();
    }

    void TellAmount(float amount) => UpdateInfo();
}
