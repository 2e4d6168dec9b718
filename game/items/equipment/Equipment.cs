using System.Collections;
using ENGINE;
using SERIALIZATION;

namespace GAME.ITEMS.EQUIPMENT;

/// <summary>What somebody wears, taken together, and the bag that goes with it.</summary>
[Serializable]
public sealed class Equipment : IStats, IStorage, ISkills, IEnumerable<EquipmentSlot>
{
    [field: NonSerialized] public event Action<Equipment>? OnEquipmentChangeEvent;

    Storage _storage = null!;
    readonly List<EquipmentSlot> _items = [];
    Stats _stats = null!;
    Skills _skills = null!;

    // Belongs to the saved form.
#pragma warning disable CS0414
    int index = -1;
#pragma warning restore CS0414

    /// <summary>A new bag gets the same ID.</summary>
    public Equipment(string? ID, int maxStack, bool register, Storage? known = null) => Init(ID, maxStack, register, known);

    Equipment(Equipment other)
    {
        (_storage, _stats, _skills) = (other._storage.Copy(), other._stats.Copy(), other._skills.Copy());
        _items.AddRange(other._items.Select(slot => slot.Copy(Recalculate)));
    }

    public Storage Storage => _storage;
    public List<EquipmentSlot> Slots => _items;
    public Stats Stats => _stats;
    public Skills Skills => _skills;

    public void Init(string? ID, int maxStack, bool register, Storage? known = null)
    {
        _stats ??= new();
        _storage ??= known ?? new(ID, maxStack, register);
        _skills ??= new();
        Recalculate();
    }

    /// <summary>Goes on with this bag.</summary>
    internal void TakeOver(Storage storage) => _storage = storage;

    public EquipmentSlot AddSlot(EquipmentSlotSO slotSO, bool silent)
    {
        var slot = new EquipmentSlot(slotSO, Recalculate);
        _items.Add(slot);
        if (!silent)
            Recalculate();
        return slot;
    }

    public EquipmentSlot? Get(EquipmentSlotSO? slotSO)
    {
        foreach (var slot in _items)
            if (slot.SOID == slotSO?.ID)
                return slot;
        return null;
    }

    /// <summary>What lies in a slot; none where that is empty or missing.</summary>
    public ItemContainer? GetWorn(EquipmentSlotSO? slotSO) => Get(slotSO)?.Worn;

    public bool Has(EquipmentSlotSO? slotSO) => Get(slotSO) is not null;

    public void Generate(EquipmentGeneratorSO? generatorSO)
    {
        if (generatorSO is null)
            return;
        foreach (var data in generatorSO.Equipments)
            AddSlot(data.equipmentSlotSO, silent: true).Set(data.GetItem(), silent: true);
        Recalculate();
    }

    /// <summary>Adds up what is worn, counts and isn't worn out.</summary>
    [SavedOperation]
    public void Recalculate()
    {
        _stats.Clear();
        _skills.Clear();
        foreach (var slot in _items)
            if (slot is { IsCalculateInTotal: true, Worn.Item: var worn } && worn.isUsable())
            {
                _stats.Add(slot.EquipmentSlotSO!.Count(worn.Stats));
                _skills.Add(worn.Skills);
            }
        UpdateStorageMaxStack();
        PlayerData.IsWorthSaving |= _storage.IsSaved;
        OnEquipmentChangeEvent?.Invoke(this);
    }

    /// <summary>Some things make room in the bag.</summary>
    public void UpdateStorageMaxStack() =>
        _storage.SetMaxStack(Maths.ToInt(_stats.GetBaseResultValue(BaseParameterType.STORAGE_SLOT)));

    public void UpdateStorageBaseStack(int storageSlots)
    {
        if (storageSlots == _storage.BaseStack)
            return;
        _storage.BaseStack = storageSlots;
        UpdateStorageMaxStack();
    }

    /// <summary>Takes everything off and the slots away; gives what each of them held.</summary>
    public List<ItemContainer?> Clear()
    {
        var removed = _items.ConvertAll(slot => slot.Unset(silent: true));
        _items.Clear();
        return removed;
    }

    public Equipment Copy() => new(this);

    public IEnumerator<EquipmentSlot> GetEnumerator() => _items.ToList().GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
