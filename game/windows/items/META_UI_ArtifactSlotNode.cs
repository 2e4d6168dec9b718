using ENGINE;
using ENGINE.CANVAS;

namespace GAME.WINDOWS;

/// <summary>Shows a worn thing that can be used right away: a horn, a charm.</summary>
public sealed class META_UI_ArtifactSlotNode : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent OnEmptyTrueEvent = new();
    public SceneEvent OnEmptyFalseEvent = new();
    public SceneEvent<ItemContainer> OnUseEvent = new();
    Image _image_Icon = null!;
    EquipmentSlotSO _equipmentSlotSO = null!;

    [NonSerialized] EquipmentSlot? _equipmentSlot;

    public void Init(WorldUnit? worldUnit)
    {
        Leave();
        _equipmentSlot = worldUnit?.Equipment?.Get(_equipmentSlotSO);
        Listen();
        OnInitEvent.Invoke();
    }

    public void UpdateInfo()
    {
        if (_equipmentSlot is not { IsEmpty: false } slot)
        {
            OnEmptyTrueEvent.Invoke();
            return;
        }
        _image_Icon.Sprite = slot.ItemContainer!.ItemSO?.Icon;
        OnEmptyFalseEvent.Invoke();
    }

    public void OnUseButtonClick()
    {
        if (_equipmentSlot is { IsEmpty: false } slot)
            OnUseEvent.Invoke(slot.ItemContainer!);
    }

    protected override void OnEnable()
    {
        if (_equipmentSlot is null)
            return;
        Listen();
        UpdateInfo();
    }

    protected override void OnDisable() => Leave();

    void Listen()
    {
        Leave();
        if (IsLive && _equipmentSlot is not null)
            _equipmentSlot.OnChangeEvent += Tell;
    }

    void Leave()
    {
        if (_equipmentSlot is not null)
            _equipmentSlot.OnChangeEvent -= Tell;
    }

    void Tell(EquipmentSlot slot) => UpdateInfo();
}
