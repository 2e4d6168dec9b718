using ENGINE.DRAWING;
using GAME.BEHAVIOUR.GAMEFLOW;

namespace GAME.LEVELS;

/// <summary>A place to play in: its scene, what is put into it, what it is worth.</summary>
public sealed class LevelSO : LocalizationSO
{
    public enum LevelState { HIDDEN, CLOSED, READY_TO_OPEN, OPENED, READY_TO_COMPLETE, COMPLETE }

    Sprite? _icon;
    SceneSO? _sceneSO;
    int _difficultLevel;
    LevelState _defaultState;

    /// <summary>Several ways to fill the scene.</summary>
    List<LevelObjectGroupSO> _levelObjectsGroup = [];
    List<GeneratedBaseParameter> _parameters = [];
    List<RequirementLevel> _requirementLevels = [];
    List<GeneratedReward> _rewards = [];

    /// <summary>The first of them is given when the level is first finished.</summary>
    List<GeneratedReward> _rewardOneTime = [];

    public Sprite? Icon { get => _icon; set => _icon = value; }
    public SceneSO? SceneSO { get => _sceneSO; set => _sceneSO = value; }
    public int DifficultLevel { get => _difficultLevel; set => _difficultLevel = value; }
    public LevelState DefaultState { get => _defaultState; set => _defaultState = value; }
    public List<LevelObjectGroupSO> LevelObjectsGroup => _levelObjectsGroup;
    public List<GeneratedBaseParameter> Parameters => _parameters;
    public List<RequirementLevel> RequirementLevels => _requirementLevels;
    public List<GeneratedReward> Rewards => _rewards;
    public List<GeneratedReward> RewardOneTime => _rewardOneTime;

    /// <summary>What is told of a level from afar is read from the first way to fill it, and the first graph of that.</summary>
    public LevelObjectSO? FirstFillingSO => _levelObjectsGroup.FirstOrDefault()?.Group.FirstOrDefault();
    public GameBehaviourSO? LogicSO => FirstFillingSO?.GameBehavioursSO.FirstOrDefault();

    /// <summary>The level of the running scene.</summary>
    public static LevelSO? GetCurrent() => SceneSO.GetCurrent() is { } sceneSO
        ? GameResources.GetResourceList<LevelSO>().FindLast(levelSO => IsEqual(levelSO._sceneSO, sceneSO))
        : null;

    public static LevelSO? Get(string ID) => GameResources.GetData<LevelSO>(ID);
}

/// <summary>Levels that are shown together.</summary>
public sealed class LevelGroupsSO : BaseSO
{
    List<Sprite> _icons = [];
    TimedValueSO? _timedValueSO;
    List<LevelSO> _levelsSO = [];
    List<PropertySO> _propertys = [];

    public List<Sprite> Icons => _icons;
    public Sprite? Icon => _icons.FirstOrDefault();
    public TimedValueSO? TimedValueSO => _timedValueSO;
    public List<LevelSO> Levels => _levelsSO;
    public List<PropertySO> Propertys => _propertys;

    public bool HasProperty(PropertySO? propertySO) => _propertys.Exists(property => IsEqual(property, propertySO));
}
