namespace GAME.DIALOGUES;

/// <summary>Sets a progress flag of the save, or takes it away.</summary>
public sealed class CS_Node_KEYPOINTS_AddRemoveKeyPoint : DialogueNodeSO, IKeyPointUser
{
    KeyPointSO _keyPointSO = null!;
    AddRemoveType _addRemoveType;

    public override string Title => $"{_addRemoveType} {_keyPointSO?.ID}";

    public override void Execute()
    {
        if (_addRemoveType == AddRemoveType.ADD)
            _keyPointSO.SaveKeyPoint();
        else
            _keyPointSO.RemoveKeyPoint();
        ExecuteNext();
    }

    KeyPointUse IKeyPointUser.UseOf(KeyPointSO keyPointSO) => _addRemoveType == AddRemoveType.ADD ? KeyPointUse.SET : KeyPointUse.REMOVED;
}

/// <summary>Goes on when a progress flag is set, or when it isn't.</summary>
public sealed class CS_Node_KEYPOINTS_HasKeyPoint : DialogueNodeSO, IKeyPointUser
{
    KeyPointSO _keyPointSO = null!;
    bool _reverse;

    public override string Title => $"Has {(_reverse ? "not" : "")} {_keyPointSO?.ID}";
    internal override (object What, bool IsReverse)? Condition => (_keyPointSO, _reverse);
    public override bool GoesOn => _keyPointSO.KeyPointExist() != _reverse;

    public override void Execute()
    {
        if (GoesOn)
            ExecuteNext();
    }

    KeyPointUse IKeyPointUser.UseOf(KeyPointSO keyPointSO) => KeyPointUse.ASKED;
}
