/*
 * Keeps the set of situations somebody is in, each at most once. A state is known by its ID:
 * ObjectStates compares IDs, and a saved ObjectState finds its asset again through that ID when
 * first asked. Since a state holds nothing about its owner, Add puts the asset's one shared
 * instance into every list.
 */
namespace GAME.RPG.COMBAT;

/// <summary>A situation that comes and goes: stunned, burning, struck.</summary>
public sealed class ObjectStateSO : LocalizationSO
{
    [NonSerialized] ObjectState? _state;

    /// <summary>The same for everybody who is in it: it never changes.</summary>
    internal ObjectState State => _state ??= new(this);

    public static ObjectStateSO? Get(string ID) => GameResources.GetData<ObjectStateSO>(ID);
}

/// <summary>A situation that somebody is in.</summary>
[Serializable]
public sealed class ObjectState
{
    public readonly string ID;
    [NonSerialized] ObjectStateSO? _objectStateSO;

    public ObjectState(ObjectStateSO objectStateSO) => (ID, _objectStateSO) = (objectStateSO.ID, objectStateSO);

    /// <summary>
    /// Not saved, so after loading it is looked up by ID; while nothing is found it stays null and
    /// is looked up again at the next call.
    /// </summary>
    public ObjectStateSO? ObjectStateSO => _objectStateSO ??= ObjectStateSO.Get(ID);

    public override string ToString() => ID;
}

/// <summary>The situations that somebody is in.</summary>
[Serializable]
public sealed class ObjectStates
{
    readonly List<ObjectState> _items = [];

    public List<ObjectState> Items => _items;

    public ObjectState? Get(ObjectStateSO? objectStateSO)
    {
        if (objectStateSO is not null)
            foreach (var state in _items)
                if (state.ID == objectStateSO.ID)
                    return state;
        return null;
    }

    public bool Has(ObjectStateSO? objectStateSO) => Get(objectStateSO) is not null;

    public ObjectState? Add(ObjectStateSO? objectStateSO)
    {
        // Hands back the state that is already there, or null when no asset is given.
        if (objectStateSO is null || Has(objectStateSO))
            return Get(objectStateSO);
        _items.Add(objectStateSO.State);
        return objectStateSO.State;
    }

    /// <summary>
    /// Goes through the assets, so a state whose asset can't be found is left out; Copy loses it
    /// too.
    /// </summary>
    public void Add(ObjectStates other)
    {
        foreach (var state in other._items.ToArray())
            Add(state.ObjectStateSO);
    }

    public ObjectState? Remove(ObjectStateSO? objectStateSO)
    {
        // Removes the instance found by ID, which after loading need not be the one the asset
        // shares.
        if (Get(objectStateSO) is not { } state)
            return null;
        _items.Remove(state);
        return state;
    }

    public void Clear() => _items.Clear();

    public ObjectStates Copy()
    {
        var copy = new ObjectStates();
        copy.Add(this);
        return copy;
    }

    public override string ToString() => string.Concat(_items);
}
