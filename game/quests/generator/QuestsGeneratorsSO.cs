using ENGINE;
using ENGINE.CONTENT;

namespace GAME.RPG.QUEST;

/// <summary>Kinds of quests from which somebody draws, such as a notice board.</summary>
public sealed class QuestsGeneratorsSO : BaseSO
{
    List<QuestGeneratorStruct> _generatorsData = [];

    public List<QuestGeneratorStruct> QuestGeneratorsData => _generatorsData;

    /// <summary>A quest of each kind that has come so far, the likelier kinds more often, until there are so many.</summary>
    public List<Quest> Draw(int most)
    {
        var drawn = new List<Quest>();
        for (var left = _generatorsData.FindAll(static kind => kind.IsConditionMet()).OrderBy(static kind => kind.chance).ToList(); left.Count > 0 && drawn.Count < most;)
        {
            var index = GameRandom.GetRandomChanceIndex([.. left.Select(static kind => Maths.ToInt(kind.chance * 100))]);
            drawn.Add(left[index].questGeneratorSO.Generate());
            left.RemoveAt(index);
        }
        return drawn;
    }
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
