using ENGINE;
using ENGINE.CONTENT;
using ENGINE.GRAPHS;
using GAME.CORE.GRAPHS;

namespace GAME.RPG.QUEST;

/// <summary>
/// A step of a quest. The graph's bag (`Data`) lasts as long as this run; what must outlive it, like a count, lies in the
/// quest's own (`Quest.Data`), and whoever writes there calls `Quest.UpdateQuest`.
/// </summary>
[Family("Q_Node_")]
public abstract class QuestNodeSO : FlowNode<QuestNodeSO, QuestSO>
{
    [NonSerialized] Quest? _quest;

    /// <summary>The quest that runs.</summary>
    protected Quest Quest => _quest!;

    public override void Init(QuestSO parent)
    {
        _quest = parent.Data.Get<Quest>(StructureKey.QUEST);
        base.Init(parent);
    }

    /// <summary>The quest is over with this step.</summary>
    public virtual bool EndsQuest => false;

    /// <summary>It goes on when something happens, which it can't hear once the quest is over.</summary>
    public virtual bool WaitsForNews => false;

    /// <summary>It acts wherever the player is. A quest may go on in any scene, so after each save point it must first ask for the level.</summary>
    public virtual bool NeedsPlace => false;

    /// <summary>What the step adds to the quest's text. Asked on the authored step, too: it reads the quest that it is given, and writes nothing.</summary>
    public virtual string GetDescription(Quest quest) => "";

    /// <summary>What another step has put into the graph's bag; none, and a line in the log, where it isn't there.</summary>
    protected T? Find<T>(string key, string? speaker = null) where T : class
    {
        if (Data.Get(key) is T found)
            return found;
        GameLog.Log($"{speaker ?? GetType().Name}: {(Data.Contain(key) ? "No data in parameter" : "Data dont contain parameter")}: {key}");
        return null;
    }

    /// <summary>What is drawn once for a quest, and is the same in each of its runs.</summary>
    protected T Once<T>(string key, Func<T> draw)
    {
        if (!Quest.Data.Contain(key))
            Quest.Data.Set(key, draw());
        return Quest.Data.Get<T>(key)!;
    }

    /// <summary>
    /// Goes on after some seconds of game time, also when the quest has been completed or has failed meanwhile; but not in another
    /// scene, and not for a quest that was dropped.
    /// </summary>
    protected async Work AfterAll(double seconds, Action<QuestNodeSO> action)
    {
        var life = Quest.Waits;
        await life.Seconds(seconds);
        Execution.Enter(this, _parent, life, action);
    }
}

/// <summary>Where a quest begins.</summary>
[Root]
public sealed class QuestRootNode : QuestNodeSO
{
    public override string Title => "Root node";
    public override void Execute() => ExecuteNext();
}
