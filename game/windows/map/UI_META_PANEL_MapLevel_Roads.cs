/*
 * Shows which levels can be reached from one level, read from the LevelSO of the
 * GB_Node_LEVELS_SetLevelSOToData steps in its logic. Init stores the level and that logic,
 * UpdateInfo then builds the rows, and each node reads its LevelSO back for icon and title.
 */
using ENGINE;
using ENGINE.CANVAS;
using GAME.BEHAVIOUR.GAMEFLOW;

namespace GAME.WINDOWS;

/// <summary>Lists where one gets to from a level on foot.</summary>
public sealed class UI_META_PANEL_MapLevel_Roads : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    ScrollView _scrollView = null!;

    [NonSerialized] Level? _level;
    [NonSerialized] GameBehaviourSO? _levelLogicSO;

    public void Init(Level level)
    {
        (_level, _levelLogicSO) = (level, level.LevelSO?.LogicSO);
        OnInitEvent.Invoke();
    }

    public void UpdateInfo() => _scrollView.CreateNodes(GetInfoData(), null);

    /// <summary>
    /// Distinct works on the LevelSO before rows are made, so two steps that lead to the same level
    /// give one row. A level without logic gives an empty list.
    /// </summary>
    public List<Structure> GetInfoData() =>
        (_levelLogicSO?.GetNodeByType<GB_Node_LEVELS_SetLevelSOToData>() ?? []).Select(static step => step.LevelSO).Distinct().Select(static levelSO =>
        {
            var row = new Structure();
            row.Set(StructureKey.LEVELSO, levelSO);
            return row;
        }).ToList();
}

/// <summary>One of these levels.</summary>
public sealed class UI_META_NODE_MapLevel_Road_Node : SceneComponent
{
    Image? _icon;
    LocalizationText? _text_Name;

    [NonSerialized] Structure? _structure;
    [NonSerialized] LevelSO? _levelSO;

    public void Init(object? data)
    {
        _structure = data as Structure;
        _levelSO = _structure?.Get(StructureKey.LEVELSO) as LevelSO;
        _icon?.Sprite = _levelSO?.Icon;
        _text_Name?.Set(0, _levelSO?.Title, false);
    }
}
