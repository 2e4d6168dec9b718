/*
 * Turns the spawn steps of a level's logic graph into rows for a scroll view. Init stores the
 * level and its logic, UpdateInfo builds the rows through GetInfoData, and each row's Structure
 * carries a unit and a level that the node's Init reads back. Building the rows also sends the
 * distinct units out through OnUnitsEvent, so listeners hear of them only then.
 */
using System.Globalization;
using ENGINE;
using ENGINE.CANVAS;
using GAME.BEHAVIOUR.GAMEFLOW;

namespace GAME.WINDOWS;

/// <summary>Lists whom a level's flow brings, and how strong they are.</summary>
public sealed class UI_META_PANEL_MapLevel_Enemys : SceneComponent
{
    public SceneEvent OnInitEvent = new();

    /// <summary>Each of them once.</summary>
    public SceneEvent<List<UnitSO>> OnUnitsEvent = new();
    ScrollView _scrollView = null!;

    /// <summary>Friends.</summary>
    List<UnitSO> _exludeUnitSO = [];

    [NonSerialized] Level? _level;
    [NonSerialized] GameBehaviourSO? _levelLogicSO;

    public void Init(Level level)
    {
        (_level, _levelLogicSO) = (level, level.LevelSO?.LogicSO);
        OnInitEvent.Invoke();
    }

    public void UpdateInfo() => _scrollView.CreateNodes(GetInfoData(), null);

    /// <summary>A row for each step that brings somebody.</summary>
    public List<Structure> GetInfoData()
    {
        var (rows, units) = (new List<Structure>(), new List<UnitSO>());
        var placeLevel = PlaceLevel.In(_level?.LevelSO);
        foreach (var step in _levelLogicSO?.GetNodeByType<GB_Node_SPAWN_WorldUnit>() ?? [])
        {
            if (step.UnitSO is not { } unitSO || _exludeUnitSO.Contains(unitSO))
                continue;
            // Units are kept once, rows are not: two steps that spawn the same unit give two rows
            // but one entry in the event.
            if (!units.Contains(unitSO))
                units.Add(unitSO);
            var row = new Structure();
            row.Set(StructureKey.UNITSO, unitSO);
            row.Set(StructureKey.LEVEL, GetLevel(step) is > 0 and var level ? level : placeLevel);
            rows.Add(row);
        }
        OnUnitsEvent.Invoke(units);
        return rows;
    }

    /// <summary>What the steps after it make of somebody: the last branch decides. 0 leaves them to the place.</summary>
    public int GetLevel(GameBehaviourNodeSO node)
    {
        var level = 0;
        // Each child overwrites the result, even with 0: a settings child with NewLevel 5,
        // followed by a child that leads to no settings, ends in 0, and the row shows the place's
        // level. A settings node ends its branch; what follows it is not searched.
        foreach (var child in node.childrens)
            level = child is GB_Node_UNITS_WorldUnitSettings settings ? settings.NewLevel : GetLevel(child);
        return level;
    }
}

/// <summary>One of them.</summary>
public sealed class UI_META_NODE_MapLevel_Enemy_Node : SceneComponent
{
    Image? _icon;
    LocalizationText? _text_Name;
    LocalizationText? _text_Level;

    [NonSerialized] Structure? _structure;
    [NonSerialized] UnitSO? _unitSO;

    public void Init(object? data)
    {
        _structure = data as Structure;
        _unitSO = _structure?.Get(StructureKey.UNITSO) as UnitSO;
        // Without a unit the row keeps what it showed before.
        if (_unitSO is null)
            return;
        _icon?.Sprite = _unitSO.Icon;
        _text_Name?.Set(0, _unitSO.Title, false);
        _text_Level?.Set(0, _structure!.Get<int>(StructureKey.LEVEL).ToString("N0", CultureInfo.InvariantCulture), false);
    }
}
