namespace GAME.RPG.COMBAT;

/// <summary>The buffs that somebody has, and what they amount to together.</summary>
[Serializable]
public sealed class BuffsDebuffs
{
    /// <summary>Raised after every change, the last of its events.</summary>
    [field: NonSerialized] public event Action<BuffsDebuffs>? OnChangeEvent;

    /// <summary>Raised for a new buff, not for one that went into another.</summary>
    [field: NonSerialized] public event Action<BuffDebuff>? OnAddEvent;
    [field: NonSerialized] public event Action<BuffDebuff>? OnRemoveEvent;

    readonly List<BuffDebuff> _items = [];
    readonly Stats _stats;

    /// <summary>Copies that are over: they begin anew when their kind comes again.</summary>
    [NonSerialized] List<BuffDebuff>? _over;

    public BuffsDebuffs() => _stats = new();
    public BuffsDebuffs(BuffsDebuffs other) => (_items, _stats) = (other._items.ConvertAll(buffDebuff => buffDebuff.Copy()), other._stats.Copy());

    public List<BuffDebuff> Items => _items;

    /// <summary>The sum of those that count for whoever has them.</summary>
    public Stats Stats => _stats;

    public BuffDebuff Add(BuffDebuffSO buffDebuffSO) => Add(new BuffDebuff(buffDebuffSO));

    /// <summary>Gives the buff that is there afterwards: of some kinds one has only one, and a second goes into the first.</summary>
    public BuffDebuff Add(BuffDebuff buffDebuff)
    {
        if (GetPresent(buffDebuff) is { BuffDebuffSO: { } asset } present)
        {
            Merge(asset, present, buffDebuff);
            buffDebuff = present;
        }
        else
        {
            _over?.Remove(buffDebuff);
            _items.Add(buffDebuff);
            OnAddEvent?.Invoke(buffDebuff);
        }
        Recalulate();
        OnChangeEvent?.Invoke(this);
        return buffDebuff;
    }

    /// <summary>Leaves the buff itself free for others. It is copied only if it doesn't go into one that is there.</summary>
    public BuffDebuff AddCopy(BuffDebuff buffDebuff) => Add(GetPresent(buffDebuff) is null ? CopyOf(buffDebuff) : buffDebuff);

    public BuffDebuff? Get(BuffDebuffSO? buffDebuffSO)
    {
        if (buffDebuffSO is not null)
            foreach (var buffDebuff in _items)
                if (buffDebuff.SOID == buffDebuffSO.ID)
                    return buffDebuff;
        return null;
    }

    public List<BuffDebuff> GetAll(BuffDebuffSO? buffDebuffSO) => _items.FindAll(buffDebuff => buffDebuff.SOID == buffDebuffSO?.ID);
    public bool Has(BuffDebuffSO? buffDebuffSO) => Get(buffDebuffSO) is not null;
    public bool Has(BuffDebuff buffDebuff) => _items.Exists(item => item.ID == buffDebuff.ID);

    /// <summary>It may begin anew here later: whoever wants to give it to others gives a copy.</summary>
    public BuffDebuff Remove(BuffDebuff buffDebuff)
    {
        if (!_items.Remove(buffDebuff))
            return buffDebuff;
        buffDebuff.Dispose();
        Recalulate();
        OnRemoveEvent?.Invoke(buffDebuff);
        OnChangeEvent?.Invoke(this);
        // The skill that it brought along may still ask for it.
        if (buffDebuff is { IsCopy: true, BuffDebuffSO.SkillSO: null } && !_items.Contains(buffDebuff))
            (_over ??= []).Add(buffDebuff);
        return buffDebuff;
    }

    /// <summary>Removes the first of its kind.</summary>
    public BuffDebuff? Remove(BuffDebuffSO buffDebuffSO) => Get(buffDebuffSO) is { } buffDebuff ? Remove(buffDebuff) : null;

    public void Recalulate()
    {
        _stats.Clear();
        foreach (var buffDebuff in _items)
            if (buffDebuff.BuffDebuffSO?.StatsAdderType == BuffDebuffStatsAdderType.SUMMARIZE_TO_UNIT)
                _stats.Add(buffDebuff.Stats);
    }

    /// <summary>Each buff hears of its end; for the others it is a single change.</summary>
    public void Clear()
    {
        BuffDebuff[] removed = [.. _items];
        _items.Clear();
        foreach (var buffDebuff in removed)
            buffDebuff.Dispose();
        Recalulate();
        OnChangeEvent?.Invoke(this);
    }

    public BuffsDebuffs Copy() => new(this);

    BuffDebuff CopyOf(BuffDebuff buffDebuff)
    {
        for (var i = 0; i < _over?.Count; i++)
            if (_over[i] is var over && over.SOID == buffDebuff.SOID)
            {
                over.Become(buffDebuff);
                return over;
            }
        return buffDebuff.Copy();
    }

    BuffDebuff? GetPresent(BuffDebuff added) => added.BuffDebuffSO is { BuffDebuffType: BuffDebuffType.SINGLE } asset ? Get(asset) : null;

    /// <summary>The present one keeps its time, even where the parameter that holds it changes.</summary>
    static void Merge(BuffDebuffSO asset, BuffDebuff present, BuffDebuff added)
    {
        if (asset.ParameterMathType == BuffDebuffParameterMathType.SUMMARIZE)
            present.Stats.Add(added.Stats, asset.ParameterExchangerSO, addAll: true);
        else
            present.Stats.Set(added.Stats);
    }
}
