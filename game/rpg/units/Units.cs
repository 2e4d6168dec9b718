namespace GAME.RPG.UNIT;

/// <summary>Who the player is, and who has ever been: one registry a save.</summary>
[Serializable]
public sealed class Units
{
    const string Key = "UNITS";

    public string ID;
    readonly List<UnitContainer> _items = [];
    string _currentID = "";
    string _currentUnitSO = "";

    public Units() : this(Key) { }

    public Units(string? ID)
    {
        this.ID = string.IsNullOrEmpty(ID) ? Key : ID;
        Register();
    }

    public static Units Instance => Get(Key) ?? new Units(Key);

    public List<UnitContainer> Items => _items;
    public string CurrentID { get => _currentID; set => _currentID = value; }

    /// <summary>The player's character. Whoever becomes it is remembered.</summary>
    public Unit? CurrentUnit
    {
        get => Unit.Get(_currentID);
        set
        {
            if (value is not null)
                Add(new UnitContainer(value, 1));
            (_currentID, _currentUnitSO) = (value?.ID ?? "", value?.SOID ?? "");
        }
    }

    public UnitSO? CurrentUnitSO
    {
        get => UnitSO.Get(_currentUnitSO);
        set
        {
            if (value is null)
                return;
            Add(new UnitContainer(value, 1));
            _currentUnitSO = value.ID;
        }
    }

    public static Units? Get(string ID) => GameServices.Get<Units>(ID);

    /// <summary>Every question looks into the loaded save, so there is nothing to forget.</summary>
    public static void Reinit() { }

    /// <summary>
    /// Gives everybody who came with the save what their kinds have gained since, and lets go of those whose scene ended
    /// with the last run.
    /// </summary>
    public static void Renew()
    {
        foreach (var unit in PlayerData.Data.ServiceLocator.GetList<Unit>() ?? [])
            if (unit.IsUpToDate || unit.UnitSO is null)
                continue;
            else if (unit.IsPassing)
                unit.Unregister();
            else
                unit.Renew();
    }

    public void Register() => GameServices.Register(this, ID);

    /// <summary>Counts an entry that is there already up by the other's amount.</summary>
    public UnitContainer Add(UnitContainer container)
    {
        if (GetContainer(container.ID) is { } known)
        {
            known.Amount += container.Amount;
            return known;
        }
        var added = new UnitContainer(container);
        _items.Add(added);
        return added;
    }

    public UnitContainer? GetContainer(string ID) => _items.Find(item => item.ID == ID);

    public void Clear(bool unregister)
    {
        if (unregister)
            foreach (var item in _items)
                item.Unit?.Unregister();
        _items.Clear();
    }
}

/// <summary>Somebody who was the player's character, and how often.</summary>
[Serializable]
public sealed class UnitContainer
{
    public string SOID;
    public string ID;
    int _amount;

    public UnitContainer(Unit unit, int amount) => (ID, SOID, _amount) = (unit.ID, unit.SOID, amount);
    public UnitContainer(UnitSO unitSO, int amount) => (ID, SOID, _amount) = (unitSO.ID, unitSO.ID, amount);
    public UnitContainer(UnitContainer other) => (ID, SOID, _amount) = (other.ID, other.SOID, other._amount);

    public int Amount { get => _amount; set => _amount = value; }
    public Unit? Unit => Unit.Get(ID);
}
