using ENGINE.CONTENT;
using ENGINE.DRAWING;
using GAME.RPG.CATEGORYS;
using GAME.RPG.GROUPS;
using GAME.RPG.VISUAL;

namespace GAME.ITEMS.MODEL;

public enum ItemType { NONE, RESOURCE, EQUIPMENT, KNOWLEDGE, RECIPE, CONSUMABLE }

/// <summary>A kind of items, as lists and filters know it.</summary>
public sealed class ItemTypeSO : LocalizationSO
{
    Sprite? _icon;
    ItemType _type;

    public Sprite? Icon => _icon;
    public ItemType Type => _type;
}

/// <summary>What an item is, before there is one.</summary>
public sealed class ItemSO : LocalizationSO, IChecked
{
    List<Sprite> _icons = [];

    /// <summary>How it lies in the world and in a hand; each item keeps to one of them.</summary>
    List<VisualObjectSO> _prefabs = [];
    ItemTypeSO? _typeSO;

    /// <summary>What one can do with it.</summary>
    List<ItemUseBaseSO> _useLogicSO = [];

    /// <summary>A table of stack sizes that goes before its own.</summary>
    ItemStacksSO? _itemStackSO;
    float _maxStack = 1e9f;
    PriceStruct _priceStruct = new();
    GroupSO? _groupSO;
    CategorySO? _categorySO;
    List<GeneratedParametersSO> _globalParameters = [];
    List<GeneratedBaseParameter> _individualParameters = [];
    List<RewardSO> rewards = [];
    List<BuffDebuffSO> _buffDebuffSO = [];
    List<SkillSO> _skills = [];
    List<PropertySO> _propertys = [];
    ProgressionSO? _progressionSO;

    public List<Sprite> Icons => _icons;
    public Sprite? Icon => _icons.FirstOrDefault();
    public List<VisualObjectSO> Prefabs => _prefabs;
    public VisualObjectSO? Prefab => _prefabs.FirstOrDefault();
    public ItemTypeSO? TypeSO => _typeSO;
    public List<ItemUseBaseSO> UseLogicSO => _useLogicSO;
    public ItemStacksSO? ItemStacksSO => _itemStackSO;
    public PriceStruct PriceStruct => _priceStruct;
    public GroupSO? GroupSO => _groupSO;
    public CategorySO? CategorySO => _categorySO;
    public List<RewardSO> Rewards => rewards;
    public List<BuffDebuffSO> BuffDebuffSO => _buffDebuffSO;
    public List<SkillSO> SkillsSO => _skills;
    public List<PropertySO> Propertys => _propertys;
    public ProgressionSO? ProgressionSO => _progressionSO;

    public float MaxStack => _itemStackSO?.MaxStack(this, _maxStack) ?? _maxStack;

    /// <summary>What the numbers of a new item are drawn from.</summary>
    public List<GeneratedBaseParameter> BaseParameters =>
        [.. _globalParameters.SelectMany(shared => shared.GeneratedParameters).Concat(_individualParameters).Select(parameter => parameter.Copy())];

    public static ItemSO? Get(string? ID) => GameResources.GetData<ItemSO>(ID);

    public bool HasProperty(PropertySO? propertySO) => propertySO is not null && HasProperty(propertySO.ID);
    public bool HasProperty(string ID) => _propertys.Exists(property => property.ID == ID);

    /// <summary>The looks of that number, else the first.</summary>
    public VisualObjectSO? GetPrefab(int index) => _prefabs.ElementAtOrDefault(index) ?? Prefab;

    /// <summary>The icon of that number, else the first.</summary>
    public Sprite? GetIcon(int index) => _icons.ElementAtOrDefault(index) ?? Icon;

    public void Check(Problems problems)
    {
        if (_progressionSO is not null && !BaseParameters.Exists(parameter => parameter.BaseParameterSO.Type == BaseParameterType.LEVEL))
            problems.Add("it never grows: add \"LEVEL: 0\" to its parameters, and \"EXPIRIENCE: 0\" if it learns by itself");
    }
}
