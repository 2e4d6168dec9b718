using ENGINE.CONTENT;

namespace GAME.DIALOGUES;

/// <summary>What goes wrong quietly in a talk: the player would be caught in it.</summary>
sealed class DialogueCheck(DialogueSO talk, Problems problems)
{
    readonly Dictionary<DialogueNodeSO, bool> _known = new(ReferenceEqualityComparer.Instance);
    bool _isReported;

    public void Run()
    {
        if (!Ends(talk.rootNode))
            Report("it may be that the talk never ends: let LOGIC_Dispose follow whatever happens");
    }

    /// <summary>Whether the talk ends below a step, whatever the player says and whatever holds then. A way back is as good as where it leads.</summary>
    bool Ends(DialogueNodeSO? step)
    {
        if (step is null)
            return false;
        if (_known.TryGetValue(step, out var isKnown))
            return isKnown;
        _known[step] = true;
        return _known[step] = step switch
        {
            CS_Node_LOGIC_Dispose => true,
            CS_Node_LOGIC_DialogueOptions question => EndsAfter(question),
            CS_Node_LOGIC_GoTo jump => Ends(talk.GetNodeByGUID(jump.NodeID)),
            _ => EndsIn(step.childrens),
        };
    }

    bool EndsAfter(CS_Node_LOGIC_DialogueOptions question)
    {
        foreach (var answer in question.Options.All)
            if (!EndsIn(question.childrens[answer.Index..(answer.Index + 1)]))
                Report($"after the answer \"{answer.ResultText}\" the talk never ends: let LOGIC_Dispose follow");
        if (!_isReported && !Reaches(question, []))
            Report($"nobody gets away from the question \"{question.Options.Question?.Text}\": let an answer lead to LOGIC_Dispose");
        return true;
    }

    /// <summary>Of steps that begin together. What follows a condition counts only together with what follows its opposite.</summary>
    bool EndsIn(List<DialogueNodeSO> steps)
    {
        var ends = steps.FindAll(Ends);
        return ends.Exists(step => step.Condition is not var (what, isReverse) || ends.Exists(other => other.Condition is var (same, isOther) && same.Equals(what) && isOther != isReverse));
    }

    bool Reaches(DialogueNodeSO? step, HashSet<DialogueNodeSO> seen) => step is not null && seen.Add(step)
        && (step is CS_Node_LOGIC_Dispose || (step is CS_Node_LOGIC_GoTo jump && Reaches(talk.GetNodeByGUID(jump.NodeID), seen)) || step.childrens.Exists(child => Reaches(child, seen)));

    void Report(string text)
    {
        problems.Add(text);
        _isReported = true;
    }
}
