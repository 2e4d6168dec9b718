using ENGINE;
using ENGINE.GRAPHS;

namespace GAME.BEHAVIOUR.GAMEFLOW;

/// <summary>A place to hang branches on, or to cut them off.</summary>
public sealed class GB_Node_COMMON_Empty : GameBehaviourNodeSO
{
    bool _passNext;

    public override NodeFlow Flow => _passNext ? NodeFlow.ALL : NodeFlow.END;
    public override string Title => _passNext ? "Pass next" : "Empty";

    public override void Execute()
    {
        if (_passNext)
            ExecuteNext();
    }
}

/// <summary>Writes the save, and unless told otherwise the settings and network files too.</summary>
public sealed class GB_Node_COMMON_SaveGame : GameBehaviourNodeSO
{
    bool _onlyData;

    public override string Title => "SAVE GAME";

    public override void Execute()
    {
        PlayerData.SaveData(_onlyData);
        ExecuteNext();
    }
}

/// <summary>Goes on when the save was last brought in line with the server long enough ago.</summary>
public sealed class GB_Node_COMMON_CheckLastTimeSaveDataSync : GameBehaviourNodeSO
{
    double _secondsToCheck;

    public override string Title => "CHECK SAVE DATA SYNC";

    public override void Execute()
    {
        if ((Time.LocalNow - PlayerData.Data.LastSaveTimeSync).TotalSeconds >= _secondsToCheck)
            ExecuteNext();
    }
}

/// <summary>Forgets keys of the blackboard.</summary>
public sealed class GB_Node_COMMON_ClearSavedParameters : GameBehaviourNodeSO
{
    List<string> _parametersID = [];

    public override string Title => "Clear saved parameters";

    public override void Execute()
    {
        foreach (var key in _parametersID)
            Data.Remove(key);
        ExecuteNext();
    }
}

/// <summary>Runs another graph on the same blackboard, then its own children.</summary>
public sealed class GB_Node_COMMON_SubTree : GameBehaviourNodeSO
{
    GameBehaviourSO? _treeSO;

    public override string Title => $"Sub tree {_treeSO?.ID}";
    protected override GameBehaviourSO? Embedded => _treeSO;
    public GameBehaviourSO? Tree => Within;

    public override void Init(GameBehaviourSO parent)
    {
        base.Init(parent);
        if (_treeSO is null)
            Log.Error("Trying init behaviour tree node with null TreeSO reference!", parent);
    }

    public override void Execute()
    {
        ExecuteWithin();
        ExecuteNext();
    }
}
