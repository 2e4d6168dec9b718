using ENGINE;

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

/// <summary>Has the level managers begin the next level.</summary>
public sealed class GB_Node_LEVELS_InitLevelManager : GameBehaviourNodeSO
{
    public override string Title => "Init level manager";

    public override void Execute()
    {
        GameEventsSystem.Trigger(new EVENT_LevelManagerInit());
        ExecuteNext();
    }
}

/// <summary>Leads the player to the next level, as soon as the scene lets go. What follows happens before that.</summary>
public sealed class GB_Node_LEVELS_LoadNextLevel : GameBehaviourNodeSO
{
    public override string Title => "Load next level";

    public override void Execute()
    {
        if (Levels.Instance.Next is not { } level)
            return;
        if (SceneManager.instance is not { } manager)
        {
            GameLog.LogError("GB_Node_LEVELS_LoadNextLevel: SceneManager instance is null!");
            return;
        }
        manager.LoadScene(level.LevelSO?.SceneSO);
        ExecuteNext();
    }
}

/// <summary>Says where the way leads next, or remembers a level, on the blackboard or in the save.</summary>
public sealed class GB_Node_LEVELS_SetLevel : GameBehaviourNodeSO
{
    public enum SetLevelType
    {
        FROM_EXACT_TO_NEXT, FROM_CURRENT_TO_NEXT, FROM_CURRENT_TO_PARAMETER, FROM_EXACT_TO_PARAMETER, FROM_SAVED_1_TO_NEXT, FROM_EXACT_TO_SAVED_1,
    }

    SetLevelType _setLevelType;

    /// <summary>For those that begin with EXACT.</summary>
    LevelSO? _levelSO;

    /// <summary>For those that end with PARAMETER.</summary>
    string _saveID = StructureKey.LEVEL;
    ModeType _modeType;

    public override string Title => $"Set level {_setLevelType}";

    public override void Execute()
    {
        Set(Levels.Instance);
        if (_modeType == ModeType.DEBUG)
        {
            GameLog.Log($"Current level {Levels.Instance.Current}");
            GameLog.Log($"Next level {Levels.Instance.NextSO}");
            GameLog.Log($"Saved 1 level {Levels.Instance.SavedLevel_1}");
        }
        ExecuteNext();
    }

    void Set(Levels levels)
    {
        switch (_setLevelType)
        {
            case SetLevelType.FROM_EXACT_TO_NEXT: levels.NextSO = _levelSO; break;
            case SetLevelType.FROM_CURRENT_TO_NEXT: levels.Next = levels.Current ?? levels.Next; break;
            case SetLevelType.FROM_CURRENT_TO_PARAMETER: Data.Set(_saveID, levels.Current); break;
            case SetLevelType.FROM_EXACT_TO_PARAMETER: Data.Set(_saveID, levels.GetLevel(_levelSO)); break;
            case SetLevelType.FROM_SAVED_1_TO_NEXT: levels.Next = levels.SavedLevel_1 ?? levels.Next; break;
            case SetLevelType.FROM_EXACT_TO_SAVED_1: levels.SavedLevel_1 = levels.GetLevel(_levelSO); break;
        }
    }
}

/// <summary>Puts a kind of level on the blackboard. The map reads it, too: in a level's graph it says where the roads lead from there.</summary>
public sealed class GB_Node_LEVELS_SetLevelSOToData : GameBehaviourNodeSO
{
    LevelSO _levelSO = null!;
    string _saveID = StructureKey.HIDDEN_LEVEL;

    public LevelSO LevelSO => _levelSO;
    public override string Title => $"Set level {_levelSO?.ID} to {_saveID}";

    public override void Execute()
    {
        Data.Set(_saveID, _levelSO);
        ExecuteNext();
    }
}

/// <summary>Goes on while there is no current level; or when there is one, or that very one.</summary>
public sealed class GB_Node_LEVELS_IsCurrentLevel : GameBehaviourNodeSO
{
    bool _isEmpty = true;
    LevelSO? _levelSO;

    public override string Title => $"Is current level {(_isEmpty ? "not set" : "set")} {(_levelSO is null ? "" : $" to {_levelSO.ID}")}";

    public override void Execute()
    {
        var current = Levels.Instance.Current;
        if (_isEmpty ? current is null : current is not null && (_levelSO is null || _levelSO.IsEqual(current.LevelSO)))
            ExecuteNext();
    }
}

/// <summary>Goes on when the save has no such level.</summary>
public sealed class GB_Node_LEVELS_IsLevelIsEmpty : GameBehaviourNodeSO
{
    public enum CheckLevelType { CURRENT, PREVIOUS, NEXT, SAVED_1 }

    CheckLevelType _checkLevelType;

    public override string Title => $"Is {_checkLevelType} level is empty";

    public override void Execute()
    {
        var levels = Levels.Instance;
        if ((_checkLevelType switch
        {
            CheckLevelType.CURRENT => levels.Current,
            CheckLevelType.PREVIOUS => levels.Previous,
            CheckLevelType.NEXT => levels.Next,
            _ => levels.SavedLevel_1,
        }) is null)
            ExecuteNext();
    }
}

/// <summary>Puts a level's title, its description or one of its numbers on the blackboard, as they are when the graph is bound.</summary>
public sealed class GB_Node_LEVELS_GetLevelParameter : GameBehaviourNodeSO
{
    public enum LevelGetType { CURRENT, NEXT, PREVIOUS, LEVEL_SO, SAVE_1 }

    public enum LevelParameterType { LEVEL_TITLE, LEVEL_DESCRIPTION, LEVEL_PARAMETER }

    LevelGetType _levelGetType;

    /// <summary>For LEVEL_SO.</summary>
    LevelSO? _levelSO;
    LevelParameterType _levelParameterType;

    /// <summary>For LEVEL_PARAMETER.</summary>
    BaseParameterValueType _baseParameterValueType;
    BaseParameterSO? _baseParameterSO;
    bool _saveAsInt;
    string _saveID = "PARAMETER_1";

    public override string Title => $"Get {_levelGetType} level {_levelParameterType} parameter {_baseParameterSO?.ID} ";

    public override void Init(GameBehaviourSO parent)
    {
        base.Init(parent);
        if (Find(Levels.Instance) is { } level && Read(level) is { } value)
            Data.Set(_saveID, value);
    }

    public override void Execute() => ExecuteNext();

    Level? Find(Levels levels) => _levelGetType switch
    {
        LevelGetType.CURRENT => levels.Current,
        LevelGetType.NEXT => levels.Next,
        LevelGetType.PREVIOUS => levels.Previous,
        LevelGetType.LEVEL_SO => levels.GetLevel(_levelSO),
        LevelGetType.SAVE_1 => levels.SavedLevel_1,
        _ => null,
    };

    object? Read(Level level) => _levelParameterType switch
    {
        LevelParameterType.LEVEL_TITLE => level.LevelSO?.Title,
        LevelParameterType.LEVEL_DESCRIPTION => level.LevelSO?.FullDescription,
        LevelParameterType.LEVEL_PARAMETER when _saveAsInt => Maths.ToInt(Value(level)),
        LevelParameterType.LEVEL_PARAMETER => Value(level),
        _ => null,
    };

    float Value(Level level) => level.Stats.GetResultValue(_baseParameterSO, _baseParameterValueType);
}
