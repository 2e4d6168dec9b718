/*
 * Follows the equipment of a body's unit, passes its changes on as scene events, and hands the
 * places found below the body the slots they show. Init has to come first, since UpdateSlots does
 * nothing without the body that Init stores. UpdateSlots fills the list of places, which
 * InitSlots, ReinitWorldSlot and Listen then read. ReinitSlotsExcept searches and binds in one go,
 * a frame later.
 */
using ENGINE;
using ENGINE.CONTENT;

namespace GAME.RPG.UNIT;

/// <summary>Binds the places on a body where things are seen to what its unit wears.</summary>
public sealed class WorldUnitEquipment : Follower<Equipment>, IChecked
{
    public SceneEvent<Equipment> OnInitEvent = new();
    public SceneEvent<Equipment> OnEquipmentChangeEvent = new();

    /// <summary>The places were looked for again and are bound.</summary>
    public SceneEvent<WorldUnit> OnReInitEvent = new();
    public SceneEvent<EquipmentSlot> OnEquipmentSlotChangeEvent = new();

    /// <summary>
    /// Places that ReinitWorldSlot passes over; InitSlots and ReinitSlots bind them all the same.
    /// </summary>
    List<WorldEquipmentSlot> _exceptReinitSlots = [];
    List<WorldEquipmentSlot> _worldSlots = [];

    [NonSerialized] Link<WorldUnit> _worldUnit;

    /// <summary>The slots that are listened to, one entry for each place that shows them.</summary>
    [NonSerialized] readonly List<EquipmentSlot> _heard = [];

    public void Init(WorldUnit? worldUnit)
    {
        _worldUnit = worldUnit;
        Follow(worldUnit?.Unit?.Equipment);
        if (Followed is not null)
            OnInitEvent.Invoke(Followed);
    }

    /// <summary>Looks for the places anew: other looks bring other hands.</summary>
    public void UpdateSlots()
    {
        if (_worldUnit.Value is not { } worldUnit)
            return;
        // Highest SortingIndex first; a place without an EquipmentSlotSO has a null key and comes
        // last. The list is replaced before Follow, because Listen takes the slots to hear from
        // it.
        _worldSlots = [.. worldUnit.Object.GetAllBelow<WorldEquipmentSlot>().OrderByDescending(place => place.EquipmentSlotSO?.SortingIndex)];
        Follow(Followed);
    }

    public void InitSlots()
    {
        if (Followed is null)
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

    void IChecked.Check(Problems problems)
    {
        if (!OnEquipmentChangeEvent.HasListeners)
            problems.Add("what is put on later never counts: write \"OnEquipmentChangeEvent: WorldUnit.Recalculate()\"");
    }

    protected override void Listen(Equipment equipment)
    {
        equipment.OnEquipmentChangeEvent += Tell;
        foreach (var place in _worldSlots)
            if (equipment.Get(place.EquipmentSlotSO) is { } slot)
            {
                // Two places that show one slot subscribe to it twice and enter it twice, so one
                // change invokes OnEquipmentSlotChangeEvent twice.
                slot.OnChangeEvent += TellSlot;
                _heard.Add(slot);
            }
    }

    protected override void Leave(Equipment equipment)
    {
        equipment.OnEquipmentChangeEvent -= Tell;
        // Goes by the entries and not by the places: UpdateSlots has already replaced those, and
        // slots of the old ones would stay subscribed.
        foreach (var slot in _heard)
            slot.OnChangeEvent -= TellSlot;
        _heard.Clear();
    }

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

    /// <summary>
    /// The place gets null when nothing is followed or the equipment has no such slot.
    /// </summary>
    void Bind(WorldEquipmentSlot place) => place.Init(Followed?.Get(place.EquipmentSlotSO));

    void Tell(Equipment equipment) => OnEquipmentChangeEvent.Invoke(equipment);
    void TellSlot(EquipmentSlot slot) => OnEquipmentSlotChangeEvent.Invoke(slot);
}
