using ENGINE.CONTENT;

namespace GAME.ITEMS.MODEL;

public enum ParametersMathType { NONE, SET, ADD }

/// <summary>Some of a thing, maybe, and maybe with numbers of its own: how content speaks of items.</summary>
[Row("itemSO", "amount")]
public sealed class GeneratedItemContainer
{
    ItemSO _itemSO = null!;

    /// <summary>1 is always.</summary>
    float _spawnChance = 1;

    /// <summary>0 leaves the size of the stack to the item.</summary>
    int _maxStack;
    RangeFloatValue _amount = new(1);

    /// <summary>Whether the numbers below replace the item's own or come on top.</summary>
    ParametersMathType _parametersMathType;
    List<GeneratedBaseParameter> _parameters = [];

    public GeneratedItemContainer() { }

    public GeneratedItemContainer(ItemSO itemSO, float amount, float spawnChance = 1) =>
        (_itemSO, _amount, _spawnChance) = (itemSO, new(amount), spawnChance);

    public GeneratedItemContainer(GeneratedItemContainer other)
    {
        (_itemSO, _spawnChance, _maxStack, _parametersMathType) = (other._itemSO, other._spawnChance, other._maxStack, other._parametersMathType);
        (_amount, _parameters) = (other._amount.Copy(), other._parameters.ConvertAll(parameter => parameter.Copy()));
    }

    public ItemSO ItemSO => _itemSO;
    public float SpawnChance => _spawnChance;
    public RangeFloatValue Amount => _amount;

    /// <summary>A new stack; none where chance decides against it.</summary>
    public ItemContainer? Generate()
    {
        if (_itemSO is null || !GameRandom.IsChance(_spawnChance))
            return null;
        var generated = new ItemContainer(_itemSO, _amount.Value) { MaxStack = _maxStack };
        if (_parametersMathType == ParametersMathType.SET)
            generated.Stats.Set(_parameters);
        else if (_parametersMathType == ParametersMathType.ADD)
            generated.Stats.Add(_parameters);
        return generated;
    }

    public GeneratedItemContainer Copy() => new(this);

    public Structure ToStructure()
    {
        var data = new Structure();
        data.Set(StructureKey.SELF, this);
        data.Set(StructureKey.ICON, _itemSO.Icon);
        data.Set(StructureKey.NAME, _itemSO.Title);
        data.Set(StructureKey.VALUE, _amount.Value);
        return data;
    }
}
