/*
 * Gathers the items to be found in a level from two sources: what its units carry, and what the
 * unit settings steps in its logic hold. One Init stores the level in silence, the other stores
 * the units and fires OnInitEvent, so the level has to be there first if rows are built on that
 * event. UpdateInfo fills the scroll view from GetInfoData, which also sends the plain items to
 * OnItemsEvent; each row's node reads its item and owner back from the Structure.
 */
using ENGINE;
using ENGINE.CANVAS;
using GAME.BEHAVIOUR.GAMEFLOW;

namespace GAME.WINDOWS;

/// <summary>Lists what those who live in a level carry, and how likely they do.</summary>
public sealed class UI_META_PANEL_MapLevel_Loot : SceneComponent
{
    /// <summary>It knows who lives there.</summary>
    public SceneEvent OnInitEvent = new();
    public SceneEvent<List<ItemSO>> OnItemsEvent = new();
    ScrollView _scrollView = null!;

    [NonSerialized] Level? _level;
    [NonSerialized] GameBehaviourSO? _levelLogicSO;
    [NonSerialized] List<UnitSO> _unitSOList = [];

    public void Init(Level level) => (_level, _levelLogicSO) = (level, level.LevelSO?.LogicSO);

    public void Init(List<UnitSO> unitSOList)
    {
        _unitSOList = unitSOList;
        OnInitEvent.Invoke();
    }

    public void UpdateInfo() => _scrollView.CreateNodes(GetInfoData(), null);

    /// <summary>Each thing once, as the first one has it.</summary>
    public List<Structure> GetInfoData()
    {
        List<(GeneratedItemContainer Item, UnitSO? Owner)> all = [.. _unitSOList.SelectMany(static unitSO => unitSO.Items.Select(item => (item, (UnitSO?)unitSO)))];
        if (_levelLogicSO is not null)
            all.AddRange(_levelLogicSO.GetNodeByType<GB_Node_UNITS_WorldUnitSettings>().SelectMany(static step => step.Items.Select(static item => (item, (UnitSO?)null))));
        // The first find of an ID wins, and carried items come before those of the steps. If unit
        // A carries an item that a settings step holds too, one row remains, with A as owner and
        // A's container for the chance.
        var found = all.DistinctBy(static find => find.Item.ItemSO.ID).ToList();
        OnItemsEvent.Invoke(found.ConvertAll(static find => find.Item.ItemSO));
        return found.ConvertAll(static find =>
        {
            var row = new Structure();
            row.Set(StructureKey.GENERATED_ITEM, find.Item);
            row.Set(StructureKey.UNIT, find.Owner);
            return row;
        });
    }
}

/// <summary>One of these things.</summary>
public sealed class UI_META_NODE_MapLevel_Loot_Node : SceneComponent
{
    Image? _icon;
    LocalizationText? _text_Name;
    LocalizationText? _text_Chance;

    /// <summary>Who carries it.</summary>
    LocalizationText? _text_Owner;

    [NonSerialized] Structure? _structure;
    [NonSerialized] GeneratedItemContainer? _generatedItem;

    public void Init(object? data)
    {
        _structure = data as Structure;
        _generatedItem = _structure?.Get(StructureKey.GENERATED_ITEM) as GeneratedItemContainer;
        if (_generatedItem is null)
            return;
        _icon?.Sprite = _generatedItem.ItemSO.Icon;
        _text_Name?.Set(0, _generatedItem.ItemSO.Title, false);
        // Items from settings steps have no owner, so the name is blanked rather than left from
        // earlier data.
        _text_Owner?.Set(0, (_structure?.Get(StructureKey.UNIT) as UnitSO)?.Title ?? "", false);
        _text_Chance?.Set(0, ItemData.ChanceOf(_generatedItem), false);
    }
}
