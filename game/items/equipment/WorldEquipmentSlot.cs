using ENGINE;

namespace GAME.ITEMS.EQUIPMENT;

/// <summary>A place on a body that shows what lies in one of its slots.</summary>
public sealed class WorldEquipmentSlot : Follower<EquipmentSlot>
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent<WorldEquipmentSlot> OnVisualSetEvent = new();
    public SceneEvent<WorldEquipmentSlot> OnVisualUnsetEvent = new();
    public SceneEvent OnEquipmentChangeEvent = new();
    EquipmentSlotSO? _equipmentSlotSO;
    Visual _visual = null!;
    ModeType _modeType;

    public EquipmentSlotSO? EquipmentSlotSO => _equipmentSlotSO;

    public void Init(EquipmentSlot? equipmentSlot)
    {
        Follow(equipmentSlot);
        Report("Init");
        OnInitEvent.Invoke();
    }

    /// <summary>Shows what the slot holds now.</summary>
    public void UpdateInfo()
    {
        if (Followed is not { } slot)
            return;
        Report(slot.IsEmpty ? "Update empty" : "Update full");
        var looks = slot.IsEmpty ? null : slot.EquipmentItemSO?.Prefabs;
        if ((looks?.ElementAtOrDefault(slot.Worn!.Item.Info.PrefabIndex) ?? looks?.FirstOrDefault()) is { } worn)
        {
            _visual.Set(worn);
            OnVisualSetEvent.Invoke(this);
            return;
        }
        _visual.Unset();
        OnVisualUnsetEvent.Invoke(this);
    }

    protected override void Listen(EquipmentSlot slot) => slot.OnChangeEvent += Tell;
    protected override void Leave(EquipmentSlot slot) => slot.OnChangeEvent -= Tell;

    void Tell(EquipmentSlot slot)
    {
        Report("OnChangeEvent");
        OnEquipmentChangeEvent.Invoke();
    }

    void Report(string what)
    {
        if (_modeType == ModeType.DEBUG)
            GameLog.Log($"WorldEquipmentSlot: {what} {Followed?.SOID} ({Followed?.ID})");
    }
}
