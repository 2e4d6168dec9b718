/*
 * Picks out of the player's quests those that concern one level and shows a row for each. Three
 * Init overloads bring in the level, its units and its items; only the one with the level fires
 * OnInitEvent, and the two lists count only if they arrive before UpdateInfo runs. GetInfoData
 * filters the quests through IsHere, and each row's node reads its quest back from the Structure.
 */
using ENGINE;
using ENGINE.CANVAS;
using GAME.BEHAVIOUR.GAMEFLOW;

namespace GAME.WINDOWS;

/// <summary>Lists the player's quests that lead to a level, or want somebody or something that is found there.</summary>
public sealed class UI_META_PANEL_MapLevel_Quests : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    ScrollView _scrollView = null!;
    List<QuestsSO> _questsSO = [];

    [NonSerialized] Level? _level;
    [NonSerialized] GameBehaviourSO? _levelLogicSO;
    [NonSerialized] List<UnitSO> _unitSOList = [];
    [NonSerialized] List<ItemSO> _itemSOList = [];

    public void Init(Level level)
    {
        (_level, _levelLogicSO) = (level, level.LevelSO?.LogicSO);
        OnInitEvent.Invoke();
    }

    public void Init(List<UnitSO> unitSOList) => _unitSOList = unitSOList;
    public void Init(List<ItemSO> itemSOList) => _itemSOList = itemSOList;

    public void UpdateInfo() => _scrollView.CreateNodes(GetInfoData(), null);

    public List<Structure> GetInfoData() => _questsSO.SelectMany(Quests.Get).Where(IsHere).Select(static quest =>
    {
        var row = new Structure();
        row.Set(StructureKey.QUEST, quest);
        return row;
    }).ToList();

    /// <summary>
    /// One match is enough, tested in this order: a step that names this level, a kill step whose
    /// generated unit is among the units here, an item step with a wanted container that isn't
    /// empty and whose item is found here. With no units or items handed in, only the first can
    /// match. A quest without QuestSO is left out.
    /// </summary>
    bool IsHere(Quest quest) => quest.QuestSO is { } questSO
        && (questSO.GetNodeByType<Q_Node_LEVELS_IsLevel>().Exists(step => BaseSO.IsEqual(step.LevelSO, _level?.LevelSO))
            || questSO.GetNodeByType<Q_Node_PLAYER_KillEnemy>().Exists(step => step.GetGeneratedUnit(quest) is { } wanted && _unitSOList.Exists(unitSO => unitSO.ID == wanted.SOID))
            || questSO.GetNodeByType<Q_Node_PLAYER_HasItemInInventory>().Exists(step => step.GetItemContainers(quest)
                .Exists(wanted => !ItemContainer.IsTotalEmpty(wanted) && _itemSOList.Exists(itemSO => itemSO.ID == wanted.SOID))));
}

/// <summary>One of them, with the face of whoever gave it.</summary>
public sealed class UI_META_NODE_MapLevel_Quest_Node : SceneComponent
{
    Image? _icon;
    LocalizationText? _text_Name;

    [NonSerialized] Structure? _structure;
    [NonSerialized] Quest? _quest;

    public void Init(object? data)
    {
        _structure = data as Structure;
        _quest = _structure?.Get(StructureKey.QUEST) as Quest;
        // If the lookup gives no unit or no icon, the quest's own icon stands in.
        _icon?.Sprite = UnitSO.Get(_quest?.QuestGiver?.SOID)?.Icon ?? _quest?.QuestSO?.Icon;
        _text_Name?.Set(0, _quest?.QuestSO?.Title, false);
    }
}
