using ENGINE;
using SERIALIZATION;

namespace GAME.RPG.UNIT;

/// <summary>
/// Somebody: the player's character, a pet, an enemy, a trader. It lives in the save, or nowhere, and borrows a
/// <see cref="WorldUnit"/> to be seen.
/// </summary>
[Serializable]
public sealed class Unit : ICalculationSource, IAfterLoad
{
    public string ID;
    public string SOID;
    [NonSerialized] UnitSO? _unitSO;
    Stats? _stats;
    UnitInfo? _unitInfo;
    Equipment? _equipment;
    Skills? _skills;
    BuffsDebuffs? _buffsDebuffs;
    Specializations? _specializations;
    Propertys? _propertys;
    ObjectStates? _objectStates;

    /// <summary>Registered without a name of its own, so that nobody asks for it after its life in a scene.</summary>
    bool _isPassing;

    /// <summary>Has all that its kind has. Nobody who comes with a save does for certain.</summary>
    [NonSerialized] bool _isUpToDate = true;
    [NonSerialized] Link<WorldUnit> _worldUnit;

    /// <summary>Without an ID it gets one of its own.</summary>
    public Unit(UnitSO unitSO, string? ID = null, bool register = false)
    {
        (this.ID, SOID, _unitSO, _isPassing) = (NewID(ID), unitSO.ID, unitSO, register && string.IsNullOrEmpty(ID));
        Init(register);
    }

    public Unit(Unit other, string? ID = null, bool register = false)
    {
        (this.ID, SOID, _unitSO) = (NewID(ID), other.SOID, other._unitSO);
        IsNew = other.IsNew;
        _unitInfo = other._unitInfo?.Copy();
        _stats = other._stats?.Copy();
        _equipment = other._equipment?.Copy();
        _skills = other._skills?.Copy();
        _buffsDebuffs = other._buffsDebuffs?.Copy();
        _specializations = other._specializations?.Copy();
        _propertys = other._propertys?.Copy();
        _objectStates = other._objectStates?.Copy();
        Init(register);
    }

    /// <summary>Has no level of its own yet. Whoever comes back with a save has had one long since.</summary>
    [field: NonSerialized] public bool IsNew { get; set; } = true;

    [field: NonSerialized] internal bool FellInThisRun { get; set; }

    internal bool IsPassing => _isPassing;
    internal bool IsUpToDate => _isUpToDate;

    /// <summary>Has health, but none left.</summary>
    public bool HasFallen => Stats.GetBase(BaseParameterType.HEALTH) is not null && Stats.GetCurrentResultValue(BaseParameterType.HEALTH) <= 0;

    public UnitSO? UnitSO => _unitSO ??= UnitSO.Get(SOID);
    public UnitInfo Info => _unitInfo!;

    /// <summary>The body that shows it now, if any does.</summary>
    public WorldUnit? WorldUnit { get => _worldUnit; set => _worldUnit = value; }

    public SceneObject? SceneObject => WorldUnit?.Object;
    public Stats Stats => _stats!;
    public Skills Skills => _skills!;
    public BuffsDebuffs BuffsDebuffs => _buffsDebuffs!;
    public Team? Team => _unitInfo?.Team;
    public Propertys Propertys => _propertys!;
    public ProgressionSO? ProgressionSO => UnitSO?.Progression;
    public Storage Storage => _equipment!.Storage;
    public Equipment Equipment => _equipment!;

    /// <summary>What lies in the bag, and then what is worn.</summary>
    public List<ItemContainer> Things => [.. Storage.Items, .. Equipment.Slots.Select(static slot => slot.Worn).OfType<ItemContainer>()];
    public List<WorldBonusSO>? Bonuses => UnitSO?.Bonuses;
    public ObjectStates States => _objectStates!;
    public Specializations Specializations => _specializations!;

    Stats? IStats.Stats => _stats;
    Skills? ISkills.Skills => _skills;
    BuffsDebuffs? IBuffs.BuffsDebuffs => _buffsDebuffs;
    Propertys? IProperty.Propertys => _propertys;
    Storage? IStorage.Storage => _equipment?.Storage;
    Equipment? IEquipment.Equipment => _equipment;
    ObjectStates? IObjectState.States => _objectStates;
    Specializations? ISpecializations.Specializations => _specializations;

    public static Unit Create(UnitSO unitSO, string? ID, bool register) => new(unitSO, ID, register);
    public static Unit? Get(string? ID) => string.IsNullOrEmpty(ID) ? null : GameServices.Get<Unit>(ID);

    /// <summary>The one that the save knows, or else a new one. Without an ID it is called like its kind.</summary>
    public static Unit? GetOrCreate(UnitSO? unitSO, string ID, bool register)
    {
        if (unitSO is null)
            return null;
        if (ID.Length == 0)
            ID = unitSO.ID;
        return Get(ID) ?? new Unit(unitSO, ID, register);
    }

    /// <summary>Whether whoever is asked for such units may bring this one.</summary>
    public bool CountsAs(string unitSOID) => SOID == unitSOID || UnitSO?.CountsAs?.ID == unitSOID;

    public void Register(string ID) => GameServices.Register(this, ID);

    /// <summary>Takes the unit and its inventory out of the save.</summary>
    public void Unregister()
    {
        if (_equipment is not null)
            Storage.Unregister(Storage, Storage.ID);
        GameServices.Unregister(this, ID);
    }

