using System.Collections;

namespace GAME.RPG.PARAMETERS;

/// <summary>A set of parameters in the order in which they came, one for each asset.</summary>
[Serializable]
public sealed class Parameters : IEnumerable<BaseParameter>
{
    [field: NonSerialized] public event Action<BaseParameter>? OnParameterAdd;

    /// <summary>Raised after a parameter was lowered or set.</summary>
    [field: NonSerialized] public event Action<BaseParameter>? OnParameterSubtract;
    [field: NonSerialized] public event Action<BaseParameter>? OnParameterRemove;

    readonly List<BaseParameter> _items = [];

    /// <summary>What was cleared serves again when the same parameter comes back: sums are made anew all the time.</summary>
    [NonSerialized] List<BaseParameter>? _cleared;

    // Belongs to the saved form.
#pragma warning disable CS0414
    int index = -1;
#pragma warning restore CS0414

    public Parameters() { }

    /// <summary>Copies what the content still knows.</summary>
    public Parameters(Parameters other)
    {
        foreach (var parameter in other._items)
            if (parameter.BaseParameterSO is not null)
                _items.Add(parameter.Copy());
    }

    public Parameters(List<GeneratedBaseParameter>? list)
    {
        foreach (var parameter in list ?? [])
            _items.Add(parameter.Generate());
    }

    public Parameters(GeneratedParametersSO asset) : this(asset.GeneratedParameters) { }

    public List<BaseParameter> Items => _items;

    public BaseParameter? Get(BaseParameterSO? baseParameterSO) => baseParameterSO is null ? null : Get(baseParameterSO.ID);

    public BaseParameter? Get(string SOID)
    {
        foreach (var parameter in _items)
            if (parameter.SOID == SOID)
                return parameter;
        return null;
    }

    public BaseParameter? Get(BaseParameterType type)
    {
        foreach (var parameter in _items)
            if (parameter.BaseParameterSO?.Type == type)
                return parameter;
        return null;
    }

    /// <summary>Adds to the parameter that is there, or takes in a copy.</summary>
    public BaseParameter Add(BaseParameter parameter)
    {
        if (Get(parameter.SOID) is { } present)
        {
            present.SetValue(present.Value + parameter.Value);
            return present;
        }
        var added = Make(parameter.SOID);
        added.Become(parameter);
        return Take(added);
    }

    /// <summary>What isn't there is made, still without a value.</summary>
    internal BaseParameter GetOrAdd(string SOID, int level)
    {
        if (Get(SOID) is { } present)
            return present;
        var added = Make(SOID);
        added.Begin(level);
        return Take(added);
    }

    public void Add(Parameters other)
    {
        _items.EnsureCapacity(other._items.Count);
        for (var i = 0; i < other._items.Count; i++)
            Add(other._items[i]);
    }

    /// <summary>Adds only what the exchanger lists, in its order; what it lists twice is added twice.</summary>
    public void Add(Parameters other, ParameterExchangerSO? exchanger)
    {
        foreach (var asset in exchanger?.ParametersExchangersSO ?? [])
            for (var i = 0; i < other._items.Count; i++)
                if (other._items[i].SOID == asset.ID)
                    Add(other._items[i]);
    }

    /// <summary>None where there is no such parameter: nothing is made for it.</summary>
    public BaseParameter? Subtract(BaseParameter parameter) => Change(parameter, isSet: false);

    public void Subtract(Parameters other)
    {
        for (var i = 0; i < other._items.Count; i++)
            Subtract(other._items[i]);
    }

    /// <summary>None where there is no such parameter: nothing is made for it.</summary>
    public BaseParameter? Set(BaseParameter parameter) => Change(parameter, isSet: true);

    public void Set(Parameters other)
    {
        for (var i = 0; i < other._items.Count; i++)
            Set(other._items[i]);
    }

    public BaseParameter? Remove(BaseParameter parameter)
    {
        if (Get(parameter.SOID) is not { } removed)
            return null;
        _items.Remove(removed);
        OnParameterRemove?.Invoke(removed);
        return removed;
    }

    public Parameters Copy() => new(this);

    /// <summary>Forgets all parameters and tells nobody.</summary>
    public void Clear()
    {
        (_cleared ??= []).AddRange(_items);
        _items.Clear();
    }

    /// <summary>Begins anew with a value drawn for each.</summary>
    internal void Draw(List<GeneratedBaseParameter> list)
    {
        Clear();
        foreach (var drawn in list)
            GetOrAdd(drawn.BaseParameterSO.ID, 0).SetValue(drawn.Value.Value);
    }

    /// <summary>True when all of the other's parameters are here with the same values; there may be more here.</summary>
    public bool IsEqual(Parameters other) => other._items.TrueForAll(parameter => Get(parameter.SOID)?.Value == parameter.Value);

    public IEnumerator<BaseParameter> GetEnumerator() => ((IEnumerable<BaseParameter>)[.. _items]).GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    BaseParameter Make(string SOID)
    {
        for (var i = 0; i < _cleared?.Count; i++)
            if (_cleared[i] is var known && known.SOID == SOID)
            {
                _cleared.RemoveAt(i);
                return known;
            }
        return new(SOID);
    }

    BaseParameter Take(BaseParameter added)
    {
        _items.Add(added);
        OnParameterAdd?.Invoke(added);
        return added;
    }

    BaseParameter? Change(BaseParameter parameter, bool isSet)
    {
        if (Get(parameter.SOID) is not { } present)
            return null;
        present.SetValue(isSet ? parameter.Value : present.Value - parameter.Value);
        OnParameterSubtract?.Invoke(present);
        return present;
    }
}
