/*
 * Describes growth by levels as a table in which each row holds the costs, requirements and gifts
 * of one level. Callers find a row with GetByLevel or gather the parameters of all rows with
 * GetAllParameters. FillRequiredItems derives the item requirements from the COUNT parameters, and
 * Check reports tables whose levels or first step don't work out.
 */
using ENGINE.CONTENT;

namespace GAME.RPG.PROGRESSION;

/// <summary>A level: what it takes to reach it from the one below, and what it gives.</summary>
[Row("level")]
public sealed class ProgressionStruct
{
    public int level;
    public ulong expirience;
    public PriceStruct price = new();
    public List<GeneratedBaseParameter> parameters = [];
    public List<SkillSO> skills = [];
    public List<BuffDebuffSO> buffDebuff = [];
    public List<PropertySO> propertys = [];
    public List<GeneratedItemContainer> items = [];
    public List<KeyPointSO> keyPoints = [];
    List<RequirementParameterValue> _parameterRequired = [];
    List<RequirementProperty> _propertysRequired = [];
    List<RequirementItem> _itemsRequired = [];
    List<RequirementLevel> _levelRequired = [];

    public List<RequirementParameterValue> ParameterRequired => _parameterRequired;
    public List<RequirementProperty> PropertysRequired => _propertysRequired;
    public List<RequirementItem> ItemsRequired => _itemsRequired;
    public List<RequirementLevel> LevelRequired => _levelRequired;
}

/// <summary>A table of levels, from the lowest up. Its last row ends the growth.</summary>
public sealed class ProgressionSO : LocalizationSO, IChecked
{
    int _maxLevel;
    List<ProgressionStruct> _progressionData = [];

    /// <summary>What the levels cost in things, one for each COUNT that a level gives.</summary>
    ItemSO? _itemSO;

    public int MaxLevel { get => _maxLevel; set => _maxLevel = value; }
    public List<ProgressionStruct> ProgressionData => _progressionData;

    /// <summary>
    /// Goes by the level written in the row, so gaps are possible and give null.
    /// </summary>
    public ProgressionStruct? GetByLevel(int level)
    {
        foreach (var row in _progressionData)
            if (row.level == level)
                return row;
        return null;
    }

    /// <summary>
    /// The list is new but its entries are the rows' own objects. A parameter that several levels
    /// give appears once for each, not summed.
    /// </summary>
    public List<GeneratedBaseParameter> GetAllParameters() => [.. _progressionData.SelectMany(row => row.parameters)];

    public void FillRequiredItems()
    {
        if (_itemSO is null)
            return;
        foreach (var row in _progressionData)
        {
            // Emptying first keeps a second call from adding the same item twice. It also drops
            // item requirements the row had before, even if the row has no COUNT.
            row.ItemsRequired.Clear();
            // Takes the first COUNT of the row and cuts off its fraction, so 3.7 asks for 3
            // things.
            if (row.parameters.Find(parameter => parameter.BaseParameterSO.Type == BaseParameterType.COUNT) is { } count)
                row.ItemsRequired.Add(new(new GeneratedItemContainer(_itemSO, MathF.Truncate(count.Value.Value))));
        }
    }

    public void Check(Problems problems)
    {
        // Compares neighbours, so equal levels are reported as well: 1, 2, 2 fails at the third
        // row. A table of one row or none has nothing to compare.
        for (var i = 1; i < _progressionData.Count; i++)
            if (_progressionData[i].level <= _progressionData[i - 1].level)
                problems.Add($"level {_progressionData[i].level} comes after level {_progressionData[i - 1].level}: levels go up");
        // The pattern fails both when there is no level 1 and when its experience is 0. It is a
        // problem only if some row does ask for experience; a table without any passes.
        if (GetByLevel(1) is not { expirience: > 0 } && _progressionData.Exists(row => row.expirience > 0))
            problems.Add("nobody takes the first step: level 1 needs an \"expirience\" above 0");
    }
}