    /// <summary>Makes what is missing, as its kind says.</summary>
    public void Init(bool register)
    {
        var kind = UnitSO;
        if (kind is null)
            GameLog.LogError($"Unit: {SOID} - no such unit");
        _stats ??= new(kind?.BasicParameters);
        _unitInfo ??= new(this);
        if (_equipment is null)
        {
            // A damaged save may have kept the bag, and nobody who begins anew needs another.
            var known = register && (Get(ID) ?? this) == this ? Storage.Get(ID) : null;
            _equipment = new(ID, GetStorageMaxSlots(), register, known);
            if (known is null)
                Storage.Add(kind?.Items ?? []);
            _equipment.Generate(kind?.Equipment);
        }
        else if (_equipment.Storage is null)
            _equipment.Init(ID, GetStorageMaxSlots(), register, Storage.Get(ID));
        _skills ??= new(kind?.BasicSkills ?? []);
        _buffsDebuffs ??= new();
        _specializations ??= new(kind?.Specializations ?? []);
        _propertys ??= new(kind?.Propertys);
        _objectStates ??= new();
        if (register)
            Register(ID);
        Recalculate(true);
    }

    /// <summary>Gives a saved unit what its kind has gained since, and what a damaged save has lost.</summary>
    public void Renew()
    {
        _isUpToDate = true;
        Init(register: true);
        if (UnitSO is not { } kind)
            return;
        Stats.AddMissing(kind.BasicParameters);
        ProgressionSystem.Renew(this);
        Specializations.Renew(kind.Specializations);
        Skills.Add(new Skills(kind.BasicSkills));
        kind.Propertys.ForEach(Propertys.Add);
        Info.Renew(kind);
        TakeOffMisplaced();
        foreach (var data in kind.Equipment?.Equipments ?? [])
            if (!Equipment.Has(data.equipmentSlotSO))
                Equipment.AddSlot(data.equipmentSlotSO, silent: true);
        Equipment.Recalculate();
        Recalculate(true);
    }

    /// <summary>All health of their own, and nothing of what they were under. What their clothes have lost stays lost.</summary>
    public void Rise(bool withEnergy)
    {
        BuffsDebuffs.Clear();
        States.Clear();
        Fill(BaseParameterType.HEALTH, 1);
        Fill(BaseParameterType.ENERGY, withEnergy ? 1 : 0);
    }

    /// <summary>
    /// Takes over what the equipment gives. What its layer has lost in fights stays lost if asked for, and in other clothes
    /// one has as large a share of one's health as before.
    /// </summary>
    public void Recalculate(bool saveTempCurrent)
    {
        if (UnitSO is not { } kind)
            return;
        if (kind.EquipmentToUnitParameters is { } exchanger)
        {
            var lost = saveTempCurrent ? Stats.GetCurrentTempSavedParameters() : null;
            var (left, whole) = (Stats.GetCurrentResultValue(BaseParameterType.HEALTH), Stats.GetBaseResultValue(BaseParameterType.HEALTH));
            Stats.ClearTemp();
            Stats.Add(Equipment.Stats, exchanger, false);
            if (lost is not null)
            {
                Stats.SetCurrentTempSavedParameters(lost);
                KeepHealth(left, whole);
            }
        }
        Equipment.UpdateStorageBaseStack(GetStorageMaxSlots());
    }

    public int GetStorageMaxSlots() =>
        UnitSO is { UnlimitedStorageSlots: true } ? int.MaxValue : Maths.ToInt(Stats.GetBaseValue(BaseParameterType.STORAGE_SLOT));

    /// <summary>What the game no longer has a place for, or another one than the save, lies in the bag.</summary>
    void TakeOffMisplaced()
    {
        foreach (var slot in Equipment.Slots.ToArray())
        {
            if (slot.Worn is { } worn && EquipmentItemSO.GetByItemSO(worn.ItemSO)?.CanEquip(slot.EquipmentSlotSO) != true)
            {
                slot.Unset(silent: true);
                MetaGame.AddToStorage(Storage, worn);
            }
            if (slot.EquipmentSlotSO is null)
                Equipment.Slots.Remove(slot);
        }
    }

    /// <summary>A twin with an ID of its own, unknown to the save.</summary>
    public Unit Copy() => new(this);

    /// <summary>An older save may lack what units have gained since, a damaged one what is left of their strength.</summary>
    void IAfterLoad.OnAfterLoad()
    {
        if (_stats is { Current.Items.Count: 0 })
            _stats.Current.Add(_stats.Base);
        _buffsDebuffs ??= new();
        _specializations ??= new();
        _objectStates ??= new();
    }

    /// <summary>Otherwise whoever takes something off and puts it on again would be healed by it.</summary>
    void KeepHealth(float leftBefore, float wholeBefore)
    {
        var whole = Stats.GetBaseResultValue(BaseParameterType.HEALTH);
        if (wholeBefore <= 0 || whole == wholeBefore || Stats.GetBase(BaseParameterType.HEALTH) is not { BaseParameterSO: { } health } own)
            return;
        var left = whole * leftBefore / wholeBefore;
        Stats.SetCurrent(health, MathF.Min(left, own.Value));
        if (Stats.GetBaseTemp(health) is not null)
            Stats.SetTempCurrent(health, left - Stats.GetCurrentValue(health));
    }

    void Fill(BaseParameterType type, float share)
    {
        if (Stats.GetBase(type) is { } whole)
            Stats.SetCurrent(type, whole.Value * share);
    }

    static string NewID(string? ID) => string.IsNullOrEmpty(ID) ? Guid.NewGuid().ToString() : ID;
}
