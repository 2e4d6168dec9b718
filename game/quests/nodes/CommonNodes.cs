using ENGINE;
using ENGINE.GRAPHS;

namespace GAME.RPG.QUEST;

/// <summary>How a step changes a number.</summary>
public enum VariantType { ADD, SUBTRACT, REPLACE }

/// <summary>Only holds its branches together.</summary>
public sealed class Q_Node_COMMON_Empty : QuestNodeSO
{
    public override string Title => "EMPTY";
    public override void Execute() => ExecuteNext();
}

/// <summary>Takes any one of its branches.</summary>
public sealed class Q_Node_COMMON_Random : QuestNodeSO
{
    public override NodeFlow Flow => NodeFlow.CHOICE;
    public override string Title => "Random";
    public override void Execute() => ExecuteChild(GameRandom.GetInt(0, childrens.Count));
}

/// <summary>Saves the game at once.</summary>
public sealed class Q_Node_COMMON_SaveGame : QuestNodeSO
{
    /// <summary>Without the settings and what the network needs.</summary>
    bool _onlyDataSave = true;

    public override string Title => "Save game";

    public override void Execute()
    {
        PlayerData.SaveData(_onlyDataSave);
        ExecuteNext();
    }
}

/// <summary>Changes a number that the save keeps.</summary>
public sealed class Q_Node_COMMON_SetSavedValue : QuestNodeSO
{
    VariantType _variantType;
    SavedValueSO _savedValueSO = null!;
    float _value;

    public override NodeFlow Flow => NodeFlow.PASSED_OVER;
    public override string Title => $"Set saved value {_savedValueSO?.ID}";

    public override void Execute()
    {
        var number = _savedValueSO.SavedValue;
        number.Value = Change(_variantType, number.Value, _value);
    }

    internal static float Change(VariantType type, float number, float value) => type switch
    {
        VariantType.ADD => number + value,
        VariantType.SUBTRACT => number - value,
        _ => value,
    };
}

/// <summary>The same for one that comes back with time.</summary>
public sealed class Q_Node_COMMON_SetTimedValue : QuestNodeSO
{
    VariantType _variantType;
    TimedValueSO _timedValueSO = null!;
    float _value;

    public override NodeFlow Flow => NodeFlow.PASSED_OVER;
    public override string Title => $"Set timed value {_timedValueSO?.ID}";

    public override void Execute()
    {
        var number = _timedValueSO.TimedValue;
        number.Value = Q_Node_COMMON_SetSavedValue.Change(_variantType, number.Value, _value);
    }
}

/// <summary>Runs another graph within this one. A quest that was saved in there goes on there, but what stands above this step runs again.</summary>
public sealed class Q_Node_COMMON_SubTree : QuestNodeSO
{
    QuestSO _subTreeSO = null!;

    public override NodeFlow Flow => NodeFlow.PASSED_OVER;
    public override string Title => $"Sub tree {_subTreeSO?.ID}";
    protected override QuestSO? Embedded => _subTreeSO;

    public override void Init(QuestSO parent)
    {
        parent.Data.Set($"SUB_QUESTTREE_{guid}", this);
        base.Init(parent);
    }

    public override void Execute() => (Inner?.GetNodeByGUID(Quest.LastSavePointGUID) ?? Inner?.rootNode)?.Run();
}

/// <summary>Runs all that is below it several times: in a row, or each time after a while.</summary>
public sealed class Q_Node_COMMON_WhileDO : QuestNodeSO
{
    public enum WhileDoType { NORMAL, ASYNC }

    WhileDoType _whileDoType;
    int _count = 1;

    /// <summary>Of each round, for ASYNC: seconds before it.</summary>
    float _duration = 1;
    ModeType _modeType;

    public override string Title => $"While {_count} do";

    public override void Execute()
    {
        if (_whileDoType == WhileDoType.ASYNC)
            AfterRound(_count);
        else
            for (var i = 0; i < _count; i++)
                ExecuteNext();
    }

    void AfterRound(int left)
    {
        if (left > 0)
            _ = AfterAll(_duration, step =>
            {
                if (_modeType == ModeType.DEBUG)
                    GameLog.Log($"{Time.RealNow}: count {left}/{_count}");
                step.ExecuteNext();
                AfterRound(left - 1);
            });
    }
}
