using System.Globalization;
using ENGINE;
using ENGINE.CONTENT;
using ENGINE.DRAWING;
using GAME.CORE.GRAPHS;

namespace GAME.RPG.QUEST;

public enum QuestParameterType { FLOAT, INT, GENERATED_UNIT, REWARDS, ITEMS }

/// <summary>A value of a quest: where it lies in the quest's bag, and how its texts show it. A generator also draws it.</summary>
public sealed class QuestParameter
{
    /// <summary>The text that tells of it writes this in braces.</summary>
    public string ID = "";
    public QuestParameterType type;
    public RangeFloatValue valueFloat = new();
    public RangeIntValue valueInt = new();
    public GeneratedUnit? _generatedUnit;
    public List<GeneratedSerializedReward> _rewards = [];
    public List<GeneratedItemContainer> _generatedItems = [];
    public Color _valueColor = Color.White;
}

/// <summary>A quest as the content writes it. Each running quest works on a copy of the graph.</summary>
public sealed class QuestSO : FlowGraphSO<QuestNodeSO, QuestSO>
{
    /// <summary>Which steps the quest's text tells of.</summary>
    public enum QuestDescriptionVisibilityType { FULL, TO_SAVE_POINT, FROM_SAVE_POINT }

    /// <summary>Whether the player may drop it.</summary>
    public enum QuestDeleteConditionType { CAN_NOT_DELETE, CAN_BE_DELETE }

    /// <summary>Its runner, with a QuestTree. Graphs that only stand within others need none.</summary>
    Template? _prefab;
    Sprite? _icon;
    QuestDescriptionVisibilityType _descriptionVisibility;
    QuestDeleteConditionType _questDeleteConditionType;

    /// <summary>Whoever uses such a thing gets the quest.</summary>
    ItemSO? _itemSO;
    List<QuestParameter> _parameters = [];
    int _difficult;

    public Template? Prefab => _prefab;
    public Sprite? Icon => _icon;
    public QuestDescriptionVisibilityType DescriptionType => _descriptionVisibility;
    public QuestDeleteConditionType QuestDeleteType => _questDeleteConditionType;
    public ItemSO? ItemSO => _itemSO;
    public List<QuestParameter> Parameters => _parameters;
    public int Difficult => _difficult;

    protected override string Kind => "Quest tree";

    /// <summary>A run that was saved within a sub-graph begins at its own root, and the sub-graph goes on where it was.</summary>
    protected override bool LooksWithin => false;

    public static QuestSO? Get(string ID) => GameResources.GetData<QuestSO>(ID);
    public static QuestSO? GetByItemSO(ItemSO itemSO) => GameResources.GetResourceList<QuestSO>().Find(quest => IsEqual(quest._itemSO, itemSO));

    /// <summary>Asks the managers of a list to remove a quest; without a list, all of them.</summary>
    public static void RemoveQuest(Quest quest, QuestsSO? questsSO) => GameEventsSystem.Trigger(new EVENT_Quest_Remove(quest, questsSO));

    /// <summary>One without a title works behind the scenes, perhaps for ever.</summary>
    public override void Check(Problems problems)
    {
        base.Check(problems);
        if (_prefab is not null && Title != "")
            new QuestCheck(this, problems).Run();
    }

    /// <summary>Binds a copy to the bag of its run, until the runner's life ends.</summary>
    public void Init(Structure data, Lifetime? runner = null)
    {
        data.Set(StructureKey.PARENT, this);
        Bind(data, runner);
    }

    protected override void InitWithin(QuestSO around) => Init(around.Data);

    /// <summary>The full description, with the values that the quest holds.</summary>
    public string GetQuestDescriptionWithParameters(Quest quest)
    {
        var text = FullDescription;
        foreach (var parameter in _parameters)
            if (text.Contains($"{{{parameter.ID}}}") && TextOf(parameter, quest.Data) is { } value)
                text = text.Replace($"{{{parameter.ID}}}", value);
        return text;
    }

    /// <summary>What all steps tell.</summary>
    public string GetQuestFullDescription(Quest quest) => GetDescriptionRecursive(quest, rootNode?.childrens, false, false);

    /// <summary>What the steps tell that hang side by side at the root, up to the last save point.</summary>
    public string GetQuestDescriptionToSavePoint(Quest quest) => GetDescriptionRecursive(quest, rootNode?.childrens, false, true);

    /// <summary>What the steps tell between the last save point and the next ones.</summary>
    public string GetQuestDescriptionFromSavePoint(Quest quest) =>
        GetDescriptionRecursive(quest, GetNodeByGUID(quest.LastSavePointGUID)?.childrens, true, false);

    /// <summary>The texts of the steps and of all below them. Steps that several branches lead to tell theirs once.</summary>
    public string GetDescriptionRecursive(Quest quest, List<QuestNodeSO>? steps, bool untilNextSavePoint, bool untilLastSavePoint) =>
        Describe(quest, steps, untilNextSavePoint, untilLastSavePoint, new(ReferenceEqualityComparer.Instance));

    static string Describe(Quest quest, List<QuestNodeSO>? steps, bool untilNextSavePoint, bool untilLastSavePoint, HashSet<QuestNodeSO> told)
    {
        var text = "";
        foreach (var step in steps ?? [])
        {
            if ((untilNextSavePoint && step is Q_Node_QUESTS_SavePoint) || (untilLastSavePoint && step.guid == quest.LastSavePointGUID))
                break;
            if (!told.Add(step))
                continue;
            var own = step.GetDescription(quest);
            text += text != "" && own != "" ? "\r\n" + own : own;
            text += Describe(quest, step.childrens, untilNextSavePoint, false, told);
        }
        return text;
    }

    /// <summary>None where the quest has no such value.</summary>
    static string? TextOf(QuestParameter parameter, Structure data) => (parameter.type, data.Get(parameter.ID)) switch
    {
        (QuestParameterType.REWARDS, List<GeneratedSerializedReward> rewards) =>
            Lines(parameter, RewardsManager.GetRewardsInfo(rewards).Select(reward => (reward.title, reward.amount))),
        (QuestParameterType.ITEMS, List<ItemContainer> items) => Lines(parameter, items.Select(item => (item.ItemSO?.Title ?? "", item.Amount))),
        (_, GeneratedUnit unit) => Line(parameter, unit.UnitSO?.Title ?? "", unit.Value),
        (_, { } value) => Convert.ToString(value, CultureInfo.InvariantCulture),
        _ => null,
    };

    static string Lines(QuestParameter parameter, IEnumerable<(string Title, float Amount)> entries) =>
        "\r\n" + string.Concat(entries.Select(entry => Line(parameter, entry.Title, entry.Amount)));

    static string Line(QuestParameter parameter, string title, float amount) =>
        $"{title} - {TextUtils.Color(amount.ToString(CultureInfo.InvariantCulture), parameter._valueColor)}";
}
