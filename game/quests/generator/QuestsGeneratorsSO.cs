using ENGINE.CONTENT;

namespace GAME.RPG.QUEST;

/// <summary>Kinds of quests from which somebody draws, such as a notice board.</summary>
public sealed class QuestsGeneratorsSO : BaseSO
{
    List<QuestGeneratorStruct> _generatorsData = [];

    public List<QuestGeneratorStruct> QuestGeneratorsData => _generatorsData;
}

/// <summary>One of these kinds: how often it is drawn, and from when on.</summary>
[Row("questGeneratorSO", "chance")]
public sealed class QuestGeneratorStruct
{
    public QuestGeneratorSO questGeneratorSO = null!;

    /// <summary>Against the others.</summary>
    public float chance = 1;
    public bool checkLevelCondition;
    public RequirementLevel requirementLevel = new();
    public bool checkKeyPointCondition;
    public RequirementKeyPoint requirementKeyPoint = new();

    public bool IsConditionMet() =>
        (!checkLevelCondition || requirementLevel.IsConditionsMet()) && (!checkKeyPointCondition || requirementKeyPoint.IsConditionsMet());
}
