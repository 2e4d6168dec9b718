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

    /// <summary>Whoever comes several times, each time as strong, has one row.</summary>
    public List<Structure> GetInfoData()
    {
        var (rows, units, known) = (new List<Structure>(), new List<UnitSO>(), new HashSet<(UnitSO, int)>());
        var placeLevel = PlaceLevel.In(_level?.LevelSO);
        foreach (var step in _levelLogicSO?.GetNodeByType<GB_Node_SPAWN_WorldUnit>() ?? [])
        {
            if (step.UnitSO is not { } unitSO || _exludeUnitSO.Contains(unitSO))
                continue;
            if (!units.Contains(unitSO))
                units.Add(unitSO);
            var level = GetLevel(step) is > 0 and var given ? given : placeLevel;
            if (!known.Add((unitSO, level)))
                continue;
            var row = new Structure();
            row.Set(StructureKey.UNITSO, unitSO);
            row.Set(StructureKey.LEVEL, level);
            rows.Add(row);
        }
        OnUnitsEvent.Invoke(units);
        return rows;
    }

    /// <summary>What the steps after it make of somebody; the last one that gives a level decides, and 0 means that none does.</summary>
    public int GetLevel(GameBehaviourNodeSO node)
    {
        var level = 0;
        foreach (var child in node.childrens)
            if (child is GB_Node_UNITS_WorldUnitSettings { NewLevel: > 0 and var given })
                level = given;
            // What follows another one's coming is meant for them.
            else if (child is not GB_Node_SPAWN_WorldUnit && GetLevel(child) is > 0 and var later)
                level = later;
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
        if (_unitSO is null)
            return;
        _icon?.Sprite = _unitSO.Icon;
        _text_Name?.Set(0, _unitSO.Title, false);
        _text_Level?.Set(0, _structure!.Get<int>(StructureKey.LEVEL).ToString("N0", CultureInfo.InvariantCulture), false);
    }
}
