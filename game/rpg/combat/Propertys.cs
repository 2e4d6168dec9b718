/*
 * Keeps the traits of an owner, each at most once by ID. A Property saves only that ID and fetches
 * its asset when asked, while Propertys does its searching and adding through Get, so duplicates
 * and nulls are dropped quietly.
 */
using ENGINE;
using ENGINE.DRAWING;

namespace GAME.RPG.COMBAT;

/// <summary>A lasting trait: armoured, undead, of the pack.</summary>
public sealed class PropertySO : LocalizationSO
{
    Sprite? icon;
    Color color = Color.White;

    public Sprite? Icon => icon;
    public Color Color => color;
}

/// <summary>A trait that somebody has.</summary>
[Serializable]
public sealed class Property
{
    public string SOID;
    [NonSerialized] PropertySO? _propertySO;

    public Property(PropertySO propertySO) => (SOID, _propertySO) = (propertySO.ID, propertySO);

    public PropertySO? PropertySO => _propertySO ??= GameResources.GetData<PropertySO>(SOID);
}

/// <summary>The traits of a unit, a thing, a skill. They only ever come.</summary>
[Serializable]
public sealed class Propertys
{
    readonly List<Property> _items = [];

    public Propertys() { }

    public Propertys(List<PropertySO>? propertysSO)
    {
        foreach (var propertySO in propertysSO ?? [])
            Add(propertySO);
    }

    /// <summary>
    /// Makes new Property objects from the assets; a trait whose asset can't be found isn't copied.
    /// </summary>
    public Propertys(Propertys other)
    {
        foreach (var property in other._items)
            Add(property.PropertySO);
    }

    public List<Property> Items => _items;

    public Property? Get(PropertySO? propertySO)
    {
        if (propertySO is not null)
            foreach (var property in _items)
                if (property.SOID == propertySO.ID)
                    return property;
        return null;
    }

    public bool Has(PropertySO? propertySO) => Get(propertySO) is not null;

    public void Add(PropertySO? propertySO)
    {
        if (propertySO is not null && !Has(propertySO))
            _items.Add(new Property(propertySO));
    }

    public Propertys Copy() => new(this);

    /// <summary>
    /// Takes over the other's Property objects themselves and keeps its own list, so whoever holds
    /// Items sees the new traits. The other must be a different object, since this list is emptied
    /// before the other is read.
    /// </summary>
    internal void Become(Propertys other)
    {
        _items.Clear();
        _items.AddRange(other._items);
    }
}
