using ENGINE.CONTENT;
using GAME.CORE.GRAPHS;

namespace GAME.RPG.QUEST;

/// <summary>Makes quests of one kind, each with numbers of its own.</summary>
public sealed class QuestGeneratorSO : FlowGraphSO<QuestGeneratorNodeSO, QuestGeneratorSO>
{
    QuestSO _questSO = null!;
    UnitSO _questGiverSO = null!;

    /// <summary>Where they are meant to go.</summary>
    QuestsSO _questListSO = null!;

    [NonSerialized] bool _isAtWork;

    public QuestSO QuestSO => _questSO;
    public UnitSO QuestGiverSO => _questGiverSO;
    public QuestsSO QuestsSO => _questListSO;

    protected override string Kind => "Quest Generator tree";

    /// <summary>A new quest that is in no list yet. No step waits, so it is complete.</summary>
    public Quest Generate(Structure? data = null)
    {
        data ??= new();
        var quest = new Quest(_questSO) { QuestGiver = new(_questGiverSO) };
        data.Set(StructureKey.QUEST, quest);
        // No copy is needed, since nothing lasts longer than the call; but a step may ask for another quest of the kind.
        if (_isAtWork || rootNode is null)
            Clone()?.Run(data);
        else
            Run(data);
        return quest;
    }

    protected override void InitWithin(QuestGeneratorSO around) => Init(around.Data);

    void Init(Structure data)
    {
        data.Set(StructureKey.PARENT, this);
        Bind(data);
    }

    void Run(Structure data)
    {
        _isAtWork = true;
        try
        {
            Init(data);
            Execute();
        }
        finally
        {
            Dispose();
            _isAtWork = false;
        }
    }
}

/// <summary>A step in the making of a quest: it acts and goes on at once.</summary>
[Family("QG_Node_")]
public abstract class QuestGeneratorNodeSO : FlowNode<QuestGeneratorNodeSO, QuestGeneratorSO>
{
    /// <summary>The quest that is being made.</summary>
    protected Quest Quest => Data.Get<Quest>(StructureKey.QUEST)!;
}

/// <summary>Where the making of a quest begins.</summary>
[Root]
public sealed class QuestGeneratorRootNode : QuestGeneratorNodeSO
{
    public override string Title => "Root node";
    public override void Execute() => ExecuteNext();
}
