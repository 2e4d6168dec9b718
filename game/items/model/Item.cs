using ENGINE;
using SERIALIZATION;

namespace GAME.ITEMS.MODEL;

/// <summary>Where an item comes from, and which of its kind's looks it has.</summary>
[Serializable]
public sealed class ItemInfo
{
    int _prefabIndex;
    string _author = "ANONYM";
    string _place = "UNKNOWN";
    DateTime _creationDate = Time.DeviceNow.DateTime;

    public ItemInfo() { }

    public ItemInfo(ItemInfo other) =>
        (_prefabIndex, _author, _place, _creationDate) = (other._prefabIndex, other._author, other._place, other._creationDate);

    public int PrefabIndex => _prefabIndex;
    public string Author => _author;
    public string Place => _place;
    public DateTime CreationDate => _creationDate;

    public ItemInfo Copy() => new(this);
}

/// <summary>One thing with numbers of its own: two swords of a kind differ.</summary>
[Serializable]
public sealed class Item : IStats, IProperty, ISkills, IAfterLoad
{
    public string ID = Guid.NewGuid().ToString();
    public string SOID;
    [NonSerialized] ItemSO? _itemSO;
    ItemInfo? _itemInfo;
    Sockets? _sockets;
    Stats? _stats;
    Propertys? _propertys;
    Skills? _skills;

    public Item(ItemSO itemSO)
    {
        (SOID, _itemSO) = (itemSO.ID, itemSO);
        Init();
    }

    public Item(Item other)
    {
        (SOID, _itemSO, _stats, _propertys) = (other.SOID, other._itemSO, other._stats?.Copy(), other._propertys?.Copy());
        (_itemInfo, _skills, _sockets) = (other._itemInfo?.Copy(), other._skills?.Copy(), other._sockets?.Copy(Recalculate));
        Init();
    }

    public ItemSO? ItemSO => _itemSO ??= ItemSO.Get(SOID);
    public ItemInfo Info => _itemInfo!;
    public Sockets Sockets => _sockets!;
    public Stats Stats => _stats!;
    public Propertys Propertys => _propertys!;
    public Skills Skills => _skills!;

    Stats? IStats.Stats => _stats;
    Propertys? IProperty.Propertys => _propertys;
    Skills? ISkills.Skills => _skills;

    public float CurrentDurability => GetCurrentDurability();
    public float MaxDurability => GetMaxDurability();
    public float DurabiltyPercent => MaxDurability > 0 ? CurrentDurability / MaxDurability : 0;

    public static Item Create(ItemSO itemSO) => new(itemSO);

    /// <summary>Makes what is missing, as its kind says.</summary>
    public void Init()
    {
        var kind = ItemSO;
        _itemInfo ??= new();
        _stats ??= new(kind?.BaseParameters);
        _propertys ??= new(kind?.Propertys);
        _sockets ??= new(SocketCount, Recalculate);
        _skills ??= new(kind?.SkillsSO ?? []);
    }

    /// <summary>Its kind may have gained numbers and traits since it was saved.</summary>
    void IAfterLoad.OnAfterLoad()
    {
        Init();
        if (ItemSO is not { } kind)
            return;
        Stats.AddMissing(kind.BaseParameters);
        kind.Propertys.ForEach(Propertys.Add);
        Sockets.MaxCount = SocketCount;
        Sockets.SetSockets();
    }

    public float GetCurrentDurability() => Stats.GetCurrentResultValue(BaseParameterType.DURABILITY);
    public float GetMaxDurability() => Stats.GetBaseResultValue(BaseParameterType.DURABILITY);
    public bool HasDurability() => Stats.GetCurrent(BaseParameterType.DURABILITY) is not null;

    /// <summary>Something was set into it, or it has a trait that its kind doesn't have: a master's mark.</summary>
    public bool IsImproved => Sockets.Items.Exists(static socket => !socket.IsEmpty)
        || Propertys.Items.Exists(property => ItemSO?.Propertys.Exists(own => own.ID == property.SOID) == false);

    /// <summary>What never wears out is always usable.</summary>
    public bool isUsable() => Stats.GetCurrent(BaseParameterType.DURABILITY) is not { Value: <= 0 };

    public bool BrokeDurability(float value)
    {
        if (Stats.GetCurrent(BaseParameterType.DURABILITY) is not { } durability)
            return false;
        durability.Value = Math.Max(0, durability.Value - value);
        return true;
    }

    public bool RepairDurability(float value)
    {
        if (Stats.GetCurrent(BaseParameterType.DURABILITY) is not { } durability)
            return false;
        durability.Value = Math.Min(MaxDurability, durability.Value + value);
        return true;
    }

    public bool HasProperty(PropertySO? propertySO) => propertySO is not null && Propertys.Has(propertySO);

    /// <summary>What lies in the sockets raises the results of the item, never its own numbers.</summary>
    [SavedOperation]
    public void Recalculate()
    {
        Sockets.MaxCount = SocketCount;
        Sockets.SetSockets();
        Stats.ClearTemp();
        Stats.AddTempBase(Sockets.Stats.Base);
        Stats.AddTempCurrent(Sockets.Stats.Current);
    }

    /// <summary>Every number of the other is here too, and the same.</summary>
    public bool IsEqual(Item other) => SOID == other.SOID && Stats.isEqual(other.Stats);

    public Item Copy() => new(this);

    int SocketCount => Maths.ToInt(Stats.GetBaseResultValue(BaseParameterType.SOCKET_SLOT));
}
