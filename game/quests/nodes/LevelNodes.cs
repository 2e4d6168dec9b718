using ENGINE;

namespace GAME.RPG.QUEST;

/// <summary>Asks which level the player is in, or waits until they come there. The map marks the level for the quest.</summary>
public sealed class Q_Node_LEVELS_IsLevel : AwaitingNode
{
    public enum LevelVariantType { CURRENT, NEXT, PREVIOUS }

    LevelVariantType _levelVariantType;
    LevelSO _levelSO = null!;
    bool _await;
    bool _reverse;

    public LevelSO LevelSO => _levelSO;
    public override string Title => $"Is current level {_levelSO?.ID} (left - true, right - false)";

    protected override bool Waits => _await;
    protected override bool Holds() => BaseSO.IsEqual(Asked, _levelSO) != _reverse;

    protected override void Watch(Lifetime until, Action changed)
    {
        var levels = Levels.Instance;
        levels.OnCurrentLevelChangeEvent += OnChange;
        until.OnEnd(() => levels.OnCurrentLevelChangeEvent -= OnChange);

        void OnChange(Level? _) => changed();
    }

    LevelSO? Asked => _levelVariantType switch
    {
        LevelVariantType.CURRENT => Levels.Instance.Current?.LevelSO,
        LevelVariantType.NEXT => Levels.Instance.NextSO,
        LevelVariantType.PREVIOUS => Levels.Instance.Previous?.LevelSO,
        _ => null,
    };
}

/// <summary>Goes on when a level is in a state, or when it is in any other.</summary>
public sealed class Q_Node_LEVELS_IsLevelState : QuestNodeSO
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

/// <summary>Says where the way leads next; without a level, nowhere.</summary>
public sealed class Q_Node_LEVELS_SetLevel : QuestNodeSO
{
    LevelSO? _levelSO;

    public override string Title => $"Set level {_levelSO?.ID}";

    public override void Execute()
    {
        Levels.Instance.NextSO = _levelSO;
        ExecuteNext();
    }
}

/// <summary>Opens a level, closes it or calls it won.</summary>
public sealed class Q_Node_LEVELS_SetLevelState : QuestNodeSO
{
    LevelSO _levelSO = null!;
    LevelSO.LevelState _levelState;

    public override string Title => $"Set level {_levelSO?.ID} state to {_levelState}";

    public override void Execute()
    {
        if (Levels.Get(_levelSO) is { } level)
            level.state = _levelState;
        ExecuteNext();
    }
}
