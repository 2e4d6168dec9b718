using ENGINE;
using ENGINE.CONTENT;
using ENGINE.DRAWING;
using GAME.BEHAVIOUR.TREE;
using GAME.RPG.VISUAL;

namespace GAME.RPG.UNIT;

/// <summary>What a new unit starts with.</summary>
public sealed class UnitSO : LocalizationSO, IChecked
{
    List<Sprite> _icons = [];
    List<VisualObjectSO> _visuals = [];
    TeamSO? _teamSO;

    /// <summary>How it behaves once it has a body.</summary>
    BehaviourTreeSO? _AI;

    /// <summary>The name of each one; without it they are called like their kind.</summary>
    LocalizationTextData _name = new();
    List<GeneratedBaseParameter> _parameters = [];

    /// <summary>What equipment gives to its bearer. Without it equipment never changes the unit.</summary>
    ParameterExchangerSO? _equipmentToUnitParameters;
    bool _unlimitedStorageSlots;
    EquipmentGeneratorSO? _equipmentGeneratorSO;
    List<GeneratedSpecialization> _specializations = [];
    List<PropertySO> _propertys = [];
    List<SkillSO> _skills = [];

    /// <summary>Pickups that it leaves behind.</summary>
    List<WorldBonusSO> _bonuses = [];

    /// <summary>What whoever defeats it gets.</summary>
    List<RewardSO> _rewards = [];
    List<GeneratedItemContainer> _items = [];

    /// <summary>The item that stands for it in a bag.</summary>
    ItemSO? _unitAsItemSO;
    ProgressionSO? _progressionSO;
    int _startLevel = -1;
    StatisticsSO? _statisticsSO;

    /// <summary>Whoever is asked for these takes it for one of them: an old wolf is a wolf.</summary>
    UnitSO? _countsAs;

    public List<Sprite> Icons => _icons;
    public Sprite? Icon => _icons.FirstOrDefault();
    public List<VisualObjectSO> Visuals => _visuals;
    public VisualObjectSO? DefaultVisual => _visuals.FirstOrDefault();
    public TeamSO? TeamSO => _teamSO;
    public BehaviourTreeSO? AI => _AI;
    public List<GeneratedBaseParameter> BasicParameters => _parameters;
    public ParameterExchangerSO? EquipmentToUnitParameters => _equipmentToUnitParameters;
    public bool UnlimitedStorageSlots => _unlimitedStorageSlots;
    public EquipmentGeneratorSO? Equipment => _equipmentGeneratorSO;
    public List<GeneratedSpecialization> Specializations => _specializations;
    public List<PropertySO> Propertys => _propertys;
    public List<SkillSO> BasicSkills => _skills;
    public List<WorldBonusSO> Bonuses => _bonuses;
    public List<RewardSO> Rewards => _rewards;
    public List<GeneratedItemContainer> Items => _items;
    public ItemSO? UnitAsItemSO => _unitAsItemSO;
    public ProgressionSO? Progression => _progressionSO;
    public int StartLevel => _startLevel;
    public StatisticsSO? StatisticsSO => _statisticsSO;
    public UnitSO? CountsAs => _countsAs;

    public static UnitSO? Get(string? ID) => GameResources.GetData<UnitSO>(ID);

    public static UnitSO? GetByItemSO(ItemSO? itemSO) =>
        GameResources.GetResourceList<UnitSO>().Find(unitSO => IsEqual(unitSO._unitAsItemSO, itemSO));

    public string GetName() => _name.Text is { Length: > 0 } name ? name : Title;
    public bool HasProperty(PropertySO? propertySO) => propertySO is not null && HasProperty(propertySO.ID);
    public bool HasProperty(string ID) => _propertys.Exists(property => property.ID == ID);

    public void Check(Problems problems)
    {
        if (_items.Count > 0 && !_unlimitedStorageSlots && !Has(BaseParameterType.STORAGE_SLOT))
            problems.Add("there is no room for its items: add STORAGE_SLOT to its parameters");
        if (_progressionSO is not null && !(Has(BaseParameterType.LEVEL) && Has(BaseParameterType.EXPIRIENCE)))
            problems.Add("it takes no experience: add \"LEVEL: 1\" and \"EXPIRIENCE: 0\" to its parameters");
        if (_AI is not null)
            CheckBody(_AI, problems);
    }

    /// <summary>Which of the bodies it gets isn't said here, but some must have what its tree looks for, or its looks.</summary>
    void CheckBody(BehaviourTreeSO tree, Problems problems)
    {
        var actions = Actions(tree).ToList();
        if (Has(BaseParameterType.HEALTH) && !actions.Exists(Wakes) && Content.All<BehaviourTreeSO>().Any(other => Actions(other).Any(Wakes)))
            problems.Add("nobody can strike it, since its tree never says that it lives: begin it with \"PLAYER_SetIsAlive: {value: true}\"");
        var bodies = Content.All<Template>().Select(template => template.Get<WorldUnit>()?.Object).OfType<SceneObject>().ToList();
        if (bodies.Count == 0)
            return;
        bodies.AddRange(_visuals.Select(looks => looks.Template?.Object).OfType<SceneObject>());
        var tags = bodies.SelectMany(body => body.GetAllBelow<TagObject>(alsoInactive: true)).Select(part => part.TagSO).ToHashSet();
        foreach (var action in actions)
            if (action is { BodyTag: { } tag } && !tags.Contains(tag))
                problems.Add($"{action.GetType().Name} of its tree looks for a part of its body tagged {tag.Name}: there is none");
    }

    static IEnumerable<BehaviourActionSO?> Actions(BehaviourTreeSO tree) =>
        tree.WithAllWithin().SelectMany(within => within.nodes).OfType<IActionNode>().Select(node => node.ActionSO);

    static bool Wakes(BehaviourActionSO? action) => action is ACTION_PLAYER_SetIsAlive { Value: true };

    bool Has(BaseParameterType type) => _parameters.Exists(parameter => parameter.BaseParameterSO.Type == type);
}
