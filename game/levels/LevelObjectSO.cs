using ENGINE.CONTENT;
using ENGINE.DRAWING;
using GAME.BEHAVIOUR.GAMEFLOW;

namespace GAME.LEVELS;

/// <summary>One way to fill a level: what stands in it, and what happens.</summary>
public sealed class LevelObjectSO : LocalizationSO
{
    List<Sprite> _icons = [];
    List<Template> _levelObjects = [];
    List<GeneratedBaseParameter> _parameters = [];

    /// <summary>What there is to do in it, for one visit.</summary>
    List<QuestGeneratorSO> _questsSO = [];
    List<RewardsSO> _rewards = [];
    List<GameBehaviourSO> _gameBehavioursSO = [];

    public List<Sprite> Icons => _icons;
    public Sprite? Icon => _icons.FirstOrDefault();
    public List<Template> LevelObjectsRef => _levelObjects;
    public List<GeneratedBaseParameter> Parameters => _parameters;
    public List<QuestGeneratorSO> Quests => _questsSO;
    public List<RewardsSO> Rewards => _rewards;
    public List<GameBehaviourSO> GameBehavioursSO => _gameBehavioursSO;

    public GeneratedBaseParameter? Get(BaseParameterType type) => _parameters.Find(parameter => parameter.BaseParameterSO.Type == type);

    /// <summary>Drawn anew at each question.</summary>
    public BaseParameter? GetParameter(BaseParameterType type) => Get(type)?.Generate();
}

/// <summary>Ways to fill a level of which one is chosen.</summary>
public sealed class LevelObjectGroupSO : LocalizationSO
{
    List<LevelObjectSO> _group = [];
    List<RewardsSO> _rewards = [];

    public List<LevelObjectSO> Group => _group;
    public List<RewardsSO> Rewards => _rewards;
}
