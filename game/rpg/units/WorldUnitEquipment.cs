using ENGINE;

namespace GAME.RPG.UNIT;

/// <summary>Binds the places on a body where things are seen to what its unit wears.</summary>
public sealed class WorldUnitEquipment : SceneComponent
{
    public SceneEvent<Equipment> OnInitEvent = new();
    public SceneEvent<Equipment> OnEquipmentChangeEvent = new();

    /// <summary>The places were looked for again and are bound.</summary>
    public SceneEvent<WorldUnit> OnReInitEvent = new();
    public SceneEvent<EquipmentSlot> OnEquipmentSlotChangeEvent = new();

    List<WorldEquipmentSlot> _exceptReinitSlots = [];
    List<WorldEquipmentSlot> _worldSlots = [];

    [NonSerialized] Equipment? _equipment;
    [NonSerialized] Link<WorldUnit> _worldUnit;

    /// <summary>The slots that are listened to, one entry for each place that shows them.</summary>
    [NonSerialized] readonly List<EquipmentSlot> _heard = [];

    public void Init(WorldUnit? worldUnit)
    {
        Leave();
        (_worldUnit, _equipment) = (worldUnit, worldUnit?.Unit?.Equipment);
        if (_equipment is null)
            return;
        OnInitEvent.Invoke(_equipment);
        Listen();
    }

    /// <summary>Looks for the places anew: other looks bring other hands.</summary>
    public void UpdateSlots()
    {
        if (_worldUnit.Value is not { } worldUnit)
            return;
        LeaveSlots();
        _worldSlots = [.. worldUnit.Object.GetAllBelow<WorldEquipmentSlot>().OrderByDescending(place => place.EquipmentSlotSO?.SortingIndex)];
        ListenToSlots();
    }

    public void InitSlots()
    {
        if (_equipment is null)
            return;
        foreach (var place in _worldSlots)
            Bind(place);
    }

    public void ReinitWorldSlot(EquipmentSlot slot)
    {
        foreach (var place in _worldSlots)
            if (place.EquipmentSlotSO?.ID == slot.SOID && !_exceptReinitSlots.Contains(place))
                place.Init(slot);
    }

    /// <summary>In the next frame, when new looks are in place.</summary>
    public void ReinitSlotsExcept(WorldEquipmentSlot? exceptSlot) => _ = ReinitSlots(exceptSlot);

    protected override void OnEnable() => Listen();
    protected override void OnDisable() => Leave();

    async Work ReinitSlots(WorldEquipmentSlot? exceptSlot)
    {
        await WhileActive.NextFrame();
        UpdateSlots();
        foreach (var place in _worldSlots)
            if (place != exceptSlot)
                Bind(place);
        if (_worldUnit.Value is { } worldUnit)
            OnReInitEvent.Invoke(worldUnit);
    }

    void Bind(WorldEquipmentSlot place) => place.Init(_equipment?.Get(place.EquipmentSlotSO));

    void Listen()
    {
        Leave();
        if (_equipment is null)
            return;
        _equipment.OnEquipmentChangeEvent += Tell;
        ListenToSlots();
    }

    void Leave()
    {
        if (_equipment is not null)
            _equipment.OnEquipmentChangeEvent -= Tell;
        LeaveSlots();
    }

    void ListenToSlots()
    {
        foreach (var place in _worldSlots)
            if (_equipment?.Get(place.EquipmentSlotSO) is { } slot)
            {
                slot.OnChangeEvent += TellSlot;
                _heard.Add(slot);
            }
    }

    void LeaveSlots()
    {
        foreach (var slot in _heard)
            slot.OnChangeEvent -= TellSlot;
        _heard.Clear();
    }

    void Tell(Equipment equipment) => OnEquipmentChangeEvent.Invoke(equipment);
    void TellSlot(EquipmentSlot slot) => OnEquipmentSlotChangeEvent.Invoke(slot);
}
