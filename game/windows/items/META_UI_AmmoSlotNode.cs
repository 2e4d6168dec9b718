using ENGINE;
using ENGINE.CANVAS;

namespace GAME.WINDOWS;

/// <summary>Shows what lies in one slot of the player's equipment, and how much of it is left.</summary>
public sealed class META_UI_AmmoSlotNode : Follower<EquipmentSlot>
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent OnEmptyTrueEvent = new();
    public SceneEvent OnEmptyFalseEvent = new();
    Image? _image_Icon;
    LocalizationText _text_Value = null!;
    EquipmentSlotSO _equipmentSlotSO = null!;

    [NonSerialized] ItemContainer? _itemContainer;

    public void Init(WorldUnit? worldUnit)
    {
        Watch(null);
        Follow(worldUnit?.Equipment?.Get(_equipmentSlotSO));
        OnInitEvent.Invoke();
    }

    public void UpdateSlotInfo()
    {
        Watch(Followed?.Worn);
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
        base.OnEnable();
        if (Followed is not null)
            Tell(Followed);
    }

    protected override void Listen(EquipmentSlot slot)
    {
        slot.OnChangeEvent += Tell;
        _itemContainer?.OnAmountChange += TellAmount;
    }

    protected override void Leave(EquipmentSlot slot)
    {
        slot.OnChangeEvent -= Tell;
        _itemContainer?.OnAmountChange -= TellAmount;
    }

    void Watch(ItemContainer? stack)
    {
        _itemContainer?.OnAmountChange -= TellAmount;
        _itemContainer = stack;
        if (IsLive)
            _itemContainer?.OnAmountChange += TellAmount;
    }

    void Tell(EquipmentSlot slot)
    {
        UpdateSlotInfo();
        UpdateInfo();
    }

    void TellAmount(float amount) => UpdateInfo();
}
