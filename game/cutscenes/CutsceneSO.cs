using ENGINE;
using ENGINE.CONTENT;
using GAME.CORE.GRAPHS;

namespace GAME.CUTSCENES;

/// <summary>Something to watch: what the camera does meanwhile. Each showing works on a copy.</summary>
public sealed class CutsceneSO : FlowGraphSO<CutsceneNodeSO, CutsceneSO>
{
    protected override string Kind => "Cutscene tree";

    /// <summary>Binds a copy to the bag of its run, until the runner's life ends.</summary>
    public void Init(Structure data, Lifetime? runner = null)
    {
        data.Set(StructureKey.PARENT, this);
        Bind(data, runner);
    }

    protected override void InitWithin(CutsceneSO around) => Init(around.Data);
}

/// <summary>A step of a cutscene.</summary>
[Family("CS_Node_")]
public abstract class CutsceneNodeSO : FlowNode<CutsceneNodeSO, CutsceneSO>;

/// <summary>Where a cutscene begins.</summary>
[Root]
public sealed class CutsceneRootNode : CutsceneNodeSO
{
    public override string Title => "Root node";
    public override void Execute() => ExecuteNext();
}
