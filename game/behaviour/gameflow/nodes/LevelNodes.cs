namespace GAME.BEHAVIOUR.GAMEFLOW;

/// <summary>Opens a level, closes it or calls it won.</summary>
public sealed class GB_Node_LEVELS_SetLevelState : GameBehaviourNodeSO
{
    public enum LevelSelectType { CURRENT, EXACT }

    LevelSelectType _levelSelectType;

    /// <summary>For EXACT.</summary>
    LevelSO? _levelSO;
    LevelSO.LevelState _levelState;

    public override string Title => $"Set level {_levelSO?.ID} state to {_levelState}";

    public override void Execute()
    {
        if ((_levelSelectType == LevelSelectType.EXACT ? Levels.Get(_levelSO) : Levels.Instance.Current) is { } level)
            level.state = _levelState;
        ExecuteNext();
    }
}

/// <summary>Goes on when a level is in a state, or when it is in any other.</summary>
public sealed class GB_Node_LEVELS_IsLevelState : GameBehaviourNodeSO
{
    public enum SelectLevelType { CURRENT, EXACT }

    SelectLevelType _selectLevelType;

    /// <summary>For EXACT.</summary>
    LevelSO? _levelSO;
    LevelSO.LevelState _levelState;
    bool _reverse;

    public override string Title => $"Is level {_levelSO?.ID} state {(_reverse ? "NOT" : "")} equal  {_levelState}";

    public override void Execute()
    {
        if ((_selectLevelType == SelectLevelType.EXACT ? Levels.Get(_levelSO) : Levels.Instance.Current) is { } level && level.state == _levelState != _reverse)
            ExecuteNext();
    }
}
