/*
 * Lets a graph change the save's progress flags, branch on them, or pass a flag's ID along. The
 * steps work through KeyPointSO, which stores and looks up the flag. Those that touch or ask a
 * flag also tell, through IKeyPointUser, what they do with it, without being run.
 */
using ENGINE.GRAPHS;

namespace GAME.BEHAVIOUR.GAMEFLOW;

/// <summary>Sets a progress flag of the save, or takes it away.</summary>
public sealed class GB_Node_KEYPOINTS_AddRemoveKeyPoint : GameBehaviourNodeSO, IKeyPointUser
{
    AddRemoveType _addRemoveType;
    KeyPointSO _keyPointSO = null!;

    public override string Title => $"{_addRemoveType} key point {_keyPointSO?.ID}";

    public override void Execute()
    {
        if (_addRemoveType == AddRemoveType.ADD)
            _keyPointSO.SaveKeyPoint();
        else
            _keyPointSO.RemoveKeyPoint();
        ExecuteNext();
    }

    /// <summary>
    /// Answers from _addRemoveType alone; the argument isn't compared with _keyPointSO.
    /// </summary>
    KeyPointUse IKeyPointUser.UseOf(KeyPointSO keyPointSO) => _addRemoveType == AddRemoveType.ADD ? KeyPointUse.SET : KeyPointUse.REMOVED;
}

/// <summary>Goes on when a progress flag is set, or when it isn't.</summary>
public sealed class GB_Node_KEYPOINTS_HasKeyPoint : GameBehaviourNodeSO, IKeyPointUser
{
    KeyPointSO _keyPointSO = null!;
    bool _reverse;

    public override string Title => $"Has {(_reverse ? "NOT" : "")} key point {_keyPointSO?.ID}";

    public override void Execute()
    {
        // The inequality flips the answer when _reverse is on: a set flag gives true != false and
        // goes on, but true != true and stops.
        if (_keyPointSO.KeyPointExist() != _reverse)
            ExecuteNext();
    }

    KeyPointUse IKeyPointUser.UseOf(KeyPointSO keyPointSO) => KeyPointUse.ASKED;
}

/// <summary>Takes the first branch when a progress flag is set, else the second.</summary>
public sealed class GB_Node_KEYPOINTS_HasKeyPointIF : GameBehaviourNodeSO, IKeyPointUser
{
    KeyPointSO _keyPointSO = null!;
    bool _reverse;

    public override NodeFlow Flow => NodeFlow.YES_NO;
    public override string Title => $"IF has {(_reverse ? "NOT" : "")} key point {_keyPointSO?.ID} (left<-true|right->false)";

    public override void Init(GameBehaviourSO parent)
    {
        base.Init(parent);
        // Only logs; the node stays in use, and Execute still picks child 0 or 1.
        if (childrens.Count < 2)
            GameLog.LogError($"GB_Node_KEYPOINTS_HasKeyPointIF: {parent.Title} - dont hase TWO children nodes!");
    }

    /// <summary>
    /// Child 0 is the yes branch, so the order of the children matters. With the flag set and
    /// _reverse on, true != true is false, and child 1 runs.
    /// </summary>
    public override void Execute() => ExecuteChild(_keyPointSO.KeyPointExist() != _reverse ? 0 : 1);

    KeyPointUse IKeyPointUser.UseOf(KeyPointSO keyPointSO) => KeyPointUse.ASKED;
}

/// <summary>Notes a progress flag's ID on the blackboard.</summary>
public sealed class GB_Node_KEYPOINTS_SetKeyPointToParameter : GameBehaviourNodeSO
{
    KeyPointSO _keyPointSO = null!;
    string _saveID = "KEY_POINT_SO";

    public override string Title => $"Set key point SO {_keyPointSO?.ID} to parameter";

    public override void Execute()
    {
        // Stores the ID and not the KeyPointSO itself, so readers of this key must ask for the
        // ID's type.
        Data.Set(_saveID, _keyPointSO.ID);
        ExecuteNext();
    }
}
