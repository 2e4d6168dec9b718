using ENGINE;
using ENGINE.CONTENT;
using GAME.CORE.GRAPHS;

namespace GAME.DIALOGUES;

/// <summary>A talk as the content writes it: questions, answers, and what follows them. Each showing works on a copy.</summary>
public sealed class DialogueSO : FlowGraphSO<DialogueNodeSO, DialogueSO>
{
    [NonSerialized] Link<DialogueTree> _tree;

    /// <summary>Who runs this copy.</summary>
    public DialogueTree? Tree => _tree.Value;

    protected override string Kind => "Dialogue tree";

    /// <summary>Binds a copy to the bag of its run, until the runner's life ends.</summary>
    public void Init(Structure data, Lifetime? runner = null)
    {
        data.Set(StructureKey.PARENT, this);
        _tree = data.Get<DialogueTree>(StructureKey.DIALOGUE_TREE);
        Bind(data, runner);
    }

    /// <summary>What the player would be asked first, as things stand.</summary>
    public IEnumerable<DialogueOptions> GetFirstQuestions() => QuestionsFrom(rootNode);

    public override void Check(Problems problems)
    {
        base.Check(problems);
        if (nodes.Exists(static step => step is CS_Node_LOGIC_DialogueOptions))
            new DialogueCheck(this, problems).Run();
    }

    protected override void InitWithin(DialogueSO around) => Init(around.Data);

    static IEnumerable<DialogueOptions> QuestionsFrom(DialogueNodeSO? node) => node switch
    {
        null or { GoesOn: false } => [],
        CS_Node_LOGIC_DialogueOptions question => [question.Options],
        _ => node.childrens.SelectMany(QuestionsFrom),
    };
}
