using ENGINE;
using ENGINE.CANVAS;
using GAME.DATA;
using GAME.RPG.GROUPS;

namespace GAME.META.UI.CRAFT_WINDOW;

/// <summary>Lists the recipes that the player knows for one station, in their groups.</summary>
public sealed class META_UI_PANEL_CraftRecipes : FollowingPanel<CraftSchemeStorage>
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent<CraftScheme?> OnRecipeSelectedEvent = new();
    CraftSchemeStorageSO _craftSchemeStorageSO = null!;
    TreeView _treeView = null!;

    [NonSerialized] CraftSO? _craftSO;

    public void Init(CraftSO craftSO)
    {
        _craftSO = craftSO;
        Follow(_craftSchemeStorageSO.Storage);
        OnInitEvent.Invoke();
    }

    public override void UpdateInfo()
    {
        var tree = new DataTree<Structure>();
        var known = Shown?.Items.FindAll(scheme => BaseSO.IsEqual(scheme.CraftSchemeSO?.CraftSO, _craftSO)) ?? [];
        foreach (var group in known.GroupBy(static scheme => scheme.CraftSchemeSO!.GroupSO))
        {
            var branch = tree.Add(Row(group.Key, null));
            foreach (var scheme in group)
                branch.Add(Row(group.Key, scheme));
        }
        _treeView.CreateNodes(tree, OnSelect);
    }

    /// <summary>Tells its row that the window shows it.</summary>
    public void Mark(CraftScheme scheme) =>
        _treeView.Object.GetAllBelow<META_UI_TREENODE_RecipeNode>(alsoInactive: true).Find(row => row.CraftScheme?.SOID == scheme.SOID)?.OnShownEvent.Invoke();

    protected override void Listen(CraftSchemeStorage known) => known.OnCraftSchemeChangeEvent += UpdateInfo;
    protected override void Leave(CraftSchemeStorage known) => known.OnCraftSchemeChangeEvent -= UpdateInfo;

    /// <summary>A group is no recipe: what is chosen stays.</summary>
    void OnSelect(object? row)
    {
        if ((row as Structure)?.Get(StructureKey.CRAFTSCHEME) is CraftScheme scheme)
            OnRecipeSelectedEvent.Invoke(scheme);
    }

    static Structure Row(GroupSO groupSO, CraftScheme? scheme)
    {
        var row = new Structure();
        row.Set(StructureKey.GROUPSO, groupSO);
        if (scheme is not null)
            row.Set(StructureKey.CRAFTSCHEME, scheme);
        return row;
    }
}

/// <summary>A group of recipes.</summary>
public sealed class META_UI_TREENODE_RecipeGroup : SceneComponent
{
    LocalizationText _text_Header = null!;

    public void Init(object? data) => _text_Header.Set(0, ((data as Structure)?.Get(StructureKey.GROUPSO) as GroupSO)?.Title, false);
}

/// <summary>A recipe, named after what it makes.</summary>
public sealed class META_UI_TREENODE_RecipeNode : SceneComponent
{
    public SceneEvent<ItemContainer> OnItemInitEvent = new();
    public SceneEvent OnCraftEnabledEvent = new();

    /// <summary>The player can't make it yet. What it asks for stands in the recipe's short description.</summary>
    public SceneEvent OnCraftDisabledEvent = new();

    /// <summary>It is the one that the window is about now.</summary>
    public SceneEvent OnShownEvent = new();
    Image? _icon;
    LocalizationText? _text_Header;
    LocalizationText? _text_Tier;
    LocalizationText? _text_Condition;

    [NonSerialized] CraftScheme? _craftScheme;

    public CraftScheme? CraftScheme => _craftScheme;

    public void Init(object? data)
    {
        _craftScheme = (data as Structure)?.Get(StructureKey.CRAFTSCHEME) as CraftScheme;
        if (_craftScheme is not { } scheme || scheme.GetFirstOutput()?.ItemContainer is not { } made)
            return;
        _icon?.Sprite = made.ItemSO?.Icon;
        _text_Header?.Set(0, made.ItemSO?.Title, false);
        _text_Tier?.Set(0, $"{scheme.Stats.GetBaseResultValue(BaseParameterType.PRODUCTION_TIER)}", false);
        _text_Condition?.Set(0, scheme.CraftSchemeSO?.ShortDescription, false);
        OnItemInitEvent.Invoke(made);
        var canMake = scheme.CraftSchemeSO?.CraftSchemeConditionSO is not { } condition || (Units.Instance.CurrentUnit is { } unit && condition.IsCondition(unit));
        (canMake ? OnCraftEnabledEvent : OnCraftDisabledEvent).Invoke();
    }
}
