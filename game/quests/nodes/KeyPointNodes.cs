using ENGINE;
using ENGINE.CONTENT;

namespace GAME.RPG.QUEST;

/// <summary>How a step says which progress flag it means: by its asset, or by its number.</summary>
public enum KeyPointType { REFERENCE, EXACT_VALUE }

/// <summary>Sets a progress flag of the save, or takes it away.</summary>
public sealed class Q_Node_KEYPOINTS_AddRemoveKeyPoint : QuestNodeSO, IChecked, IKeyPointUser
{
    public enum KeyPointAddRemoveType { ADD, REMOVE }

    KeyPointAddRemoveType _executeType;
    KeyPointType _keyPointType;
    KeyPointSO? _keyPointSO;
    int _value;

    public override string Title => $"{_executeType} key point: {_keyPointSO?.ID ?? $"{_value}"}";

    public override void Execute()
    {
        var index = _keyPointType == KeyPointType.REFERENCE ? _keyPointSO!.Index : _value;
        if (_executeType == KeyPointAddRemoveType.ADD)
            PlayerData.KeyPoints.Add(index);
        else
            PlayerData.KeyPoints.Remove(index);
        ExecuteNext();
    }

    public void Check(Problems problems) => Check(problems, _keyPointType, _keyPointSO);
    KeyPointUse IKeyPointUser.UseOf(KeyPointSO keyPointSO) => _executeType == KeyPointAddRemoveType.ADD ? KeyPointUse.SET : KeyPointUse.REMOVED;

    internal static void Check(Problems problems, KeyPointType type, KeyPointSO? keyPointSO)
    {
        if (type == KeyPointType.REFERENCE && keyPointSO is null)
            problems.Add("keyPointSO is missing");
    }
}

/// <summary>Asks for a progress flag, or waits until it is set; reversed, until it is gone. Talks reach quests in this way.</summary>
public sealed class Q_Node_KEYPOINTS_ContainKeyPoint : AwaitingNode, IChecked, IKeyPointUser
{
    KeyPointType _keyPointType;
    KeyPointSO? _keyPointSO;
    int _value;
    bool _waitUnitTrue;
    bool _reverse;

    public override string Title => $"Contain key point {_keyPointSO?.ID ?? $"{_value}"}";

    protected override bool Waits => _waitUnitTrue;
    protected override bool Holds() => PlayerData.KeyPoints.Has(Index) != _reverse;

    protected override void Watch(Lifetime until, Action changed)
    {
        var points = PlayerData.KeyPoints;
        points.KeyPointChangedEvent += OnChange;
        until.OnEnd(() => points.KeyPointChangedEvent -= OnChange);

        void OnChange(KeyPoint point)
        {
            if (point.index == Index)
                changed();
        }
    }

    int Index => _keyPointType == KeyPointType.REFERENCE ? _keyPointSO!.Index : _value;

    public void Check(Problems problems)
    {
        Q_Node_KEYPOINTS_AddRemoveKeyPoint.Check(problems, _keyPointType, _keyPointSO);
        if (_waitUnitTrue && _keyPointSO is { Title: not "" } point && !point.IsEver(_reverse ? KeyPointUse.REMOVED : KeyPointUse.SET))
            problems.Add($"nothing ever {(_reverse ? "takes away" : "sets")} {point.ID}, so the quest would wait for ever");
    }

    KeyPointUse IKeyPointUser.UseOf(KeyPointSO keyPointSO) => KeyPointUse.ASKED;
}
